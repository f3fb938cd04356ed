using System.Numerics;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Most sources read one component of the entity, which must have it. These let each be one line.

public abstract class FloatReader<T>(Func<T, float> read) : IFloatValueProvider where T : struct, IComponent
{
    public float GetValue(Entity entity) => read(entity.Get<T>());
}

/// <param name="nobody">The value when there is no entity to ask.</param>
public abstract class IntReader<T>(Func<T, int> read, int nobody = 0) : IIntValueProvider where T : struct, IComponent
{
    public int GetValue(Entity entity) => entity is null ? nobody : read(entity.Get<T>());
}

/// <summary>For a component that the entity need not have: without it the value is 0.</summary>
public abstract class OptionalIntReader<T>(Func<T, int> read) : IIntValueProvider where T : struct, IComponent
{
    public int GetValue(Entity entity) => entity.IsValid() && entity.Has<T>() ? read(entity.Get<T>()) : 0;
}

public abstract class VectorReader<T>(Func<T, Vector3> read) : IVector3Provider where T : struct, IComponent
{
    public Vector3 GetValue(Entity entity) => read(entity.Get<T>());
}

public abstract class EntityReader<T>(Func<T, Entity?> read) : IEntityProvider where T : struct, IComponent
{
    public Entity? GetEntity(Entity entity) => read(entity.Get<T>());
}

/// <summary>Whether the entity has the component and, where there is a test, whether the component passes it.</summary>
public abstract class ComponentPredictor<T>(Predicate<T>? test = null) : IPredictorEntity where T : struct, IComponent
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.IsValid() && entity.Has<T>() && (test is null || test(entity.Get<T>()));
}
