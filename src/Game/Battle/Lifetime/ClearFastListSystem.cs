using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Lifetime;

/// <summary>A list that belongs to the entity. It is returned to the <see cref="FastListEntityPool"/> when the entity is cleared.</summary>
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
