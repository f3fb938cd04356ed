using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Weapons;

// An ability with a tree attacks when its timer has run out. The tree does the rest and sets PerformedAbilityFlag, which starts the timer anew.

/// <summary>Counts down to the next attack of abilities with trees. Buffs don't change the time between attacks, but how fast it passes.</summary>
public sealed class NsUpdateAttackTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<AttackTimer>().With<AttackTimeModificator>().Without<FrozenTowerState>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.Get<AttackTimer>().Timer -= PropsModificator.GetDecreaseDeltaTime(deltaTime, entity.Get<AttackTimeModificator>());
}

/// <summary>Counts how long a weapon has been raised for the next shot.</summary>
public sealed class NsUpdateShotAnimationCacheSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PrepareShotAnimationCache>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<PrepareShotAnimationCache>().Time += deltaTime;
}

public sealed class NsPerformAbilitySystem : HookSystem<PerformAbilityEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        base.Match(filter).With<AttackTimer>().Without<PerformedAbilityFlag>().Without<Pause>().Without<FrozenTowerState>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<AttackTimer>().Timer <= 0) base.Update(entity, deltaTime);
    }
}

public sealed class IncrementAutoAttackCountSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AutoAttackCounter>().With<PerformedAbilityFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.Get<PerformedAbilityFlag>().WaitFrame) entity.Get<AutoAttackCounter>().Count++;
    }
}

/// <summary>Starts the time to the next attack anew when an ability has attacked.</summary>
public sealed class NsResetAttackTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<AttackTimer>().With<AttackInterval>().With<PerformedAbilityFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var performed = ref entity.Get<PerformedAbilityFlag>();
        if (performed.WaitFrame)
        {
            performed.WaitFrame = false;
            return;
        }
        // The time in which the weapon was raised belongs to the next attack already.
        var raised = entity.Has<PrepareShotAnimationCache>() ? entity.Get<PrepareShotAnimationCache>().Time : 0;
        entity.Get<AttackTimer>().Timer = entity.Get<AttackInterval>().Interval - raised;
        entity.Remove<PrepareShotAnimationCache>();
        entity.Remove<PerformedAbilityFlag>();
    }
}

public sealed class NsModificationAttackTimeEffectSystem : HookSystem<ModificationAttackTimeEffect>;
