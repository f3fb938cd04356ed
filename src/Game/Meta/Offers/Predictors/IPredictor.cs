namespace Corvane.Meta.Offers.Predictors;

/// <summary>A condition on the player in the filter of a season offer.</summary>
public interface IPredictor
{
    bool Apply(PredictorData data);
}

public enum ELogicType
{
    Or = 0,
    And = 1,
}

/// <summary>Combines conditions with "and" or "or". They are checked in order, and only until the result is certain.</summary>
public sealed record PredictorList(ELogicType Type, IReadOnlyList<IPredictor> Predictors) : IPredictor
{
    public bool Apply(PredictorData data) => Type == ELogicType.And
        ? Predictors.All(predictor => predictor.Apply(data))
        : Predictors.Any(predictor => predictor.Apply(data));
}

/// <summary>A condition that is met if another one isn't.</summary>
public sealed record NotPredictor(IPredictor Inner) : IPredictor
{
    public bool Apply(PredictorData data) => !Inner.Apply(data);
}
