/*
 * Tests the special abilities of units by sending them into a running battle. The constructor
 * plays on until the first unit is on its way, and each test then sends units by name. Kill ends a
 * unit by taking its health and playing 0.1 s, while arriving at the finish is imitated by setting
 * UnitReachTarget. What is compared is what stays behind: speeds, health, mana, buffs or minions.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class UnitAbilityTests : IDisposable
{
    private readonly HeadlessBattle _battle = new();

    public UnitAbilityTests() => _battle.StepUntil(() => _battle.All<PassedDistance>().Any());

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Everybody_hurries_as_long_as_one_shouts()
    {
        var (walker, other) = (_battle.Send("rhino"), _battle.Send("rhino", _battle.Opponent));
        var shouter = _battle.Send("shouter");
        // The shout makes units of the same team a quarter faster: 0.7 * 1.25 = 0.875. The rhino
        // sent for the opponent keeps its 0.7.
        Assert.Equal(0.7f * 1.25f, walker.Get<MoveSpeed>().FinalSpeed, 0.001f);
        Assert.Equal(0.7f, other.Get<MoveSpeed>().FinalSpeed, 0.001f);

        Kill(shouter);
        Assert.Equal(0.7f, walker.Get<MoveSpeed>().FinalSpeed, 0.001f);
    }

    [Fact]
    public void The_telepath_weakens_towers_while_he_lives()
    {
        _battle.Buy();
        var ability = _battle.Towers()[0].Get<AbilityList>().AbilitiesEntities[0];
        var telepath = _battle.Send("brain");
        Assert.Equal(0.5f, ability.Get<CriticalDamage>().TelepathCritMultiplier);

        Kill(telepath);
        Assert.False(ability.Has<CriticalModificationWithTelepath>());
    }

    [Fact]
    public void A_killed_summoner_leaves_three_behind_and_one_that_arrives_none()
    {
        var summoner = _battle.Send("summoner");
        var health = summoner.Get<HealthValue>().StartValue;
        _battle.Step(1);
        Kill(summoner);
        var minions = _battle.All<Minion>().Where(static minion => minion.Has<Unit>()).ToArray();
        Assert.Equal(3, minions.Length);
        // Each minion starts with a quarter of the summoner's health, so a summoner with 400
        // leaves three with 100 each.
        Assert.All(minions, minion => Assert.Equal(health / 4, minion.Get<HealthValue>().StartValue, 0.01f));

        // The first minions must be gone before the second half, since the last check wants no
        // minion at all.
        foreach (var minion in minions) Kill(minion);
        var arriving = _battle.Send("summoner");
        arriving.Set<UnitReachTarget>();
        _battle.Step(0.2f);
        Assert.Empty(_battle.All<Minion>());
    }

    [Fact]
    public void A_snail_pays_what_it_carries()
    {
        var snail = _battle.Send("manaSnail");
        var usual = snail.Get<ManaReward>().Value;
        var mana = _battle.User.Get<Mana>().Value;
        snail.Get<HealthValue>().Value = 0;
        _battle.Step(0.1f);
        // The 150 come on top of the usual reward: with a usual reward of 10, the user gets 160.
        Assert.Equal(mana + usual + 150, _battle.User.Get<Mana>().Value);
    }

    [Fact]
    public void A_jelly_drips_when_it_is_hit_but_not_too_fast()
    {
        var jelly = _battle.Send("manaJelly");
        _battle.Step(0.5f);
        var mana = _battle.User.Get<Mana>().Value;
        // Thirty hits in thirty frames of 1/60 s last half a second. They bring 3 mana and not 30,
        // so the time between drips sets the yield and not the number of hits.
        for (var i = 0; i < 30; i++)
        {
            jelly.Get<HealthValue>().Value -= 0.5f;
            _battle.Step(1 / 60f);
        }
        _battle.Step(0.1f);
        Assert.Equal(mana + 3, _battle.User.Get<Mana>().Value);
    }

    [Fact]
    public void A_shell_is_armour_and_each_has_its_own()
    {
        var (first, second) = (_battle.Send("turtle"), _battle.Send("turtle"));
        Assert.Equal(0.5f, first.GetBuff<NcUnitArmorBuff>()!.Value.ArmorValue);
        // Two units of a kind must not hold the same buffer object, or a change to the buffs of
        // one would show on the other.
        Assert.NotSame(first.Get<Buffs>().Buffers, second.Get<Buffs>().Buffers);
    }

    [Fact]
    public void A_bomb_hurts_its_friends_but_not_at_the_finish()
    {
        var (friend, boss, bomb) = (_battle.Send("rhino"), _battle.Send("butcher"), _battle.Send("bomb"));
        Kill(bomb);
        // The blast takes 35 % of the start health from an ordinary unit but only 6 % from the
        // boss.
        Assert.Equal(0.65f, Share(friend), 0.001f);
        Assert.Equal(0.94f, Share(boss), 0.001f);

        var arriving = _battle.Send("bomb");
        arriving.Set<UnitReachTarget>();
        _battle.Step(0.2f);
        Assert.False(arriving.IsValid());
        // Still the share from the first blast: the bomb that arrived has vanished without a
        // second one.
        Assert.Equal(0.65f, Share(friend), 0.001f);

        static float Share(Entity unit) => unit.Get<HealthValue>().Value / unit.Get<HealthValue>().StartValue;
    }

    /// <summary>
    /// Sets the health directly, so no tower has to hit. The step lets the systems deal with the
    /// death, and values read afterwards are 0.1 s older than the kill.
    /// </summary>
    private void Kill(Entity unit)
    {
        unit.Get<HealthValue>().Value = 0;
        _battle.Step(0.1f);
    }
}
