using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

// Projectiles that trees create are moved by the flight systems, and have a hook for their arrival. All others, such as those of hero
// skills, fly to a destination that follows their target.

/// <summary>
/// Performs the hook of projectiles that have arrived. Its tree has to clear the projectile or remove the marks of its arrival; otherwise
/// the hook is performed again in the next frame.
/// </summary>
public sealed class NsProjectileReachedSystem : HookSystem<ReachedPositionEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ReachedPositionEffect>().With<MoveReachedFlag>().Without<WaitFrame>();
}

/// <summary>Updates the destination of projectiles to where their target is now.</summary>
public sealed class ProjectileUpdateMoveDestinationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<TargetEntity>().With<MoveDestination>().Without<ConstructorFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.TryGetTargetPosition(out var position)) entity.Get<MoveDestination>().Destination = position;
    }
}

/// <summary>Marks projectiles that have reached their target or their place. They are cleared unless they leave something behind there.</summary>
public sealed class ProjectileReachedTargetSystem : EcsSystem
{
    private const float Reach = 0.05f;

    private Filter _toTargets = null!, _toPlaces = null!;

    public override void Awake()
    {
        var projectiles = World.Filter.With<Projectile>().With<PositionComponent>().Without<ProjectileReached>().Without<ConstructorFlag>();
        _toTargets = projectiles.With<TargetEntity>().Without<ClearEntity>().Build();
        _toPlaces = projectiles.With<MoveDestination>().With<VfxReachProjectileTemplate>().Build();
    }

    public override void Update(float deltaTime)
    {
        foreach (var projectile in _toTargets)
        {
            if (!projectile.TryGetTargetPosition(out var target) || !IsAt(projectile, target)) continue;
            projectile.Set<ProjectileReached>();
            projectile.Set<ClearEntity>();
        }
        foreach (var projectile in _toPlaces)
        {
            if (!IsAt(projectile, projectile.Get<MoveDestination>().Destination)) continue;
            projectile.Set<ProjectileReached>();
            // A projectile lives as long as what it leaves behind. A miss leaves nothing.
            if (projectile.Has<NcMiss>()) projectile.Set<ClearEntity>();
        }
    }

    private static bool IsAt(Entity projectile, Vector3 place) => Vector3.Distance(projectile.Get<PositionComponent>().Position, place) < Reach;
}

/// <summary>Shows that a projectile has missed.</summary>
public sealed class ProjectileVfxMissSystem : EntitySystem
{
    private const float TextHeight = 0.3f;

    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<ProjectileReached>().With<NcMiss>().With<PositionComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var position = entity.Get<PositionComponent>().Position;
        World.CreateVfx(VfxIds.Miss, position + Vector3.UnitY * TextHeight);
        World.CreateVfx(VfxIds.ProjectileDie, position);
    }
}
