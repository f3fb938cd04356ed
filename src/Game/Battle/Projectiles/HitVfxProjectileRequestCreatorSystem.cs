/*
 * Turns a projectile's hit into an effect at the target's position and an optional sound, limited
 * by a timeout kept on the target.
 */
using Corvane.Battle.Components;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Projectiles;

/// <summary>Shows the effect of a hit on its target, and plays the sound of the hit.</summary>
public sealed class HitVfxProjectileRequestCreatorSystem(GameConfig config) : EntitySystem
{
    /// <summary>
    /// ProjectileReachedTargetSystem sets ClearEntity together with ProjectileReached, so excluding
    /// ClearEntity here would lose those hits.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ProjectileReached>().With<TargetEntity>().With<HitVfx>().Without<WaitFrame>().Without<NcMiss>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var hit = ref entity.Get<HitVfx>();
        if (entity.Get<TargetEntity>().Target is not { } target || !target.IsValid()) return;
        // The sound depends on this check too: an unknown effect or a running timeout also
        // silences the hit.
        if (config.ResourcesConfig.VfxConfigs.GetVfxConfig(hit.VfxId) is not { } vfx || target.HasVfxTimeout(vfx)) return;

        target.SetVfxTimeout(vfx);
        target.TryGetPosition(out var position);
        World.CreateVfx(vfx.Id, position);
        if (hit.Sound is { } sound) World.CreateEntity().Set(new PlaySoundRequest { Sound = sound });
    }
}
