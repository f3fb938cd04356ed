using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class DefaultFloatValueProvider : IFloatValueProvider
{
    public required float Value { get; init; }

    public float GetValue(Entity entity) => Value;
}

/// <summary>A share of one.</summary>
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

/// <summary>Asks another entity than the performed one.</summary>
public sealed class CompositeFloatProvider : IFloatValueProvider
{
    public IEntityProvider? EntityProvider { get; init; }
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public float GetValue(Entity entity) => FloatValueProvider.GetValue(EntityProvider.GetEntityOr(entity));
}

/// <summary>Works its value out once a build, for whichever entity asks first, and keeps it.</summary>
public sealed class CachedValueFloatProvider : IFloatValueProvider
{
    private float? _cachedValue;

    public required IFloatValueProvider FloatValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _cachedValue = null;

    public float GetValue(Entity entity) => _cachedValue ??= FloatValueProvider.GetValue(entity);
}

/// <summary>Both ends included.</summary>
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

    /// <summary>An empty one counts as 0.</summary>
    public IFloatValueProvider? TrueFloatValueProvider { get; init; }
    public IFloatValueProvider? FalseFloatValueProvider { get; init; }

    public float GetValue(Entity entity) =>
        (Predictor.Apply(entity, null) ? TrueFloatValueProvider : FalseFloatValueProvider)?.GetValue(entity) ?? 0;
}
