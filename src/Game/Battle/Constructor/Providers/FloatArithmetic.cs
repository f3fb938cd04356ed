using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The result of a calculation with two values.</summary>
public sealed class ModifierFloatProvider : IFloatValueProvider
{
    /// <summary>The left value. It isn't asked for with <see cref="EModifierType.Override"/>.</summary>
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

/// <summary>A value that becomes smaller each time something has happened, such as a stun of the same unit.</summary>
public sealed class DiminishedFloatProvider : IFloatValueProvider
{
    /// <summary>The value at the first time.</summary>
    public required IFloatValueProvider ValueProvider { get; init; }
    /// <summary>The factor on the value for each time, from 0 to 1.</summary>
    public required float Share { get; init; }
    /// <summary>How often it has happened already.</summary>
    public required IIntValueProvider CountProvider { get; init; }

    public float GetValue(Entity entity) => ValueProvider.GetValue(entity) * MathF.Pow(Share, CountProvider.GetValue(entity));
}

/// <summary>A value that is raised by a fixed number, multiplied with it, or replaced by it.</summary>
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

/// <summary>The product of a whole number and another value.</summary>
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

    /// <summary>Whether the share is given in percent, from 0 to 100. If false, it runs from 0 to 1.</summary>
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
        // Math.Clamp would throw an exception if the minimum is above the maximum.
        return input < min ? min : input > max ? max : input;
    }
}

/// <summary>A value for each full group of a certain size, such as 0.1 for every 5 tiers.</summary>
public sealed class SumOverTowerTierFloatProvider : IFloatValueProvider
{
    /// <summary>What is counted in all.</summary>
    public required IIntValueProvider CountProvider { get; init; }
    /// <summary>The size of a group. If it is 0, so is the result.</summary>
    public required IIntValueProvider ForEachPackCount { get; init; }
    /// <summary>The value for each group.</summary>
    public required IFloatValueProvider Coefficient { get; init; }

    public float GetValue(Entity entity)
    {
        var count = CountProvider.GetValue(entity);
        var pack = ForEachPackCount.GetValue(entity);
        var coefficient = Coefficient.GetValue(entity);
        return pack == 0 ? 0 : coefficient * (count / pack);
    }
}
