using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A fixed whole number.</summary>
public sealed class DefaultIntValueProvider : IIntValueProvider
{
    public required int Value { get; init; }

    public int GetValue(Entity entity) => Value;
}

public sealed class AddIntValueProvider : IIntValueProvider
{
    public required IIntValueProvider IntValueProvider { get; init; }
    public required int AddValue { get; init; }

    public int GetValue(Entity entity) => IntValueProvider.GetValue(entity) + AddValue;
}

/// <summary>The result of a calculation with two whole numbers.</summary>
public sealed class ModifierIntProvider : IIntValueProvider
{
    /// <summary>The left value. It isn't asked for with <see cref="EModifierType.Override"/>.</summary>
    public required IIntValueProvider InputProvider { get; init; }
    public required EModifierType Type { get; init; }
    public required IIntValueProvider OperationValueProvider { get; init; }

    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var input = Type == EModifierType.Override ? 0 : InputProvider.GetValue(entity);
        var operand = OperationValueProvider.GetValue(entity);
        return Type switch
        {
            EModifierType.Override => operand,
            EModifierType.Add => input + operand,
            EModifierType.Multiply => input * operand,
            EModifierType.Subtract => input - operand,
            // The processor can't divide the smallest int by -1, because the result is too large for an int. So the sign is changed instead.
            EModifierType.Divide => operand switch { 0 => 0, -1 => -input, _ => input / operand },
            EModifierType.Modulo => operand switch { 0 => input, -1 => 0, _ => input % operand },
            _ => 0,
        };
    }
}

public sealed class ClampIntProvider : IIntValueProvider
{
    public required IIntValueProvider InputValueProvider { get; init; }
    public required IIntValueProvider MinValueProvider { get; init; }
    public required IIntValueProvider MaxValueProvider { get; init; }

    public int GetValue(Entity entity)
    {
        var input = InputValueProvider.GetValue(entity);
        var min = MinValueProvider.GetValue(entity);
        var max = MaxValueProvider.GetValue(entity);
        // Math.Clamp would throw an exception if the minimum is above the maximum.
        return input < min ? min : input > max ? max : input;
    }
}

/// <summary>A whole number that is worked out only once for each build, for the first entity that needs it. All others then get the same.</summary>
public sealed class CachedIntValueProvider : IIntValueProvider
{
    private int? _cachedValue;

    public required IIntValueProvider IntValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _cachedValue = null;

    public int GetValue(Entity entity) => _cachedValue ??= IntValueProvider.GetValue(entity);
}

/// <summary>A value without its decimals: 2.9 becomes 2, and -2.9 becomes -2.</summary>
public sealed class FloatToIntProvider : IIntValueProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : (int)FloatValueProvider.GetValue(entity);
}

/// <summary>A value, rounded to a whole number. Halves are rounded to the even one: 2.5 becomes 2, and 3.5 becomes 4.</summary>
public sealed class FloatToRoundIntProvider : IIntValueProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : (int)Math.Round((double)FloatValueProvider.GetValue(entity));
}

public sealed class RandomIntValueProvider : IIntValueProvider
{
    private Random _random = null!;

    /// <summary>The lowest number that can be drawn.</summary>
    public required IIntValueProvider MinValueProvider { get; init; }

    /// <summary>One more than the highest number that can be drawn.</summary>
    public required IIntValueProvider MaxValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public int GetValue(Entity entity)
    {
        var min = MinValueProvider.GetValue(entity);
        return _random.Next(min, Math.Max(min, MaxValueProvider.GetValue(entity)));
    }
}

/// <summary>Writes the value to the log each time a tree asks for it.</summary>
public sealed class DebugIntProviderDecorator : IIntValueProvider
{
    private TreeLog _log = null!;

    public required IIntValueProvider IntValueProvider { get; init; }
    public string Prefix { get; init; } = "";

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public int GetValue(Entity entity)
    {
        var value = IntValueProvider.GetValue(entity);
        _log.Trace($"{Prefix}{value}");
        return value;
    }
}
