using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Whether an entity is alive and has the component.</summary>
public sealed class HasComponent<T> : IPredictorEntity where T : struct, IComponent
{
    /// <summary>The entity that is asked. If null, or if none is found, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Has);

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var subject = AsOtherEntity ? otherEntity : entity;
        var chosen = EntityProvider?.GetEntity(subject!) ?? subject;
        return chosen.IsValid() && chosen.Has<T>();
    }
}
