using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>
/// Disposes of entities whose parent is gone, and returns their scene objects to the pool. Objects outside the pool are destroyed with the parent's.
/// </summary>
public sealed class ClearEntityWithParentSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<EntityChild>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<EntityChild>().Parent.IsValid()) return;
        if (entity.Has<ClearEntityEffect>()) entity.Get<ClearEntityEffect>().Node.Perform(entity);
        // The tree may have disposed of the entity already.
        if (entity.Has<PoolData>()) entity.ReturnToPool();
        entity.Dispose();
    }
}
