using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public enum ELogicType
{
    Or = 0,
    And = 1,
}

public sealed class TruePredictor : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => true;
}

/// <summary>Two conditions. The right one is asked only when the left one leaves the answer open.</summary>
public sealed class Comparator : IPredictorEntity
{
    public required IPredictorEntity LeftLeaf { get; init; }
    public required ELogicType LogicType { get; init; }
    public required IPredictorEntity RightLeaf { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var left = LeftLeaf.Apply(entity, otherEntity);
        return left == (LogicType == ELogicType.Or) ? left : RightLeaf.Apply(entity, otherEntity);
    }
}

/// <summary>All conditions, or any of them, asked in order until the answer is clear.</summary>
public sealed class PredictorList : IPredictorEntity
{
    public ELogicType Type { get; init; } = ELogicType.And;
    public required IPredictorEntity[] PredictorEntities { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var decisive = Type == ELogicType.Or;
        foreach (var predictor in PredictorEntities)
            if (predictor.Apply(entity, otherEntity) == decisive) return decisive;
        return !decisive;
    }
}

/// <summary>None of the conditions.</summary>
public sealed class PredictorNorList : IPredictorEntity
{
    public required IPredictorEntity[] PredictorEntities { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var predictor in PredictorEntities)
            if (predictor.Apply(entity, otherEntity)) return false;
        return true;
    }
}

/// <summary>Not all of the conditions.</summary>
public sealed class PredictorNotList : IPredictorEntity
{
    public required IPredictorEntity[] PredictorEntities { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var predictor in PredictorEntities)
            if (!predictor.Apply(entity, otherEntity)) return true;
        return false;
    }
}

public sealed class IfPredictor : IPredictorEntity
{
    public required IPredictorEntity Condition { get; init; }
    public required IPredictorEntity WhenTrue { get; init; }
    public required IPredictorEntity WhenFalse { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        (Condition.Apply(entity, otherEntity) ? WhenTrue : WhenFalse).Apply(entity, otherEntity);
}

public sealed class InvertPredictorEntity : IPredictorEntity
{
    public required IPredictorEntity PredictorEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) => !PredictorEntity.Apply(entity, otherEntity);
}
