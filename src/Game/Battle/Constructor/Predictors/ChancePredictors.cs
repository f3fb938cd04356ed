using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Holds by chance: 0 is never, 1 always.</summary>
public sealed class RandomPredictor : IPredictorEntity
{
    private Random _random = null!;

    public required IFloatValueProvider FloatValueProvider { get; init; }
    public bool AsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity) =>
        _random.NextSingle() < FloatValueProvider.GetValue(AsOtherEntity ? otherEntity! : entity);
}

/// <summary>A chance that shrinks with each time it has come true.</summary>
public sealed class ProcDiminishingChancePredictor : IPredictorEntity
{
    private Random _random = null!;

    /// <summary>The share of the chance that each time leaves.</summary>
    public required IFloatValueProvider PowBaseProvider { get; init; }
    public required IFloatValueProvider ChanceFloatProvider { get; init; }
    public required IIntValueProvider CountIntProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var left = MathF.Pow(PowBaseProvider.GetValue(entity), CountIntProvider.GetValue(entity));
        return _random.NextSingle() < ChanceFloatProvider.GetValue(entity) * left;
    }
}
