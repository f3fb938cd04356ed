using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Takes a component off an entity. The children run, on the performed entity, only when it was there.</summary>
public sealed class RemoveComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    /// <summary>Who loses the component, if not the performed entity.</summary>
    public IEntityProvider? ToEntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Remove);

    protected override Entity? SelfPerform(Entity? entity)
    {
        var owner = ToEntityProvider.GetValidEntity(entity) ?? throw new InvalidOperationException($"Nobody is there to lose {typeof(T).Name}.");
        return owner.Remove<T>() ? entity : null;
    }
}
