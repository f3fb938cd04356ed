using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A fixed number.</summary>
public sealed class DefaultFloatValueProvider : IFloatValueProvider
{
    public required float Value { get; init; }

    public float GetValue(Entity entity) => Value;
}

/// <summary>A fixed share, from 0 to 1.</summary>
public sealed class NormalizedFloatValueProvider : IFloatValueProvider
{
    public required float Value { get; init; }

    public float GetValue(Entity entity) => Value;
}

public sealed class IntToFloatProvider : IFloatValueProvider
{
    public required IIntValueProvider IntValueProvider { get; init; }

    public float GetValue(Entity entity) => entity is null ? 0 : IntValueProvider.GetValue(entity);
}

public sealed class InvertSignFloatProvider : IFloatValueProvider
{
    public required IFloatValueProvider InputProvider { get; init; }

    public float GetValue(Entity entity) => -InputProvider.GetValue(entity);
}

/// <summary>Asks another entity for the value, instead of the current one.</summary>
public sealed class CompositeFloatProvider : IFloatValueProvider
{
    /// <summary>The entity that is asked. If null, or if none is found, it is the current one.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public float GetValue(Entity entity) => FloatValueProvider.GetValue(EntityProvider.GetEntityOr(entity));
}

/// <summary>A value that is worked out only once for each build, for the first entity that needs it. All others then get the same.</summary>
public sealed class CachedValueFloatProvider : IFloatValueProvider
{
    private float? _cachedValue;

    public required IFloatValueProvider FloatValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _cachedValue = null;

    public float GetValue(Entity entity) => _cachedValue ??= FloatValueProvider.GetValue(entity);
}

/// <summary>A random number between two values.</summary>
public sealed class RandomFloatProvider : IFloatValueProvider
{
    private Random _random = null!;

    public required IFloatValueProvider MinProvider { get; init; }
    public required IFloatValueProvider MaxProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public float GetValue(Entity entity)
    {
        var min = MinProvider.GetValue(entity);
        return float.Lerp(min, MaxProvider.GetValue(entity), _random.NextSingle());
    }
}

public sealed class IfFloatProvider : IFloatValueProvider
{
    public required IPredictorEntity Predictor { get; init; }

    /// <summary>The value if the condition holds. Null means 0.</summary>
    public IFloatValueProvider? TrueFloatValueProvider { get; init; }
    /// <summary>The value if the condition doesn't hold. Null means 0.</summary>
    public IFloatValueProvider? FalseFloatValueProvider { get; init; }

    public float GetValue(Entity entity) =>
        (Predictor.Apply(entity, null) ? TrueFloatValueProvider : FalseFloatValueProvider)?.GetValue(entity) ?? 0;
}
