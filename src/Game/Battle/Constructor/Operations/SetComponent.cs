using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Gives an entity a component, or replaces the one that it has. The children run on the current entity.</summary>
public sealed class SetComponentANodeConfig<T>(IComponentConfig component) : NodeConfig where T : struct, IComponent
{
    public SetComponentANodeConfig(T component) : this(new ComponentConfig(component))
    {
    }

    /// <summary>The entity that gets the component. If null, it is the current one.</summary>
    public IEntityProvider? ToEntityProvider { get; init; }

    protected override Node BuildSelf(IBuildContext context)
    {
        ComponentRegistry.Demand(typeof(T), component is BaseEffectConfig
            ? ComponentOps.Set | ComponentOps.SetByConfig
            : ComponentOps.Set);
        return new Setter((T)component.Build(context), ToEntityProvider);
    }

    private sealed class Setter(T component, IEntityProvider? entityProvider) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            var receiver = entityProvider.GetValidEntity(entity) ?? throw new InvalidOperationException($"Nobody is there to get {typeof(T).Name}.");
            receiver.Set(component);
            return entity;
        }
    }
}
