using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Powerups;

/// <summary>Switches a powerup on while there are many enemies. Towers hit harder then.</summary>
public sealed class AllTogetherUnitCountSystem : PowerupSystem<AllTogetherPowerup>
{
    private const int Enough = 6;

    private Filter _units = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().Without<ClearEntity>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        if (_units.Count >= Enough) entity.Set<AllTogetherActiveFlag>();
        else entity.Remove<AllTogetherActiveFlag>();
    }
}

/// <summary>Shows on each new tower that the powerup for many enemies makes it hit harder.</summary>
public sealed class AllTogetherVfxSystem : PowerupSystem<AllTogetherPowerup>
{
    private Filter _installations = null!;

    public override void Awake()
    {
        base.Awake();
        _installations = World.Filter.On<InstalledTowerEvent>().With<TargetEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<AllTogetherActiveFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var installation in _installations) World.ShowOnTower(VfxIds.AllTogetherPowerup, installation.Get<TargetEntity>().Target);
    }
}

/// <summary>Weakens the critical hits of all towers.</summary>
public sealed class WeaknessPowerupSystem : LastingPowerupSystem<WeaknessPowerup>
{
    private const float Factor = 0.75f;

    protected override FilterBuilder Untouched(FilterBuilder filter) =>
        filter.With<AbilityTag>().With<CriticalDamage>().Without<WeaknessPowerupCritModification>();

    protected override FilterBuilder Changed(FilterBuilder filter) =>
        filter.With<AbilityTag>().With<CriticalDamage>().With<WeaknessPowerupCritModification>();

    protected override void Change(Entity entity)
    {
        entity.Get<CriticalDamage>().WeaknessPowerUpMultiplier = Factor;
        entity.Set<WeaknessPowerupCritModification>();
        if (entity.Has<TowerEntityLink>()) World.ShowOnTower(VfxIds.WeaknessPowerup, entity.Get<TowerEntityLink>().TowerEntity);
    }

    protected override void TakeBack(Entity entity)
    {
        entity.Get<CriticalDamage>().WeaknessPowerUpMultiplier = 1;
        entity.Remove<WeaknessPowerupCritModification>();
    }
}

/// <summary>Keeps all tower types from being upgraded, and from using their skills.</summary>
public sealed class UnteachablesPowerupSystem : LastingPowerupSystem<UnteachablesPowerup>
{
    protected override FilterBuilder Untouched(FilterBuilder filter) => filter.With<TowerCommonData>().Without<TowerUpgradeUnavailable>();

    protected override FilterBuilder Changed(FilterBuilder filter) => filter.With<TowerUpgradeUnavailable>();

    protected override void Change(Entity entity) => entity.Set<TowerUpgradeUnavailable>();

    protected override void TakeBack(Entity entity) => entity.Remove<TowerUpgradeUnavailable>();
}

/// <summary>Stops each new tower at once, and plans that it falls asleep a moment later.</summary>
public sealed class LazinessPowerupSystem : PowerupSystem<LazinessPowerup>
{
    private Filter _installations = null!;

    public override void Awake()
    {
        base.Awake();
        _installations = World.Filter.AtOnce<InstalledTowerEvent>().With<TargetEntity>().Build();
    }

    protected override void Update(Entity entity, float deltaTime)
    {
        var laziness = entity.Get<LazinessPowerup>();
        foreach (var installation in _installations)
        {
            var tower = installation.Get<TargetEntity>();
            if (!tower.Target.IsValid()) continue;
            tower.Target.Freeze();
            var effect = World.CreateEntity();
            effect.Set(new LazinessEffect { StunDuration = laziness.StunDuration });
            effect.Set(new Delay { DelayTime = laziness.DelayBeforeStun });
            effect.Set(tower);
        }
    }
}

/// <summary>Puts a new tower to sleep for some seconds, even if the next round has begun meanwhile.</summary>
public sealed class LazinessEffectSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<LazinessEffect>().With<TargetEntity>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is { } tower && tower.IsValid() && !tower.Has<ClearEntity>())
            tower.GoToRest(entity.Get<LazinessEffect>().StunDuration);
        entity.Dispose();
    }
}

internal static class TowerVfxExtensions
{
    /// <summary>Shows a visual effect on a tower as soon as the tower has landed on its place.</summary>
    public static void ShowOnTower(this World world, string vfx, Entity? tower)
    {
        if (!tower.IsValid()) return;
        var request = world.CreateEntity();
        request.Set(new VfxAfterTowerInstallRequest { VfxId = vfx });
        request.Set(new TargetEntity { Target = tower });
    }
}
