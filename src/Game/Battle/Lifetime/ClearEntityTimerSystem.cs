using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Counts down the lifetime of entities, and marks them for clearing when it is over.</summary>
public sealed class ClearEntityTimerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearEntityTimer>().Without<Pause>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var timer = ref entity.Get<ClearEntityTimer>();
        if (timer.LastTimeAlive > 0)
        {
            timer.LastTimeAlive -= deltaTime;
            return;
        }
        if (timer.IsNeedWaitFrame) entity.Set<WaitFrame>();
        entity.Remove<ClearEntityTimer>();
        entity.Set<ClearEntity>();
    }
}
