/*
 * Runs the per-frame work of laser weapons in three systems that don't call each other and work
 * only on the components of the matched entity: the warm-up time, the LaserEffect hook and the
 * ends of the beam.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

/// <summary>Counts down until lasers have warmed up.</summary>
public sealed class NsUpdateLaserTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcWarmupLaser>().Without<ClearEntity>().Without<Pause>();

    /// <summary>
    /// The time isn't stopped at 0 and goes on below it while the entity matches, so test for 0 or
    /// less.
    /// </summary>
    protected override void Update(Entity entity, float deltaTime) => entity.Get<NcWarmupLaser>().RemainingTime -= deltaTime;
}

public sealed class NsLaserEffectSystem : HookSystem<LaserEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<NcLaser>().Without<Pause>();
}

/// <summary>Keeps the two ends of a laser beam at the muzzle and at the target.</summary>
public sealed class NsUpdateLaserPointsSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcLaser>().With<TargetEntity>().With<WeaponShootTransform>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Without a target position, the beam keeps the points it had.
        if (entity.TryGetTargetPosition(out var target))
            entity.Get<NcLaser>().Laser.SetPoints(entity.Get<WeaponShootTransform>().ShootTransform.Position, target);
    }
}
