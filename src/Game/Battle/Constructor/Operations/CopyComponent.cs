using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Gives the performed entity a copy of another's component. Lists, sets and trees in it are shared from then on.
/// </summary>
public sealed class CopyComponentANodeConfig<T> : ActionNodeConfig where T : struct, IComponent
{
    /// <summary>
    /// Whom to copy from. One that lacks the component gives an empty one. Without a provider it is the performed
    /// entity's <see cref="SourceEntity"/>, which must have the component.
    /// </summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override void OnBuild(IBuildContext context) => ComponentRegistry.Demand(typeof(T), ComponentOps.Copy);

    protected override void Act(Entity entity) => entity.Set(EntityProvider is null ? entity.Get<SourceEntity>().Source.Get<T>() : Provided(entity));

    private T Provided(Entity entity) => EntityProvider.TryGetComponent<T>(entity, out var component) ? component : default;
}
