using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Operations;

/// <summary>
/// Exchanges a component between two entities; a missing one is replaced by the performed entity. The children run, on
/// the performed entity, only when it was really two.
/// </summary>
public sealed class SwapComponentANodeConfig<T> : NodeConfig where T : struct, IComponent
{
    public IEntityProvider? FirstEntityProvider { get; init; }
    public IEntityProvider? SecondEntityProvider { get; init; }

    protected override Node BuildSelf(IBuildContext context)
    {
        ComponentRegistry.Demand(typeof(T), ComponentOps.Swap);
        return new SwapComponentANode<T>(FirstEntityProvider, SecondEntityProvider);
    }
}

public sealed class SwapComponentANode<T>(IEntityProvider? firstEntityProvider, IEntityProvider? secondEntityProvider) : ActionNode
    where T : struct, IComponent
{
    protected override Entity? Next(Entity entity)
    {
        var first = firstEntityProvider.GetEntityOr(entity);
        var second = secondEntityProvider.GetEntityOr(entity);
        if (first == second) return null;

        ref var ofFirst = ref first.Get<T>();
        ref var ofSecond = ref second.Get<T>();
        (ofFirst, ofSecond) = (ofSecond, ofFirst);
        return entity;
    }
}
