using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Projectiles;

/// <summary>Puts in the projectile's place what it leaves behind.</summary>
public sealed class VfxReachProjectileTemplateSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Projectile>().With<MoveDestination>().With<VfxReachProjectileTemplate>().With<ProjectileReached>()
            .Without<VfxReachProjectileTemplateInitialized>().Without<NcMiss>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var landing = ref entity.Get<VfxReachProjectileTemplate>();
        var instance = World.Single<ObjectPool>().GetObject(landing.VfxTemplate);
        instance.Transform.Position = entity.Get<MoveDestination>().Destination;
        landing.Vfx = instance;
        entity.Set<VfxReachProjectileTemplateInitialized>();
        if (instance.Get<Animator>() is { } animator) entity.Set(new VfxAnimatorLink { VfxAnimator = animator });
        if (entity.Has<TransformComponent>()) entity.Get<TransformComponent>().Transform.Object.Active = false;
    }
}

/// <summary>Begins the last animation of what lies there shortly before its time is up.</summary>
public sealed class VfxAnimatorPreClearSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<VfxAnimatorLink>().With<ClearEntityTimer>().With<VfxReachProjectileTemplate>().Without<PreClearAnimationTriggerRan>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var landing = ref entity.Get<VfxReachProjectileTemplate>();
        if (entity.Get<ClearEntityTimer>().LastTimeAlive >= landing.RunAnimationTriggerBeforeClearTime) return;
        entity.Set<PreClearAnimationTriggerRan>();
        entity.Set(new SetAnimationTrigger { Trigger = landing.TriggerKey });
    }
}

public sealed class ClearVfxTemplateEntityTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<VfxReachProjectileTemplate>().With<ClearEntityTimer>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var landing = ref entity.Get<VfxReachProjectileTemplate>();
        if (landing.Vfx is not { } instance || entity.Get<ClearEntityTimer>().LastTimeAlive > 0) return;
        World.Single<ObjectPool>().PushObject(instance, landing.VfxTemplate);
        // A paused entity outlives its time, and the object may already serve another.
        landing.Vfx = null;
    }
}
