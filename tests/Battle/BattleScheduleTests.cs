/*
 * Searches the assembly of the battle by reflection for concrete classes that implement
 * IInitializer, and fails with those that BattleSchedule.Entries doesn't list.
 */
using Corvane.Battle.Setup;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class BattleScheduleTests
{
    [Fact]
    public void Every_system_has_its_place_in_the_schedule() => Assert.Empty(typeof(BattleSchedule).Assembly.GetTypes()
        .Where(static type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IInitializer)))
        .Except(BattleSchedule.Entries.Select(static entry => entry.System)));
}
