using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>A list that was borrowed for the entity, and goes back to the pool when it ends.</summary>
public struct ClearFastList : IComponent { public FastList<Entity> List; }

public sealed class ClearFastListSystem(FastListEntityPool lists) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ClearFastList>().With<ClearEntity>().Without<WaitFrame>().Without<Delay>();

    protected override void Update(Entity entity, float deltaTime)
    {
        lists.Release(entity.Get<ClearFastList>().List);
        entity.Remove<ClearFastList>();
    }
}
