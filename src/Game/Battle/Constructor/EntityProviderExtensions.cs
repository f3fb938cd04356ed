using System.Diagnostics.CodeAnalysis;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Reads the entity providers of steps and sources. A provider that is null, or that finds no entity, stands for the current entity: the one
/// that the step works on.
/// </summary>
public static class EntityProviderExtensions
{
    /// <summary>The entity that the provider finds, even if it has ended. If there is none, it is <paramref name="entity"/>.</summary>
    public static Entity GetEntityOr(this IEntityProvider? provider, Entity entity) => provider?.GetEntity(entity) ?? entity;

    /// <summary>The living entity that the provider finds. If there is none, or it has ended, it is <paramref name="entity"/>.</summary>
    [return: NotNullIfNotNull(nameof(entity))]
    public static Entity? GetValidEntity(this IEntityProvider? provider, Entity? entity) =>
        provider?.GetEntity(entity!) is { } provided && provided.IsValid() ? provided : entity;

    /// <summary>The entity itself, or null if it has ended.</summary>
    public static Entity? IfValid(this Entity? entity) => entity.IsValid() ? entity : null;

    /// <summary>
    /// Copies a component of the entity that <see cref="GetValidEntity"/> finds. False if that entity has ended or lacks the component.
    /// </summary>
    public static bool TryGetComponent<T>(this IEntityProvider? provider, Entity? entity, out T component) where T : struct, IComponent
    {
        var owner = provider.GetValidEntity(entity);
        var found = owner.IsValid() && owner.Has<T>();
        component = found ? owner!.Get<T>() : default;
        return found;
    }
}
