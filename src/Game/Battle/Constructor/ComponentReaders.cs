using System.Numerics;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Base classes for the many sources that only read one component: each of those is a single line.

/// <summary>A number that is read from a component of the entity, which must have it.</summary>
public abstract class FloatReader<T>(Func<T, float> read) : IFloatValueProvider where T : struct, IComponent
{
    public float GetValue(Entity entity) => read(entity.Get<T>());
}

/// <summary>A whole number that is read from a component of the entity, which must have it.</summary>
/// <param name="nobody">The value if the entity is null.</param>
public abstract class IntReader<T>(Func<T, int> read, int nobody = 0) : IIntValueProvider where T : struct, IComponent
{
    public int GetValue(Entity entity) => entity is null ? nobody : read(entity.Get<T>());
}

/// <summary>A whole number that is read from a component of the entity. It is 0 if the entity lacks the component or has ended.</summary>
public abstract class OptionalIntReader<T>(Func<T, int> read) : IIntValueProvider where T : struct, IComponent
{
    public int GetValue(Entity entity) => entity.IsValid() && entity.Has<T>() ? read(entity.Get<T>()) : 0;
}

/// <summary>A vector that is read from a component of the entity, which must have it.</summary>
public abstract class VectorReader<T>(Func<T, Vector3> read) : IVector3Provider where T : struct, IComponent
{
    public Vector3 GetValue(Entity entity) => read(entity.Get<T>());
}

/// <summary>Another entity that a component of the current one refers to. The current one must have the component.</summary>
public abstract class EntityReader<T>(Func<T, Entity?> read) : IEntityProvider where T : struct, IComponent
{
    public Entity? GetEntity(Entity entity) => read(entity.Get<T>());
}

/// <summary>Whether the entity has the component and, where there is a test, whether the component passes it.</summary>
public abstract class ComponentPredictor<T>(Predicate<T>? test = null) : IPredictorEntity where T : struct, IComponent
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsValid() && entity.Has<T>() && (test is null || test(entity.Get<T>()));
}
