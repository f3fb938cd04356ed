using Corvane.Battle.Setup;
using Corvane.Data;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class BattleScheduleTests(ITestOutputHelper output)
{
    [Fact]
    public void Every_system_has_its_place_in_the_schedule()
    {
        var missing = BattleSystems.Missing.ToArray();
        output.WriteLine($"{missing.Length} entries have no class: {string.Join(", ", missing)}");

        Assert.Empty(BattleSystems.Unscheduled);
        Assert.Equal(BattleSchedule.Entries.OrderBy(entry => entry.Number), BattleSchedule.Entries);
    }

    [Theory]
    [InlineData(EBattleMode.Pvp)]
    [InlineData(EBattleMode.Coop)]
    public void Both_kinds_of_battle_run_477_entries(EBattleMode mode) =>
        Assert.Equal(477, BattleSchedule.Entries.Count(entry => entry.RunsIn(mode)));
}
