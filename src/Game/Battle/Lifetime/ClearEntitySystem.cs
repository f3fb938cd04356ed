using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Disposes of entities that are marked for clearing, and of the scene objects that show them.</summary>
public sealed class ClearEntitySystem : EntitySystem, ICleanupSystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ClearEntity>().Without<WaitFrame>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Has<PoolData>()) entity.ReturnToPool();
        // The scene object of an ability is its tower's, which takes care of it.
        else if (entity.Has<TransformComponent>() && !entity.Has<TowerEntityLink>()) entity.Get<TransformComponent>().Transform.Object.Destroy();
        entity.Dispose();
    }
}
