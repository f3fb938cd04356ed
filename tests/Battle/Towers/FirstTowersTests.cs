/*
 * Plays single towers against units set at chosen spots and compares the health these lose with
 * figures built from the tower's own stats. A test sets its units first, then the tower, lets it
 * fire through Attack or Board.Play, and reads Lost. Because the stats are looked up, new damage
 * values leave the tests valid, while factors written as literals, such as 0.6 and 0.35 for the
 * Electrician, have to follow the game. Tests of lasting effects remove the AttackTimer of the
 * ability, so that later losses come from the effect and not from new attacks.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests that towers do what their cards say, with the numbers of the tables.</summary>
public sealed class FirstTowersTests : TowerTests
{
    [Theory]
    [InlineData(TowerIds.Boy)]
    [InlineData(TowerIds.Cop)]
    public void Shooters_hit_the_first_enemy(int tower)
    {
        // A larger number stands further ahead: the unit at 1 has to take all five shots and the
        // one at 0.5 none.
        var (first, second) = (Board.Unit(1), Board.Unit(0.5f));
        Board.Tower(tower);
        Attack(tower, times: 5);
        Assert.Equal(5 * Stat(tower, "PhysicalDamageValue"), Lost(first), 0.01);
        Assert.Equal(0, Lost(second));
    }

    [Fact]
    public void Electrician_strikes_three_in_reach()
    {
        var units = new[] { Board.Unit(4), Board.Unit(3), Board.Unit(1), Board.Unit(0.9f), Board.Unit(9) };
        // The unit at 9 leads the field, but with NcPortalProcess set it is expected to lose
        // nothing, so the strike starts at 4, goes on to 3 and 1 with 0.6 and 0.35 of the damage,
        // and leaves out 0.9 as a fourth.
        units[4].Set<NcPortalProcess>();
        Board.Tower(TowerIds.Electrician);
        Attack(TowerIds.Electrician, times: 1);
        var damage = Stat(TowerIds.Electrician, "ElementalDamageValue");
        Assert.Equal([damage, damage * 0.6f, damage * 0.35f, 0, 0], units.Select(Lost), (expected, actual) => Math.Abs(expected - actual) < 0.01);
    }

    [Fact]
    public void Photographer_stuns_less_and_less()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Photographer);
        var stunned = 0;
        // At a starting chance of 0.28, a run of 200 misses is practically impossible, so the
        // lower bound of one stun does not hang on luck.
        for (var photo = 0; photo < 200; photo++)
        {
            Attack(TowerIds.Photographer, times: 1);
            if (unit.Has<NcStunFlag>()) stunned++;
            Attack(TowerIds.Photographer, times: 1);
        }
        // After five stuns a chance of 0.28 has lost all of its 0.06 steps.
        Assert.InRange(stunned, 1, 5);
        // Holds only if each stun shows in exactly one reading. The second attack in the loop
        // gives it time to end; a stun that lasted into the next round would be counted twice.
        Assert.Equal(unit.Get<NcStunnedByPhotograph>().Count, stunned);
        Assert.False(unit.Has<NcStunFlag>());
    }

    [Fact]
    public void Welder_burns_hotter_until_he_turns_to_another()
    {
        var (first, second) = (Board.Unit(2), Board.Unit(1));
        Board.Tower(TowerIds.Welder);
        var (damage, growth) = (Stat(TowerIds.Welder, "ElementalDamageValue"), Stat(TowerIds.Welder, "AnnihilatorDamageIncrease"));
        Attack(TowerIds.Welder, times: 3);
        // The growth adds up from hit to hit: 1, then 1 + growth, then 1 + 2 * growth, which makes
        // 3 + 3 * growth.
        Assert.Equal(damage * (3 + 3 * growth), Lost(first), 0.01);
        first.Dispose();
        // In the time of two attacks only one plain hit is expected on the new target. The growth
        // earned on the first unit has to be gone, or the loss would be higher.
        Attack(TowerIds.Welder, times: 2);
        Assert.Equal(damage, Lost(second), 0.01);
    }

    [Fact]
    public void Huntsman_greets_everybody_once()
    {
        var unit = Board.Unit(1);
        Board.Tower(TowerIds.Huntsman);
        Attack(TowerIds.Huntsman, times: 3);
        // Three hits count 3, and the bonus is added once, for the first of them.
        Assert.Equal(Stat(TowerIds.Huntsman, "PhysicalDamageValue") * (3 + Stat(TowerIds.Huntsman, "AutoAttackMoreDamageOnFirstHit")), Lost(unit), 0.01);
    }

    [Fact]
    public void Snake_poisons_on_after_the_bite()
    {
        var unit = Board.Unit(1);
        var snake = Board.Tower(TowerIds.GreenSnake).Get<AbilityList>().AbilitiesEntities[0];
        Attack(TowerIds.GreenSnake, times: 1);
        // Without its timer the snake bites no more, so all that is lost from here on is poison:
        // ten ticks, which fit into the 6 seconds played.
        snake.Remove<AttackTimer>();
        Board.Play(6);
        Assert.Equal(Stat(TowerIds.GreenSnake, "ElementalDamageValue") + 10 * Stat(TowerIds.GreenSnake, "AutoAttackDotDamage"), Lost(unit), 0.01);
    }

    [Fact]
    public void Snake_replaces_its_poison_when_it_bites_again()
    {
        var unit = Board.Unit(1);
        var snake = Ability(Board.Tower(TowerIds.GreenSnake));
        Attack(TowerIds.GreenSnake, times: 3);
        snake.Remove<AttackTimer>();
        var bitten = Lost(unit);
        Board.Play(6);
        // Three poisons side by side could still deal close to thirty ticks. One that is replaced
        // has ten at most, and the extra 0.01 allows for rounding.
        Assert.InRange(Lost(unit) - bitten, 1, 10.01f * Stat(TowerIds.GreenSnake, "AutoAttackDotDamage"));
    }

    [Fact]
    public void Iceman_slows_up_to_a_limit()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Iceman);
        Attack(TowerIds.Iceman, times: 2);
        Assert.Equal(2 * Stat(TowerIds.Iceman, "AutoAttackSlowDownPercentForce"), unit.GetBuff<NcIcemanSlowDebuff>()!.Value.Value, 0.0001);
        Attack(TowerIds.Iceman, times: 20);
        // The slow may pass 0.25 by up to one step, so the range is one step wide.
        Assert.InRange(unit.GetBuff<NcIcemanSlowDebuff>()!.Value.Value, 0.25f, 0.25f + Stat(TowerIds.Iceman, "AutoAttackSlowDownPercentForce"));
    }

    [Fact]
    public void Iceman_with_Frostbite_hurts_those_more_whom_he_cannot_slow_more()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Iceman, "6_1_1");
        // Twelve attacks bring the slow to its limit first, as the extra damage applies only
        // there.
        Attack(TowerIds.Iceman, times: 12);
        // Playing on in steps of 0.05 until the loss changes isolates a single hit, whose damage
        // is then 1.4 times the usual.
        var before = Lost(unit);
        while (Lost(unit) == before) Board.Play(0.05f);
        Assert.Equal(1.4f * Stat(TowerIds.Iceman, "ElementalDamageValue"), Lost(unit) - before, 0.1);
    }

    [Fact]
    public void Molotov_with_Apogee_lets_her_fire_explode()
    {
        var (first, beside) = (Board.Unit(2), Board.Unit(1.4f));
        var thrower = Board.Tower(TowerIds.Molotov, "16_1_1").Get<AbilityList>().AbilitiesEntities[0];
        Board.Play(0.5f);
        thrower.Remove<AttackTimer>();
        Board.Play(4);
        // At 1.4 the unit stands outside the flames, as the next test shows, so what it loses is
        // the explosion alone.
        Assert.Equal(Stat(TowerIds.Molotov, "Talent_16_1_1_V1") * Stat(TowerIds.Molotov, "AutoAttackDotDamage"), Lost(beside), 0.01);
        Assert.True(Lost(first) > Lost(beside));
    }

    [Fact]
    public void Molotov_burns_whoever_stands_in_the_fire()
    {
        var (first, near, far) = (Board.Unit(2), Board.Unit(1.6f), Board.Unit(1.4f));
        var thrower = Board.Tower(TowerIds.Molotov).Get<AbilityList>().AbilitiesEntities[0];
        Board.Play(0.5f);
        thrower.Remove<AttackTimer>();
        Board.Play(4);
        // The cast drops a last tick that would not be complete.
        var flames = (int)(Stat(TowerIds.Molotov, "MolotovTrapTimeAlive") / Fixed(TowerIds.Molotov, "tick"));
        Assert.Equal(flames * Stat(TowerIds.Molotov, "AutoAttackDotDamage"), Lost(first), 0.01);
        Assert.Equal(Lost(first), Lost(near));
        // The fire lies around the first unit at 2: it reaches 0.4 back to 1.6, but not 0.6 back
        // to 1.4.
        Assert.Equal(0, Lost(far));
    }

    [Fact]
    public void A_shot_still_hits_when_its_tower_is_gone()
    {
        var unit = Board.Unit(4);
        var tower = Board.Tower(TowerIds.Huntsman);
        // Long enough for the shot to leave, too short for it to arrive at 4. It then has to land
        // with full damage though the ability that fired it is disposed.
        Board.Play(0.1f);
        tower.Get<AbilityList>().AbilitiesEntities[0].Dispose();
        Board.Play(1);
        Assert.Equal(Stat(TowerIds.Huntsman, "PhysicalDamageValue"), Lost(unit), 0.01);
    }
}
