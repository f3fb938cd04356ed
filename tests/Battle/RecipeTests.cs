using Corvane.Battle.Combat;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.Projectiles;
using Corvane.Battle.Setup;
using Corvane.Battle.VisualEffects;
using Corvane.Content;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Corvane.Tests.Battle.Constructor;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Each way to attack, by a tower that stands at the beginning of a straight path.</summary>
public sealed class RecipeTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly InTeam _team;
    private readonly Entity[] _units;

    public RecipeTests()
    {
        IInitializer[] systems =
        [
            new PoolInitializer(new(new("generated"))), new ClearWaitFrameEventSystem(), new NsDeltaTimeCacheUpdateSystem(),
            new NsUpdateAttackTimeSystem(), new NsUpdateShotAnimationCacheSystem(), new NsPerformAbilitySystem(), new NsResetAttackTimeSystem(),
            new NsProjectileLostTargetEntityEffectSystem(), new NsMoveToMoveDestinationSystem(), new NsMoveToTargetEntitySystem(),
            new NsRememberLastPositionTargetEntitySystem(), new ProjectileRotateAlongMoveSystem(), new NsProjectileReachedSystem(),
            new NsApplyDamageEffectSystem(), new NsVfxRequestSystem(Content.Config, _world.Context.Storage.Templates), new NsTowerLookAtSystem(), new MarkClearEmptyTargetProjectilesSystem(), new ClearEntityTimerSystem(), new ClearEntitySystem(),
        ];
        var order = BattleSchedule.Entries.ToDictionary(entry => entry.Name, entry => entry.Number);
        foreach (var system in systems.OrderBy(system => order[system.GetType().Name])) _world.World.Systems.Add(system);

        var team = _world.Entity(new Team { id = 1 });
        _team = new() { teamEntity = team };
        team.Set(_team);
        _units = [.. Enumerable.Range(1, 4).Select(Unit)];
    }

    public void Dispose() => _world.Dispose();

    private Entity Unit(int place) => _world.Entity(new Unit(), _team, new HealthValue { StartValue = 1000, Value = 1000 },
        new PositionComponent { Position = new(0, place, 0) }, new NormalizedPassedDistance { NormalizedValue = place / 10f });

    /// <summary>Stands there as if a player had bought it, and attacks once a second.</summary>
    private Entity Place(AbilityTrees trees)
    {
        var view = _world.Context.Storage.Templates.Get(Content.Config.TowersConfig.Towers[0]).Create();
        var ability = _world.Entity([.. trees.Components.Select(component => component.Build(_world.Context))]);
        ability.Set(_team);
        ability.Set(new TowerTypeId { Id = 1 });
        ability.Set(new DeltaTime());
        ability.Set(new TransformComponent { Transform = view.Transform });
        ability.Set(new WeaponShootTransform { ShootTransform = view.Transform });
        ability.Set(new TowerAnimatorLink { Animator = view.Get<Corvane.Battle.View.TowerAnimator>()! });
        ability.Set(new AbilityLink { AbilityEntity = ability });
        ability.Set(new NsSourceDamageLink { Source = ability });
        ability.Set(new NcDamageValue { PhysicalDamage = 100 });
        ability.Set(new AttackInterval { Interval = 1, BaseInterval = 1 });
        foreach (var effect in trees.InstallPacks) ability.Set(effect.Build(_world.Context));
        return ability;
    }

    /// <returns>The damage that each unit has taken.</returns>
    private float[] Fight(float seconds)
    {
        for (var time = 0f; time < seconds; time += 0.05f)
        {
            _world.World.Update(0.05f);
            _world.World.Cleanup();
        }
        return [.. _units.Select(unit => unit.IsValid() ? 1000 - unit.Get<HealthValue>().Value : -1)];
    }

    private List<string> Effects()
    {
        var ids = new List<string>();
        foreach (var effect in _world.World.Filter.With<Vfx>().Build()) ids.Add(effect.Get<Vfx>().Id);
        return ids;
    }

    [Fact]
    public void A_shooter_hits_the_first_enemy_once_a_second()
    {
        var tower = Place(Attacks.Shooting(Targets.First, new("bullet")));
        Assert.Equal([0, 0, 0, 0], Fight(0.3f));
        Assert.Equal(["gun_muzzle"], Effects());
        Assert.Equal([0, 0, 0, 300], Fight(2.25f));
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
        var projectiles = _world.World.Filter.With<Projectile>().Build();
        Assert.Equal(1, projectiles.Count);
        Assert.Equal([0, 0, 0, -1], Fight(0.4f));
        Assert.True(projectiles.IsEmpty);
    }

    [Fact]
    public void A_splash_hits_all_round_its_target()
    {
        Place(Attacks.Splashing(Targets.First, new("axe"))).Set(new AOERadius { Radius = 1.5f });
        Assert.Equal([0, 0, 100, 100], Fight(0.9f));
    }

    [Fact]
    public void A_chain_jumps_back_and_grows_weaker_up_to_its_limit()
    {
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
}
