using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Copies a component from another entity to the current one. Both then share the lists, sets and trees in it.</summary>
public sealed class CopyComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    /// <summary>
    /// The entity to copy from. If it lacks the component, the copy is empty. If the provider is null, it is the <see cref="SourceEntity"/>
    /// of the current entity, which must have the component.
    /// </summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Copy);

    protected override void Act(Entity entity) => entity.Set(EntityProvider is null ? entity.Get<SourceEntity>().Source.Get<T>() : Provided(entity));

    private T Provided(Entity entity) => EntityProvider.TryGetComponent<T>(entity, out var component) ? component : default;
}
