using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.Projectiles;

/// <summary>Replaces a projectile that has landed by the scene object that it leaves on the board.</summary>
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

/// <summary>Starts the last animation of what a projectile has left on the board, shortly before its time is up.</summary>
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

/// <summary>Returns what a projectile has left on the board to the pool when its time is up.</summary>
public sealed class ClearVfxTemplateEntityTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<VfxReachProjectileTemplate>().With<ClearEntityTimer>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var landing = ref entity.Get<VfxReachProjectileTemplate>();
        if (landing.Vfx is not { } instance || entity.Get<ClearEntityTimer>().LastTimeAlive > 0) return;
        World.Single<ObjectPool>().PushObject(instance, landing.VfxTemplate);
        // The entity may live on, as in a pause, while something else already uses the object.
        landing.Vfx = null;
    }
}
