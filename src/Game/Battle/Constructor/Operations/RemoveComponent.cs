using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Removes a component from an entity. The children run, on the current entity, only if the component was there.</summary>
public sealed class RemoveComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    /// <summary>The entity that loses the component. If null, it is the current one.</summary>
    public IEntityProvider? ToEntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Remove);

    protected override Entity? SelfPerform(Entity? entity)
    {
        var owner = ToEntityProvider.GetValidEntity(entity) ?? throw new InvalidOperationException($"Nobody is there to lose {typeof(T).Name}.");
        return owner.Remove<T>() ? entity : null;
    }
}
