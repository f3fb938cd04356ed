namespace Corvane.Meta.Offers.Predictors;

/// <summary>A question about the player, which decides if an offer is for him.</summary>
public interface IPredictor
{
    bool Apply(PredictorData data);
}

public enum ELogicType
{
    Or = 0,
    And = 1,
}

/// <summary>Asked in their order, and only as far as needed.</summary>
public sealed record PredictorList(ELogicType Type, IReadOnlyList<IPredictor> Predictors) : IPredictor
{
    public bool Apply(PredictorData data) => Type == ELogicType.And
        ? Predictors.All(predictor => predictor.Apply(data))
        : Predictors.Any(predictor => predictor.Apply(data));
}

public sealed record NotPredictor(IPredictor Inner) : IPredictor
{
    public bool Apply(PredictorData data) => !Inner.Apply(data);
}
