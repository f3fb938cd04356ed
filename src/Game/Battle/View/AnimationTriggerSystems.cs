/*
 * Hands requested triggers to the animators of units, effects and towers. Each system matches
 * entities that have both a request and its own kind of animator link, passes the trigger's name
 * on and removes the request. A request on an entity without such a link stays where it is.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.View;

// Animations are requested with a SetAnimationTrigger on the entity. The one of these systems that knows the entity's animator passes it on.

public sealed class UnitAnimationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SetAnimationTrigger>().With<UnitAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Get<UnitAnimatorLink>().Animator.SetTrigger(entity.Get<SetAnimationTrigger>().Trigger);
        // Without this, the filter would match again and the trigger would be set on every update.
        entity.Remove<SetAnimationTrigger>();
    }
}

public sealed class VfxAnimationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SetAnimationTrigger>().With<VfxAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Get<VfxAnimatorLink>().VfxAnimator.SetTrigger(entity.Get<SetAnimationTrigger>().Trigger);
        entity.Remove<SetAnimationTrigger>();
    }
}

public sealed class TowerAnimationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SetAnimationTrigger>().With<TowerAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The name has to be one that the tower's animator knows, such as "Downgrade" or "Die".
        entity.Get<TowerAnimatorLink>().Animator.SetTrigger(entity.Get<SetAnimationTrigger>().Trigger);
        entity.Remove<SetAnimationTrigger>();
    }
}
