using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Ends what is marked for clearing, and what it shows with it.</summary>
public sealed class ClearEntitySystem : EntitySystem, ICleanupSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearEntity>().Without<WaitFrame>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Has<PoolData>()) entity.ReturnToPool();
        // An ability is seen as its tower, who gives it back.
        else if (entity.Has<TransformComponent>() && !entity.Has<TowerEntityLink>()) entity.Get<TransformComponent>().Transform.Object.Destroy();
        entity.Dispose();
    }
}
