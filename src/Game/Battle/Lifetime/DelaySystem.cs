/*
 * Counts each Delay down by the frame time and removes it at zero, after which filters that
 * exclude Delay can match.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

public sealed class DelaySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var delay = ref entity.Get<Delay>();
        delay.DelayTime -= deltaTime;
        if (delay.DelayTime <= 0) entity.Remove<Delay>();
    }
}
