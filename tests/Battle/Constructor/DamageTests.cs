/*
 * Performs real damage trees against one target with 1000 health and an ability with 100 physical
 * damage. Hit creates a hit, prepares it, runs the steps of the test and applies it, and the
 * difference in health is the result. LastChange reads the event that the hit raised. Target,
 * ability and team live as long as the test, so health and buffs carry over from one Hit to the
 * next. The merging of events, area hits and attack speed are tested without Hit.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Content.Recipes;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>Tests hits on a target from beginning to end: how much health it loses, and which events are raised.</summary>
public sealed class DamageTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _team, _ability, _target;

    public DamageTests()
    {
        // These numbers return in the expected values: a critical factor of 1.78 and 37 mana for
        // the team, 100 damage for the ability, and 1000 health for the target.
        _team = _world.Entity(new Team { GlobalCrit = 1.78f }, new Mana { Value = 37 });
        _ability = _world.Entity(new NcDamageValue { PhysicalDamage = 100 }, new InTeam { TeamEntity = _team });
        _target = _world.Entity(new HealthValue { StartValue = 1000, Value = 1000 }, new InTeam { TeamEntity = _team }, UnitOf(EUnitType.DEFAULT));
    }

    public void Dispose() => _world.Dispose();

    private static UnitConfigLink UnitOf(EUnitType type) =>
        new() { Config = Content.Config.ResourcesConfig.UnitsConfigs.UnitConfigs.First(unit => unit.UnitType == type) };

    /// <summary>Performs a hit, with the given steps between its beginning and its end. Returns how much health the target loses.</summary>
    private float Hit(params NodeConfig[] steps)
    {
        // The hit is new at every call, but the target is not: a second call starts from the
        // health that the first one left. The result is negative if the hit heals.
        var hit = _world.Entity(new TargetEntity { Target = _target }, new InTeam { TeamEntity = _team }, new NsSourceDamageLink { Source = _ability });
        var before = _target.Get<HealthValue>().Value;
        _world.Perform(new ManyNodeConfig().Then([new PrepareUsualDamageANodeConfig(), .. steps, new ApplyDamageANodeConfig()]), hit);
        return before - _target.Get<HealthValue>().Value;
    }

    /// <summary>The last event that tells of a change of health.</summary>
    private HealthChangeEvent LastChange()
    {
        _world.World.Commit();
        var changes = _world.World.Filter.With<HealthChangeEvent>().Build();
        // At least one change must have been raised before, or the index is -1.
        return changes[changes.Count - 1].Get<HealthChangeEvent>();
    }

    private static DamageModificator Usual => PropsModificator.GetDefaultDamageModificator();

    /// <summary>
    /// Armour is subtracted from 1 and the factor kept between 0.1 and 2.5: armour 2 leaves 10
    /// damage, and -3 would give 4 but stops at 250. AdditionalArmorLimitReduction 1 raises that
    /// upper limit to 3.5. Hard damage is added after the multiplier, hence 50 with a multiplier of
    /// 0. Additive and multiplicative shares give 100 * 1.5 * 2 = 300. A healing factor of -1 turns
    /// the damage into health, even above the starting value, while 2 adds nothing.
    /// </summary>
    public static TheoryData<DamageModificator, float> Formulas => new()
    {
        { Usual, 100 },
        { Usual with { PhysicalArmor = 2 }, 10 },
        { Usual with { PhysicalArmor = -3 }, 250 },
        { Usual with { PhysicalArmor = -3, AdditionalArmorLimitReduction = 1 }, 350 },
        { Usual with { PhysicalHard = 50, PhysicalMultiplicative = 0 }, 50 },
        { Usual with { PhysicalAdditive = 0.5f, PhysicalMultiplicative = 2 }, 300 },
        { Usual with { PhysicalHealingMultiplicative = -1 }, -100 },
        { Usual with { PhysicalHealingMultiplicative = 2 }, 100 },
    };

    [Theory]
    [MemberData(nameof(Formulas))]
    public void The_formula_holds_for_a_real_hit(DamageModificator modificator, float expected) =>
        Assert.Equal(expected, Hit(new Step(hit => hit!.Set(modificator))), 0.01f);

    [Fact]
    public void A_critical_hit_counts_the_teams_value()
    {
        _ability.Set(new CriticalDamage { BaseChance = 1, TelepathCritMultiplier = 0.5f });
        // A base chance of 1 makes the critical hit certain. The team's factor is multiplied by
        // that of the ability: 100 * 1.78 * 0.5 = 89.
        Assert.Equal(89, Hit(new PrepareCritANodeConfig().Then(new ProcCriticalDamageANodeConfig())), 0.01f);
        Assert.True(LastChange().IsCritical);
    }

    [Fact]
    public void Steps_that_find_nothing_to_do_never_swallow_the_damage()
    {
        var hit = _world.Entity(new TargetEntity { Target = _target }, new InTeam { TeamEntity = _team }, new NsSourceDamageLink { Source = _ability });
        // The ability has no sniper component and nothing here is frozen, so both steps have
        // nothing to do. The usual 100 must still arrive.
        _world.Perform(new ManyNodeConfig().Then(DamageTree.Standard(new PrepareFrozenANodeConfig(), new SniperCheckPreDamageANodeConfig())), hit);
        Assert.Equal(900, _target.Get<HealthValue>().Value);
    }

    [Theory]
    [InlineData(EUnitType.DEFAULT, 1000)]
    [InlineData(EUnitType.BOSS, 100)]
    public void Only_bosses_withstand_an_instant_kill(EUnitType type, float expected)
    {
        _target.Set(UnitOf(type));
        _ability.Set(new KillChance { BaseChance = 1 });
        // The chance is 1, so an ordinary unit loses all of its 1000 health. A boss takes the
        // normal 100 and lives, and then the event must not speak of the last damage.
        Assert.Equal(expected, Hit(new PrepareBaseKillChanceANodeConfig().Then(new ProcKillChanceANodeConfig())));
        Assert.Equal(expected == 1000, LastChange().IsLastDamage);
    }

    /// <summary>
    /// The limit is 0.2 of the starting health, which is 200, and it is compared with what the hit
    /// would leave. From 300, a hit of 150 leaves 150 and the sniper takes all 300; a hit of 50
    /// leaves 250, so only 50 are lost.
    /// </summary>
    [Theory]
    [InlineData(300, 150, 300)]
    [InlineData(300, 50, 50)]
    public void The_sniper_finishes_who_is_nearly_dead(float health, float damage, float expected)
    {
        _ability.Set(new NcSniper { MobsHealthValue = 0.2f });
        _ability.Get<NcDamageValue>().PhysicalDamage = damage;
        _target.Get<HealthValue>().Value = health;
        Assert.Equal(expected, Hit(new SniperCheckPreDamageANodeConfig()));
    }

    [Fact]
    public void More_damage_than_health_is_told_but_not_applied()
    {
        _target.Get<HealthValue>().Value = 30;
        Assert.Equal(30, Hit());
        // The applied damage ends at the 30 health that were left, while the raw damage keeps the
        // full 100.
        Assert.Equal((30, 100, true), (LastChange().AppliedDamage, LastChange().RawDamage, LastChange().IsLastDamage));
    }

    [Fact]
    public void A_hit_that_heals_wakes_no_dead()
    {
        _target.Get<HealthValue>().Value = 100;
        Assert.Equal(100, Hit());
        // The first hit has brought the target to 0. Healing would otherwise show here as a loss
        // of -100.
        Assert.Equal(0, Hit(new Step(static hit => hit!.Set(Usual with { PhysicalHealingMultiplicative = -1 }))));
    }

    [Fact]
    public void Hits_of_one_frame_are_told_as_one_for_each_kind_of_tower()
    {
        _world.World.Systems.Add(new NsHealthChangeEventMergeSystem());
        // Raw damage is twice the applied damage, so a mix-up of the two sums would show.
        void Tell(int tower, float damage, bool isCritical = false) => _world.Entity(
            new ConstructorFlag(), new NcMergeRequest(), new SourceEntity(), new TargetEntity { Target = _target }, new TowerTypeId { Id = tower },
            new HealthChangeEvent { AppliedDamage = damage, RawDamage = 2 * damage, IsCritical = isCritical });
        Tell(21, 10);
        Tell(3, 4);
        Tell(21, 5, isCritical: true);
        Tell(21, 7);
        _world.World.Update(0.1f);
        _world.World.Commit();

        var told = new List<(int, HealthChangeEvent)>();
        foreach (var change in _world.World.Filter.With<HealthChangeEvent>().Build()) told.Add((change.Get<TowerTypeId>().Id, change.Get<HealthChangeEvent>()));
        // The events of tower 21 become one with 10 + 5 + 7 = 22, critical because one of them
        // was. The groups keep the order in which their first event came.
        Assert.Equal([(21, new() { AppliedDamage = 22, RawDamage = 44, IsCritical = true }), (3, new() { AppliedDamage = 4, RawDamage = 8 })], told);
    }

    [Fact]
    public void Only_the_hit_that_kills_is_remembered()
    {
        var killer = new AbilityLink { AbilityEntity = _ability };
        void Strike(params IComponent[] from) =>
            _world.Perform(
                new ManyNodeConfig().Then(new PrepareUsualDamageANodeConfig(), new RememberHitANodeConfig(), new ApplyDamageANodeConfig()), _world.Entity(
                    [new TargetEntity { Target = _target }, new InTeam { TeamEntity = _team }, new NsSourceDamageLink { Source = _ability }, .. from]));
        // With 150 health the first hit leaves 50, the second kills and the third meets a dead
        // target. The hit is remembered before the damage is applied, so that step has to foresee
        // whether it will kill.
        _target.Get<HealthValue>().Value = 150;
        Strike(new TowerTypeId { Id = 3 });
        Strike(new TowerTypeId { Id = 21 }, killer);
        Strike(new TowerTypeId { Id = 5 });
        Assert.Equal((21, killer), (_target.Get<LastHitTowerId>().TowerId, _target.Get<AbilityLink>()));
    }

    [Fact]
    public void A_buff_for_one_hit_is_used_up()
    {
        _ability.Set(new Buffs { Buffers = new() });
        _ability.Get<Buffs>().Buffers!.Add(new DnaMoreDamageAfterKillBuff { Value = 1 });
        // With OneTimeBuffIgnore the buff counts but is not used up, so the next hit is just as
        // strong. That one consumes it, and the third falls back to 100.
        var first = Hit(new PrepareBuffANodeConfig { OneTimeBuffIgnore = true });
        Assert.True(first > 100);
        Assert.Equal(first, Hit(new PrepareBuffANodeConfig()));
        Assert.Equal(100, Hit(new PrepareBuffANodeConfig()));
    }

    [Fact]
    public void Mana_adds_to_the_damage_up_to_a_limit()
    {
        // The team has 37 mana. Limited to 20 it brings the damage of 100 to 120, without the
        // limit to 137.
        NodeConfig Rich(bool isLimited) => new PrepareMoreDamageByManaANodeConfig { UseLimit = new Ask(() => isLimited), ManaLimit = Count(20) };
        Assert.Equal(120, Hit(Rich(true)));
        Assert.Equal(137, Hit(Rich(false)));
    }

    [Fact]
    public void An_area_hit_strikes_everybody_who_passes()
    {
        var struck = new List<Entity>();
        var bomb = _world.Entity();
        var units = new[] { _world.Entity(new Unit()), _world.Entity(new Unit()), _world.Entity(new Unit()) };
        _world.World.Commit();
        // The second unit matches the filter but is refused by the predictor. The step reads the
        // current unit from HitTargetTemp, which must be gone from the bomb once all hits are
        // done.
        _world.Perform(new MakeHitsAoeANodeConfig
        {
            FilterNodeSettings = new() { With = [typeof(Unit)] },
            Predictor = new Ask((_, unit) => unit != units[1]),
            EachNodeConfig = new Step(entity => struck.Add(entity!.Get<HitTargetTemp>().Entity)),
        }, bomb);
        Assert.Equal([units[0], units[2]], struck);
        Assert.False(bomb.Has<HitTargetTemp>());
    }

    /// <summary>
    /// The additive share is added to 1 and the sum multiplied, with 0.1 as the lowest result. So
    /// (1 - 5) * 1 = -4 becomes 0.1, and (1 + 0.25) * 1 stays 1.25.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.1f)]
    [InlineData(-5, 1, 0.1f)]
    [InlineData(0.25f, 1, 1.25f)]
    public void Attack_speed_never_stands_still(float additive, float multiplicative, float expected) =>
        Assert.Equal(expected, PropsModificator.GetSpeedModificator(new() { Additive = additive, Multiplicative = multiplicative }), 0.0001f);
}
