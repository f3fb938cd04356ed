/*
 * Looks for leaks by counting entities, scene objects and units at the same point of two waves,
 * with half an hour of play between them. Both counts come from the same battle, so the towers
 * bought at the start are in each, and the small allowances cover what varies from wave to wave.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class LongBattleTests
{
    [Fact]
    public void Half_an_hour_leaves_nothing_behind()
    {
        using var battle = new HeadlessBattle(rank: 20);
        for (var i = 0; i < 4; i++) battle.Buy();
        var early = CountAtNextWave(battle, 3);
        var late = CountAtNextWave(battle, 1800);
        Assert.InRange(late.Entities, 0, early.Entities + 10);
        Assert.InRange(late.Objects, 0, early.Objects + 200);
        Assert.InRange(late.Units, 0, 10);
    }

    /// <summary>Counts what exists in a battle between two waves, when only the towers are left.</summary>
    /// <param name="after">The least number of seconds to play before.</param>
    private static (int Entities, int Objects, int Units) CountAtNextWave(HeadlessBattle battle, float after)
    {
        for (var time = 0f; time < after; time += 1)
        {
            // Health is refilled each second so that neither side loses before the count.
            foreach (var team in new[] { battle.User, battle.Opponent }) team.Get<PlayerHealthValue>().Value = 100;
            battle.Step(1);
        }
        // Waiting first for the marker to be absent and then for it to appear catches its start,
        // even if the loop above stopped in the middle of such a phase.
        battle.StepUntil(() => !battle.World.First<GameState>()!.Has<RandomizeBoss>());
        battle.StepUntil(() => battle.World.First<GameState>()!.Has<RandomizeBoss>());
        battle.Step(3);
        return (battle.World.EntityCount, Count(battle.Get<BattleBoard>().World), battle.User.Get<TeamUnits>().Units.Length);
    }

    /// <summary>
    /// An object counts itself and its whole subtree: a root with two childless children gives 3.
    /// </summary>
    private static int Count(SceneObject item) => 1 + item.Children.Sum(Count);
}
