using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

public sealed class ReturnToPoolAfterTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ReturnToPoolAfterTime>().With<PoolData>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var timer = ref entity.Get<ReturnToPoolAfterTime>();
        timer.TimeLeft -= deltaTime;
        if (timer.TimeLeft >= 0) return;

        entity.ReturnToPool();
        if (timer.ClearEntity)
        {
            entity.Dispose();
            return;
        }
        // Otherwise this entity would return the scene object once more, although something else uses it by then.
        entity.Remove<ReturnToPoolAfterTime>();
        entity.Remove<PoolData>();
    }
}
