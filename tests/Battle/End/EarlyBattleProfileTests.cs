/*
 * Checks the short text that sums up the opening of a battle, first with made-up counters and then
 * in a real battle.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Xunit;

namespace Corvane.Tests.Battle.End;

public sealed class EarlyBattleProfileTests
{
    [Fact]
    public void The_opening_is_told_in_spans_from_the_first_wave_on()
    {
        var profile = new EarlyBattleProfile();
        Assert.Equal("", profile.ToString());
        // The counters are running totals, and the text shows their growth per span. Wave 1 starts
        // the clock at 4, so 13.9 is 9.9 seconds in and falls into t0-10, where c grows from 1 to
        // 3. Time 24 is 20 seconds in; the empty span between is left out.
        profile.Update(1, 0, new(1, 0, 0, 0, 0));
        profile.Update(4, 1, new(1, 0, 0, 0, 0));
        profile.Update(5, 1, new(2, 0, 0, 0, 0));
        profile.Update(13.9f, 1, new(3, 1, 0, 0, 0));
        profile.Update(24, 2, new(3, 1, 0, 0, 1));
        Assert.Equal("pre:c1/m0/u0/pd0/bd0|t0-10:c2/m1/u0/pd0/bd0|t20-30:c0/m0/u0/pd0/bd1", profile.ToString());
    }

    [Fact]
    public void Only_enemies_do_damage_not_a_surrender()
    {
        using var battle = new HeadlessBattle();
        battle.World.RaiseEvent(new UnitReachedTargetHpEvent { DamagePlayerHP = 1 }).Set(battle.User.Get<InTeam>());
        battle.Step(0.1f);
        battle.World.First<GameState>()!.Set<GiveUp>();
        // Giving up empties the hearts without an enemy, so pd must stay at the 1 from the event
        // above.
        battle.User.Get<PlayerHealthValue>().Value = 0;
        battle.StepUntil(() => battle.Result is not null);
        Assert.Equal("t0-10:c0/m0/u0/pd1/bd0", battle.Result!.EarlyBattleProfile);
    }
}
