using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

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

public sealed class ModifierIntProvider : IIntValueProvider
{
    /// <summary>Not asked for when it is overridden.</summary>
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
            // The smallest number has no counterpart, so that the processor can't divide it by -1.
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
        // Unlike the library's clamp it bears a minimum above the maximum.
        return input < min ? min : input > max ? max : input;
    }
}

/// <summary>Works its value out once a build, for whichever entity asks first, and keeps it.</summary>
public sealed class CachedIntValueProvider : IIntValueProvider
{
    private int? _cachedValue;

    public required IIntValueProvider IntValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _cachedValue = null;

    public int GetValue(Entity entity) => _cachedValue ??= IntValueProvider.GetValue(entity);
}

/// <summary>Drops what stands behind the point.</summary>
public sealed class FloatToIntProvider : IIntValueProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : (int)FloatValueProvider.GetValue(entity);
}

/// <summary>Halves go to the even neighbour.</summary>
public sealed class FloatToRoundIntProvider : IIntValueProvider
{
    public required IFloatValueProvider FloatValueProvider { get; init; }

    public int GetValue(Entity entity) => entity is null ? 0 : (int)Math.Round((double)FloatValueProvider.GetValue(entity));
}

public sealed class RandomIntValueProvider : IIntValueProvider
{
    private Random _random = null!;

    public required IIntValueProvider MinValueProvider { get; init; }

    /// <summary>Itself never drawn.</summary>
    public required IIntValueProvider MaxValueProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public int GetValue(Entity entity)
    {
        var min = MinValueProvider.GetValue(entity);
        return _random.Next(min, Math.Max(min, MaxValueProvider.GetValue(entity)));
    }
}

/// <summary>Writes the value down each time that it is asked for.</summary>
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
