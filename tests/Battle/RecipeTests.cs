/*
 * Runs single abilities built from attack recipes against four units and compares the damage that
 * each unit has taken. Place puts an ability on a TestBoard, Fight lets time pass and reads all
 * four units in the order of their places, and Effects lists the visible effects. Time and damage
 * add up over repeated calls of Fight within a test. xUnit creates the class anew for each test
 * case, so each one begins with a fresh board and unhurt units.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Tests the ready-made ways to attack of which most towers consist, with a tower at the beginning of a straight road.</summary>
public sealed class RecipeTests : IDisposable
{
    private readonly TestBoard _board = new();
    private readonly Entity[] _units;

    /// <summary>
    /// The units stand at 1, 2, 3 and 4, so index 3 is the one farthest along the road, and the one
    /// that Targets.First picks in these tests.
    /// </summary>
    public RecipeTests() => _units = [.. Enumerable.Range(1, 4).Select(place => _board.Unit(place))];

    public void Dispose() => _board.Dispose();

    /// <summary>Places an ability that attacks once a second with 100 damage.</summary>
    private Entity Place(AbilityTrees trees)
    {
        var ability = _board.Ability(trees);
        ability.Set(new NcDamageValue { PhysicalDamage = 100 });
        ability.Set(new AttackInterval { BaseInterval = 1 });
        return ability;
    }

    /// <summary>Lets time pass. Returns how much damage each unit has taken since the beginning, or −1 for a dead one.</summary>
    private float[] Fight(float seconds)
    {
        _board.Play(seconds);
        // Damage is counted from 1000, the default health of TestBoard.Unit, so a test that gives
        // other health must change this too.
        return [.. _units.Select(unit => unit.IsValid() ? 1000 - unit.Get<HealthValue>().Value : -1)];
    }

    /// <summary>The ids of all visual effects that are shown now.</summary>
    private List<string> Effects()
    {
        var ids = new List<string>();
        foreach (var effect in _board.World.Filter.With<Vfx>().Build()) ids.Add(effect.Get<Vfx>().Id);
        return ids;
    }

    [Fact]
    public void A_shooter_hits_the_first_enemy_once_a_second()
    {
        var tower = Place(Attacks.Shooting(Targets.First, new("bullet")));
        Assert.Equal([0, 0, 0, 0], Fight(0.1f));
        Assert.Equal(["gun_muzzle"], Effects());
        // By now 2.55 seconds have passed in total. At one attack a second, that makes three hits
        // of 100.
        Assert.Equal([0, 0, 0, 300], Fight(2.45f));
        Assert.Equal(["bullet_damage"], Effects());
        Assert.True(tower.Get<LookAtAnimatorSpeedRotate>().IsTargetInSight);
        Assert.Equal(0.5f, tower.Get<TowerAnimatorLink>().Animator.CurrentNormalizeAngle, 0.001);
    }

    [Fact]
    public void A_shot_whose_target_is_gone_ends_where_it_was()
    {
        Place(Attacks.Splashing(Targets.First, new("axe")));
        Fight(0.1f);
        _units[3].Dispose();
        Fight(0.1f);
        // The filter is built once and read again after the next Fight, which relies on it
        // following the world.
        var projectiles = _board.World.Filter.With<Projectile>().Build();
        Assert.Equal(1, projectiles.Count);
        Assert.Equal([0, 0, 0, -1], Fight(0.4f));
        Assert.True(projectiles.IsEmpty);
    }

    [Fact]
    public void A_splash_hits_all_round_its_target()
    {
        // A radius of 1.5 around the target at 4 reaches the unit at 3, which is 1 away, but not
        // the one at 2.
        Place(Attacks.Splashing(Targets.First, new("axe"))).Set(new AOERadius { Radius = 1.5f });
        Assert.Equal([0, 0, 100, 100], Fight(0.9f));
    }

    [Fact]
    public void A_chain_jumps_back_and_grows_weaker_up_to_its_limit()
    {
        // Units stand 1 apart, so a reach of 1.2 allows jumps only to a neighbour. The chain goes
        // from 4 to 3 to 2 for 100, 50 and 25, and the limit of three leaves the unit at 1 unhurt.
        var tower = Place(Attacks.Chaining(Targets.First, new("bolt", 15), reach: 1.2f));
        tower.Set(new ChainLimitVisited { MaxVisited = 3 });
        tower.Set(new NcChainDamageReduce { DamagePercent1stTarget = 1, DamagePercent2ndTarget = 0.5f, DamagePercent3rdTarget = 0.25f });
        Assert.Equal([0, 25, 50, 100], Fight(0.9f));
    }

    [Fact]
    public void A_beam_hits_at_once()
    {
        Place(Attacks.Beaming(Targets.First));
        Assert.Equal([0, 0, 0, 100], Fight(0.1f));
    }

    [Fact]
    public void A_hit_from_the_very_end_of_a_frame_lands_too()
    {
        var blast = new ClearEntityEffectConfig(Hits.HitWithin(Values.Value(2), DamageTree.Standard()));
        var mine = Place(Attacks.Attack(Targets.First) with { InstallPacks = [blast] });
        // The ability is marked for removal before its first frame, so the damage has to come from
        // the effect that runs on its removal.
        mine.Set<ClearEntity>();
        Assert.Equal([100, 100, 0, 0], Fight(0.2f));
    }

    [Theory]
    [InlineData(0, 100)]
    [InlineData(1, 0)]
    public void A_tower_in_the_wind_may_miss(float chance, float damage)
    {
        // Chances of 0 and 1 leave nothing to luck, so the expected damage is exact.
        Place(Attacks.Beaming(Targets.First)).AddBuff(new NcShamanWindBuff { MissChance = chance, Timer = 9 });
        Assert.Equal([0, 0, 0, damage], Fight(0.1f));
    }

    [Fact]
    public void A_stun_has_the_bonus_of_the_side_that_strikes()
    {
        var partner = _board.World.CreateEntity();
        partner.Set(new DnaMoreStun { Value = 9 });
        // The struck unit belongs to a side with a bonus of 9, which must not count. The
        // attacker's bonus of 1 doubles the stun of 3 to the expected 6, and the tolerance of 0.1
        // covers the time that has passed.
        _units[3].Set(new InTeam { TeamEntity = partner });
        _units[3].Set<CommonUnit>();
        _board.Team.Set(new DnaMoreStun { Value = 1 });
        Place(Attacks.Beaming(Targets.First, Stuns.StunTarget(Values.Value(3))));
        Fight(0.1f);
        Assert.Equal(6, new RemainingStunTimeProvider().GetValue(_units[3]), 0.1);
    }
}
