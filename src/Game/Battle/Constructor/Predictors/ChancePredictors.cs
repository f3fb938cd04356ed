using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Holds by chance: 0 is never, 1 is always.</summary>
public sealed class RandomPredictor : IPredictorEntity
{
    private Random _random = null!;

    public required IFloatValueProvider FloatValueProvider { get; init; }
    /// <summary>Whether the chance is asked of the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool AsOtherEntity { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity) =>
        _random.NextSingle() < FloatValueProvider.GetValue(AsOtherEntity ? otherEntity! : entity);
}

/// <summary>Holds by a chance that becomes smaller each time something has happened, such as a stun of the same unit.</summary>
public sealed class ProcDiminishingChancePredictor : IPredictorEntity
{
    private Random _random = null!;

    /// <summary>The factor on the chance for each time, from 0 to 1.</summary>
    public required IFloatValueProvider PowBaseProvider { get; init; }
    /// <summary>The chance at the first time, from 0 to 1.</summary>
    public required IFloatValueProvider ChanceFloatProvider { get; init; }
    /// <summary>How often it has happened already.</summary>
    public required IIntValueProvider CountIntProvider { get; init; }

    public void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var left = MathF.Pow(PowBaseProvider.GetValue(entity), CountIntProvider.GetValue(entity));
        return _random.NextSingle() < ChanceFloatProvider.GetValue(entity) * left;
    }
}
