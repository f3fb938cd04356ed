using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

/// <summary>
/// Performs the hook of projectiles whose target is gone. A target inside a portal counts as gone, since a shot that followed it would leap
/// across the board.
/// </summary>
public sealed class NsProjectileLostTargetEntityEffectSystem : HookSystem<ProjectileLostTargetEntityEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } target || !target.IsValid() || target.Has<NcPortalProcess>()) base.Update(entity, deltaTime);
    }
}

/// <summary>Lets a projectile whose target is gone fly on to where the target was.</summary>
public sealed class ProjectileRetargetSystem : EntitySystem
{
    private const float LongestFlight = 10;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ProjectileRetargetPosition>().With<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var target = ref entity.Get<TargetEntity>().Target;
        ref var retarget = ref entity.Get<ProjectileRetargetPosition>();
        if (target.IsValid() && !target.Has<ClearEntity>())
        {
            if (target.TryGetPosition(out var position)) retarget.LastPosition = position;
            return;
        }
        var place = World.CreateEntity();
        place.Set(new PositionComponent { Position = retarget.LastPosition });
        place.Set(new EntityChild { Parent = entity });
        place.SetComponentFromEntity<InTeam>(entity);
        place.Set(new ClearEntityTimer { LastTimeAlive = LongestFlight });
        target = place;
        entity.Remove<ProjectileRetargetPosition>();
    }
}

/// <summary>Shows the effect of projectiles that end in the air because their target is gone.</summary>
public sealed class VfxOnEmptyTargetProjectileSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<TargetEntity>().With<HitVfx>().With<PositionComponent>().Without<ProjectileWithoutView>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target.IsValid()) return;
        ref var vfx = ref entity.Get<HitVfx>();
        World.CreateEntity().Set(new VfxRequest
        {
            Id = vfx.VfxIdWhenNoTarget ?? vfx.VfxId,
            Position = entity.Has<ViewTransform>() ? entity.Get<ViewTransform>().Transform.Position : entity.Get<PositionComponent>().Position,
        });
    }
}

/// <summary>Clears projectiles whose target is gone, unless they fly on to where it was.</summary>
public sealed class MarkClearEmptyTargetProjectilesSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<TargetEntity>().Without<ProjectileRetargetPosition>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Get<TargetEntity>().Target.IsValid()) entity.Set<ClearEntity>();
    }
}
