using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.View;

// Whoever wants to see an animation leaves a request on the entity; what the entity shows decides who answers.

public sealed class UnitAnimationSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SetAnimationTrigger>().With<UnitAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Get<UnitAnimatorLink>().Animator.SetTrigger(entity.Get<SetAnimationTrigger>().Trigger);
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
        entity.Get<TowerAnimatorLink>().Animator.SetTrigger(entity.Get<SetAnimationTrigger>().Trigger);
        entity.Remove<SetAnimationTrigger>();
    }
}
