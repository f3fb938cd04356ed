using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

// Projectiles of trees fly by the movement systems and have a hook for their arrival. Those of hero skills and other code
// follow a destination that is kept on their target.

/// <summary>The tree must end the projectile or take its flags away; otherwise it arrives again in the next frame.</summary>
public sealed class NsProjectileReachedSystem : HookSystem<ReachedPositionEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ReachedPositionEffect>().With<MoveReachedFlag>().Without<WaitFrame>();
}

public sealed class ProjectileUpdateMoveDestinationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<TargetEntity>().With<MoveDestination>().Without<ConstructorFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.TryGetTargetPosition(out var position)) entity.Get<MoveDestination>().Destination = position;
    }
}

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
            // What leaves something behind lives on with it; a miss leaves nothing.
            if (projectile.Has<NcMiss>()) projectile.Set<ClearEntity>();
        }
    }

    private static bool IsAt(Entity projectile, Vector3 place) => Vector3.Distance(projectile.Get<PositionComponent>().Position, place) < Reach;
}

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
