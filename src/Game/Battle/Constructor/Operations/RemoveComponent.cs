using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Operations;

/// <summary>Takes a component off an entity. The children run, on the performed entity, only when it was there.</summary>
public sealed class RemoveComponentANodeConfig<T> : NodeConfig where T : struct, IComponent
{
    /// <summary>Who loses the component, if not the performed entity.</summary>
    public IEntityProvider? ToEntityProvider { get; init; }

    protected override Node BuildSelf(IBuildContext context)
    {
        ComponentRegistry.Demand(typeof(T), ComponentOps.Remove);
        return new RemoveComponentANode<T>(ToEntityProvider);
    }
}

public sealed class RemoveComponentANode<T>(IEntityProvider? entityProvider) : ActionNode where T : struct, IComponent
{
    protected override Entity? SelfPerform(Entity? entity)
    {
        var owner = entityProvider.GetValidEntity(entity) ?? throw new InvalidOperationException($"Nobody is there to lose {typeof(T).Name}.");
        return owner.Remove<T>() ? entity : null;
    }
}
