using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Exchanges a component between two entities; a missing one is replaced by the performed entity. The children run, on
/// the performed entity, only when it was really two.
/// </summary>
public sealed class SwapComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    public IEntityProvider? FirstEntityProvider { get; init; }
    public IEntityProvider? SecondEntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Swap);

    protected override Entity? Next(Entity entity)
    {
        var first = FirstEntityProvider.GetEntityOr(entity);
        var second = SecondEntityProvider.GetEntityOr(entity);
        if (first == second) return null;

        ref var ofFirst = ref first.Get<T>();
        ref var ofSecond = ref second.Get<T>();
        (ofFirst, ofSecond) = (ofSecond, ofFirst);
        return entity;
    }
}
