using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Swaps the values of a component between two entities, which must both have it. If both are the same entity, the children are skipped.
/// </summary>
public sealed class SwapComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    /// <summary>The first entity. If null, or if none is found, it is the current one.</summary>
    public IEntityProvider? FirstEntityProvider { get; init; }
    /// <summary>The second entity. If null, or if none is found, it is the current one.</summary>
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
