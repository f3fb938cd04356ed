using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>Ends the children of entities that are gone. What a child shows without the pool belongs to its parent's scene object.</summary>
public sealed class ClearEntityWithParentSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<EntityChild>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<EntityChild>().Parent.IsValid()) return;
        if (entity.Has<ClearEntityEffect>()) entity.Get<ClearEntityEffect>().Node.Perform(entity);
        // The tree may have ended it already.
        if (entity.Has<PoolData>()) entity.ReturnToPool();
        entity.Dispose();
    }
}
