/*
 * Checks the one special effect of each tower by comparing single hits. Most tests set up units
 * and a tower on the Board and take the damage hit by hit from NextHit, which shows how an effect
 * builds up between hits. The Conjurer runs in a HeadlessBattle instead, because his effect needs
 * a unit that walks along a real road. Large health values keep targets alive throughout.
 */
using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Tests towers whose hits have a single special effect.</summary>
public sealed class OneLineTowersTests : TowerTests
{
    [Fact]
    public void Senior_electrician_hits_the_first_three_at_once()
    {
        var units = Enumerable.Range(1, 4).Select(place => Board.Unit(place, health: 1e6f)).ToArray();
        Board.Tower(TowerIds.SeniorElectrician);
        Attack(TowerIds.SeniorElectrician, times: 1);
        var damage = Stat(TowerIds.SeniorElectrician, "ElementalDamageValue");
        // The units stand at 1 to 4, so the first three are those at 4, 3 and 2, and the last in
        // line, listed first, loses nothing.
        Assert.Equal([0, damage, damage, damage], units.Select(Lost));
    }

    [Fact]
    public void Metalman_softens_his_target_for_everybody()
    {
        var unit = Board.Unit(1, health: 1e6f);
        Board.Tower(TowerIds.Metalman);
        var damage = Stat(TowerIds.Metalman, "PhysicalDamageValue");
        // The first hit is plain, as it can only soften the target for those after it: 5% more for
        // the second and 15% for the third.
        Assert.Equal([damage, damage * 1.05f, damage * 1.15f], [NextHit(unit), NextHit(unit), NextHit(unit)], (a, b) => Math.Abs(a - b) < 0.1f);
    }

    [Theory]
    [InlineData("walker", false, 1)]
    [InlineData("rhino", false, 1.25f)]
    [InlineData("sumo", true, 1.4f)]
    public void Tech_barbarian_likes_great_enemies(string name, bool isBossFight, float power)
    {
        var unit = Board.Unit(1, health: 1e6f);
        // The unit gets the config of another kind, so that only this link decides how great the
        // enemy is.
        unit.Get<UnitConfigLink>().Config = Content.Config.ResourcesConfig.UnitsConfigs.FindByName(name);
        if (isBossFight) Board.World.CreateEntity().Set<FightBossPhase>();
        Board.Tower(TowerIds.TechBarbarian);
        var damage = power * Stat(TowerIds.TechBarbarian, "PhysicalDamageValue");
        Assert.Equal(damage, NextHit(unit), 0.1);
        Board.Play(0.9f);
        // The loss includes the first hit. A second one falls within 0.9 seconds in a boss fight
        // only, which shows a faster attack there.
        Assert.Equal(isBossFight ? 2 : 1, Lost(unit) / damage, 0.01);
    }

    [Fact]
    public void Prisoner_stuns_whom_he_hits_shorter_each_time()
    {
        var (unit, far) = (Board.Unit(1, health: 1e6f), Board.Unit(0.2f, health: 1e6f));
        Board.Tower(TowerIds.Prisoner);
        NextHit(unit);
        Assert.True(unit.Has<NcStunFlag>());
        Assert.False(far.Has<NcStunFlag>());
        Board.Play(0.85f);
        Assert.False(unit.Has<NcStunFlag>());
        NextHit(unit);
        // The first stun was given 0.85 seconds to end; the second has to be over after 0.65.
        Board.Play(0.65f);
        Assert.False(unit.Has<NcStunFlag>());
        Assert.Equal(2, unit.Get<NcStunnedByPrisoner>().Count);
    }

    [Fact]
    public void Conjurer_sends_enemies_back_on_their_road()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Conjurer, TowerIds.Conjurer, TowerIds.Conjurer, TowerIds.Conjurer, TowerIds.Conjurer]);
        var unit = battle.Send("rhino");
        unit.Get<HealthValue>().Value = 1e6f;
        // The unit has to be far enough along to be set back by 5 to 6, and the tower is bought
        // only now so that it cannot act earlier.
        battle.StepUntil(() => unit.Get<PassedDistance>().Distance > 8);
        battle.Buy();
        // At a chance of 1 the portal does not depend on luck.
        Ability(battle.Towers()[0]).Get<NcConjurer>().PortalChance = 1;
        battle.StepUntil(() => unit.Has<NcPortalProcess>(), most: 10);
        var before = unit.Get<PassedDistance>().Distance;
        battle.Step(0.7f);
        Assert.InRange(before - unit.Get<PassedDistance>().Distance, 5, 6);
        Assert.False(unit.Has<NcPortalProcess>());
    }
}
