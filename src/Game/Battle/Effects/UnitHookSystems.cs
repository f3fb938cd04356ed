/*
 * Decides when the hooks attached to a unit are performed. Each system narrows HookSystem to one
 * effect component, first by the components its Match demands or forbids and, where health
 * matters, by a check in Update that reaches the base only if it passes. A hook therefore depends
 * on what else the entity carries at that moment, so adding or removing such a component elsewhere
 * changes when it runs.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

public sealed class NsUnitPathMovementEffectSystem : HookSystem<UnitPathMovementEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<UnitPathMovementEffect>().With<PathMovement>().Without<UnitReachTarget>().Without<Pause>();
}

public sealed class NsUnitReachTargetSystem : HookSystem<UnitReachTargetEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UnitReachTargetEffect>().With<UnitReachTarget>();
}

/// <summary>
/// Performs a hook on units whose health has run out, even if they were marked for clearing in the same frame: the hook contains what
/// their death causes.
/// </summary>
public sealed class NsUnitKilledEffectSystem : HookSystem<UnitKilledEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<UnitKilledEffect>().With<HealthValue>().With<DeathAnnounced>().Without<NcPortalProcess>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The announcement of the death is not enough: health is read again here, so a unit that
        // is above 0 is skipped.
        if (entity.Get<HealthValue>().Value <= 0) base.Update(entity, deltaTime);
    }
}

public sealed class NsZeroHealthSystem : HookSystem<UnitZeroHealthEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        base.Match(filter).With<HealthValue>().With<DeathAnnounced>().Without<WaitFrame>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<HealthValue>().Value <= 0) base.Update(entity, deltaTime);
    }
}

public sealed class NsChangeHealthValueSystem : HookSystem<ChangedHealthEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ChangedHealthEffect>().With<HealthValue>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var effect = ref entity.Get<ChangedHealthEffect>();
        var health = entity.Get<HealthValue>().Value;
        if (health.IsNear(effect.LastHealthValue)) return;
        // Stored only on a noticeable change: from 100 to 80 the hook runs once and 80 is kept,
        // while tiny steps add up against the old value until they count.
        effect.LastHealthValue = health;
        base.Update(entity, deltaTime);
    }
}

public sealed class NsMutactusExplosionEffectSystem : HookSystem<MutactusExplosionCurseEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<MutactusExplosionCurseEffect>().With<Unit>().With<NcMutactus>().With<ClearEntity>().Without<WaitFrame>();
}
