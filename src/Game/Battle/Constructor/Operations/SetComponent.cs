using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Puts a component on an entity, over one that may be there. The children go on with the performed entity.</summary>
public sealed class SetComponentANodeConfig<T>(IComponentConfig component) : NodeConfig where T : struct, IComponent
{
    public SetComponentANodeConfig(T component) : this(new ComponentConfig(component))
    {
    }

    /// <summary>Who gets the component, if not the performed entity.</summary>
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
