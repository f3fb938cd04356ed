/*
 * Puts one shooter on the board in each test and reads its rules from the health its targets lose.
 * NextHit gives the loss by the next hit on a unit, Lost the loss so far, and both advance or read
 * the same board, so the order of calls matters. Enemies mostly get 1e6 health, so that a loss of
 * everything can only mean an instant kill and not plain damage. Where a second target must be
 * reached, the first is disposed of before.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests shooters whose damage depends on chance, time or mana.</summary>
public sealed class ShooterTests : TowerTests
{
    [Fact]
    public void Killer_ends_some_at_once_but_never_a_boss()
    {
        var (unit, boss) = (Board.Unit(1, health: 1e6f), Board.Unit(0.5f, health: 1e6f));
        // The link is changed in place, which makes a boss of a unit that is otherwise like the
        // first.
        boss.Get<UnitConfigLink>().Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName("sumo");
        // A chance of 1 takes the luck out: the first enemy must die, and if the boss survives, it
        // is by rule.
        Ability(Board.Tower(TowerIds.Killer)).Get<KillChance>().BaseChance = 1;
        NextHit(unit);
        Assert.Equal(0, unit.Get<HealthValue>().Value);
        unit.Dispose();
        Assert.Equal(Stat(TowerIds.Killer, "PhysicalDamageValue"), NextHit(boss), 0.1);
    }

    [Theory]
    [InlineData(TowerIds.Boy, true)]
    [InlineData(TowerIds.Iceman, false)]
    public void A_lent_chance_lets_any_tower_end_an_enemy_but_the_Scarecrow_helps_only_physical_ones(int tower, bool isPhysical)
    {
        var (first, second) = (Board.Unit(2, health: 1e6f), Board.Unit(1, health: 1e6f));
        var ability = Ability(Board.Tower(tower));
        // With a value of 1 the kill is certain wherever the buff applies, so an Iceman's target
        // that lives shows that it doesn't apply to him.
        ability.AddBuff(new NcScarecrowBuff { Value = 1 });
        NextHit(first);
        Assert.Equal(isPhysical, first.Get<HealthValue>().Value == 0);
        first.Dispose();
        // This buff has to go first, or the Boy's second kill would prove nothing about the other
        // one.
        ability.RemoveBuffs(static buff => buff is NcScarecrowBuff);
        ability.AddBuff(new NcFranklinstoneKillBuff { Value = 1 });
        NextHit(second);
        Assert.Equal(0, second.Get<HealthValue>().Value);
    }

    [Fact]
    public void Marine_grows_stronger_on_his_place_until_the_next_wave()
    {
        var unit = Board.Unit(1, health: 1e6f);
        var marine = Ability(Board.Tower(TowerIds.Marine));
        var damage = Stat(TowerIds.Marine, "PhysicalDamageValue");
        Assert.Equal(damage, NextHit(unit), 0.1);
        // The growth fits 3 percent for each full second: 6 * 0.03 gives the 1.18 expected here,
        // and the 2 seconds further down give 1.06, above the 1.05 asked for.
        Board.Play(6.2f);
        Assert.Equal(damage * 1.18f, NextHit(unit), 0.1);
        Board.World.RaiseEvent(new NextWaveEvent());
        Board.Play(0.1f);
        Assert.Equal(damage, NextHit(unit), 0.1);

        Board.Play(2);
        Assert.True(NextHit(unit) > damage * 1.05f);
        // A new place entity is enough to lose the growth; the marine needn't move on the board.
        marine.Get<TowerPlaceEntityLink>().TowerPlaceEntity = Board.World.CreateEntity();
        Assert.Equal(damage, NextHit(unit), 0.1);
    }

    [Fact]
    public void Marine_with_a_launcher_throws_every_sixth_shot_at_the_whole_group()
    {
        var (first, beside) = (Board.Unit(1, health: 1e6f), Board.Unit(0.6f, health: 1e6f));
        Board.Tower(TowerIds.Marine, "12_1_1");
        // Five shots go to the first enemy alone, so the next loss of the one beside him is the
        // sixth shot, the grenade.
        Attack(TowerIds.Marine, times: 5);
        Assert.Equal(0, Lost(beside));
        var grenade = NextHit(beside);
        Assert.InRange(grenade, 2 * Stat(TowerIds.Marine, "PhysicalDamageValue"), 2.4f * Stat(TowerIds.Marine, "PhysicalDamageValue"));
        Attack(TowerIds.Marine, times: 5);
        // Five more shots leave this sum unchanged, which shows that the count began again after
        // the grenade.
        Assert.Equal(grenade, Lost(beside));
        Assert.True(Lost(first) > Lost(beside));
    }

    [Fact]
    public void Sheriff_draws_twice_as_fast_at_noon_and_reloads_after_it()
    {
        var unit = Board.Unit(1, health: 1e6f);
        var sheriff = Board.Tower(TowerIds.Sheriff);
        var damage = Stat(TowerIds.Sheriff, "PhysicalDamageValue");
        // Phase 2 is noon. The windows follow one another without a gap, so changing one shifts
        // those after it.
        Assert.Equal((2, 7), Watch(5.2f));
        Ability(sheriff).Set<FrozenTowerState>();
        // The frozen seconds don't count towards the phase: after 3 of them it is still noon, and
        // the rest of it is played out in the next window.
        Assert.Equal((2, 0), Watch(3));
        Ability(sheriff).Remove<FrozenTowerState>();
        Assert.Equal((3, 10), Watch(4));
        Assert.Equal((3, 0), Watch(1.5f));
        Assert.Equal((1, 6), Watch(4.5f));

        (int Phase, int Shots) Watch(float seconds)
        {
            // Shots are counted as health lost divided by the damage of one, which holds as long
            // as each hit does plain damage.
            var before = Lost(unit);
            Board.Play(seconds);
            return (sheriff.Get<TowerPhase>().Phase, (int)MathF.Round((Lost(unit) - before) / damage));
        }
    }

    [Fact]
    public void Sheriff_labels_enemies_at_noon()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Sheriff, "17_1_1", "17_2_1", "17_2_2");
        // After 4 seconds it isn't noon yet and there is no label; after 8 there is.
        Board.Play(4);
        Assert.False(unit.Has<ManaRewardMultiplier>());
        Board.Play(4);
        // The config holds the bonus alone, so 1 is added to get the multiplier.
        Assert.Equal(1 + Stat(TowerIds.Sheriff, "Talent_17_2_1_V1"), unit.Get<ManaRewardMultiplier>().Value);
        Assert.Equal(1 + Stat(TowerIds.Sheriff, "Talent_17_1_1_V1"), unit.GetBuff<SheriffTalent1LabelCritMultiplyBuff>()!.Value.CritMultiply);
        Assert.Equal((1 + Stat(TowerIds.Sheriff, "Talent_17_2_2_V1")) * Stat(TowerIds.Sheriff, "PhysicalDamageValue"), NextHit(unit), 0.1);
    }

    [Fact]
    public void Tomahawk_warms_up_and_whirls()
    {
        var unit = Board.Unit(1, health: 1e6f);
        var damage = Stat(TowerIds.Tomahawk, "PhysicalDamageValue");
        Board.Tower(TowerIds.Tomahawk);
        Board.Play(4.2f);
        // This must be read before playing on, since Lost grows with the hits that follow.
        var calm = Lost(unit);
        Board.Play(2);
        // Five hits in 4.2 seconds, then four in only 2, show the warming up. In the 3.5 seconds
        // after that the loss is worth just three hits.
        Assert.Equal((5, 4), (MathF.Round(calm / damage), MathF.Round((Lost(unit) - calm) / damage)));
        var before = Lost(unit);
        Board.Play(3.5f);
        Assert.Equal(3, MathF.Round((Lost(unit) - before) / damage));
    }

    [Fact]
    public void Tomahawk_with_one_more_axe_reaches_a_second_enemy()
    {
        var (first, second) = (Board.Unit(2, health: 1e6f), Board.Unit(1));
        Board.Tower(TowerIds.Tomahawk, "42_1_1");
        // The second enemy is first hurt when the first has taken three hits, and then by 0.6 of
        // the damage.
        Assert.Equal(0.6f * Stat(TowerIds.Tomahawk, "PhysicalDamageValue"), NextHit(second), 0.1);
        Assert.Equal(3 * Stat(TowerIds.Tomahawk, "PhysicalDamageValue"), Lost(first), 0.1);
    }

    [Fact]
    public void Cop_with_flash_grenades_stuns_by_every_eighth_shot_however_long_each_flies()
    {
        var near = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Cop, "24_2_1");
        Attack(TowerIds.Cop, times: 6);
        // The far enemy comes after six shots, so it takes the seventh and the eighth. The count
        // goes on although the target has changed.
        var far = Board.Unit(9.5f, health: 1e6f);
        var damage = Stat(TowerIds.Cop, "PhysicalDamageValue");
        Assert.Equal(6 * damage, Lost(near), 0.1);
        NextHit(far);
        Assert.False(far.Has<NcStunFlag>());
        NextHit(far);
        Assert.True(far.Has<NcStunFlag>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    [InlineData(500)]
    public void Mutant_adds_the_saved_mana_up_to_twice_his_damage(int mana)
    {
        var unit = Board.Unit(1);
        Board.Team.Get<Mana>().Value = mana;
        Board.Tower(TowerIds.Mutant);
        var damage = Stat(TowerIds.Mutant, "PhysicalDamageValue");
        // The bonus is the mana, cut off at twice the damage in whole points: none for 0, 9 for 9,
        // and for 500 the limit if that is lower.
        Assert.Equal(damage + Math.Min(mana, (int)(2 * damage)), NextHit(unit), 0.1);
        Assert.Equal(mana, Board.Team.Get<Mana>().Value);
    }

    [Fact]
    public void Mutant_becomes_perfect_by_a_kill_and_splashes_in_the_end()
    {
        var (victim, next, beside) = (Board.Unit(2, health: 1), Board.Unit(1, health: 1e6f), Board.Unit(0.5f, health: 1e6f));
        Board.Team.Get<Mana>().Value = 500;
        Board.Tower(TowerIds.Mutant, "13_1_1", "13_2_1", "13_2_2");
        var damage = Stat(TowerIds.Mutant, "PhysicalDamageValue");
        NextHit(victim);
        // The kill needs a moment to take effect before the victim is removed.
        Board.Play(0.1f);
        victim.Dispose();
        // In the perfect state the limit for mana is 4 times the damage instead of 2, and the sum
        // is raised by 35 percent. One point of mana is spent, so 499 remain.
        Assert.Equal(1.35f * (damage + (int)(4 * damage)), NextHit(next), 0.1);
        Assert.Equal(499, Board.Team.Get<Mana>().Value);
        // The splash that ends the state is the first thing to reach the third enemy. The hit
        // after it is an ordinary one again, with the limit back at twice the damage.
        Assert.Equal(damage * 3, NextHit(beside), 0.1);
        Assert.Equal(damage + (int)(2 * damage), NextHit(next), 0.1);
    }
}
