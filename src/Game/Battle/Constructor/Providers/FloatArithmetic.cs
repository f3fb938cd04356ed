using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class ModifierFloatProvider : IFloatValueProvider
{
    /// <summary>Not asked for when it is overridden.</summary>
    public required IFloatValueProvider InputProvider { get; init; }
    public required EModifierType Type { get; init; }
    public required IFloatValueProvider OperationValueProvider { get; init; }

    public float GetValue(Entity entity) => Type switch
    {
        EModifierType.Override => OperationValueProvider.GetValue(entity),
        EModifierType.Add => InputProvider.GetValue(entity) + OperationValueProvider.GetValue(entity),
        EModifierType.Multiply => InputProvider.GetValue(entity) * OperationValueProvider.GetValue(entity),
        EModifierType.Divide => InputProvider.GetValue(entity) / OperationValueProvider.GetValue(entity),
        EModifierType.Modulo => InputProvider.GetValue(entity) % OperationValueProvider.GetValue(entity),
        EModifierType.Subtract => InputProvider.GetValue(entity) - OperationValueProvider.GetValue(entity),
        _ => 0,
    };
}

/// <summary>What is left of a value after so many steps, each of which leaves the same share.</summary>
public sealed class DiminishedFloatProvider : IFloatValueProvider
{
    public required IFloatValueProvider ValueProvider { get; init; }
    public required float Share { get; init; }
    public required IIntValueProvider CountProvider { get; init; }

    public float GetValue(Entity entity) => ValueProvider.GetValue(entity) * MathF.Pow(Share, CountProvider.GetValue(entity));
}

public sealed class ChangeFloatProvider : IFloatValueProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }
    public required EAttributeModifier AttributeModifier { get; init; }
    public required float Value { get; init; }

    public float GetValue(Entity entity)
    {
        var input = FloatValueProvider.GetValue(entity);
        return AttributeModifier switch
        {
            EAttributeModifier.Add => input + Value,
            EAttributeModifier.Multiply => input * Value,
            _ => Value,
        };
    }
}

public sealed class MultiplyConverterFloatProvider : IFloatValueProvider
{
    public required IIntValueProvider MultiplierIntValueProvider { get; init; }
    public required IFloatValueProvider MultiplierFloatValueProvider { get; init; }

    public float GetValue(Entity entity) => MultiplierFloatValueProvider.GetValue(entity) * MultiplierIntValueProvider.GetValue(entity);
}

public sealed class PercentOfValueProvider : IFloatValueProvider
{
    public required IFloatValueProvider PercentProvider { get; init; }
    public required IFloatValueProvider ValueProvider { get; init; }

    /// <summary>The percent run from 0 to 100, not to 1.</summary>
    public bool IsPercentNotNormalized { get; init; }

    public float GetValue(Entity entity)
    {
        var percent = PercentProvider.GetValue(entity);
        return (IsPercentNotNormalized ? percent / 100 : percent) * ValueProvider.GetValue(entity);
    }
}

public sealed class ClampFloatProvider : IFloatValueProvider
{
    public required IFloatValueProvider InputProvider { get; init; }
    public required IFloatValueProvider MinValueProvider { get; init; }
    public required IFloatValueProvider MaxValueProvider { get; init; }

    public float GetValue(Entity entity)
    {
        var input = InputProvider.GetValue(entity);
        var min = MinValueProvider.GetValue(entity);
        var max = MaxValueProvider.GetValue(entity);
        // Unlike the library's clamp it bears a minimum above the maximum.
        return input < min ? min : input > max ? max : input;
    }
}

/// <summary>So much for every full pack of towers.</summary>
public sealed class SumOverTowerTierFloatProvider : IFloatValueProvider
{
    public required IIntValueProvider CountProvider { get; init; }
    public required IIntValueProvider ForEachPackCount { get; init; }
    public required IFloatValueProvider Coefficient { get; init; }

    public float GetValue(Entity entity)
    {
        var count = CountProvider.GetValue(entity);
        var pack = ForEachPackCount.GetValue(entity);
        var coefficient = Coefficient.GetValue(entity);
        return pack == 0 ? 0 : coefficient * (count / pack);
    }
}
