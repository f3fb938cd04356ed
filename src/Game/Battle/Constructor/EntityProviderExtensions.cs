using System.Diagnostics.CodeAnalysis;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>How an optional entity provider sends work to another entity: with no answer, the performed entity does it.</summary>
public static class EntityProviderExtensions
{
    /// <summary>The provider's entity, even a dead one, or the performed entity when there is none.</summary>
    public static Entity GetEntityOr(this IEntityProvider? provider, Entity entity) => provider?.GetEntity(entity) ?? entity;

    /// <summary>The provider's entity when it is alive, else the performed entity.</summary>
    [return: NotNullIfNotNull(nameof(entity))]
    public static Entity? GetValidEntity(this IEntityProvider? provider, Entity? entity) =>
        provider?.GetEntity(entity!) is { } provided && provided.IsValid() ? provided : entity;

    public static Entity? IfValid(this Entity? entity) => entity.IsValid() ? entity : null;

    /// <summary>A copy of the component of <see cref="GetValidEntity"/>.</summary>
    public static bool TryGetComponent<T>(this IEntityProvider? provider, Entity? entity, out T component) where T : struct, IComponent
    {
        var owner = provider.GetValidEntity(entity);
        var found = owner.IsValid() && owner.Has<T>();
        component = found ? owner!.Get<T>() : default;
        return found;
    }
}
