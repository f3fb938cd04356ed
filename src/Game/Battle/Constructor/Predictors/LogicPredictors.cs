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

/// <summary>
/// Whether both conditions hold or, with <see cref="ELogicType.Or"/>, at least one. The right one is only asked if the left one doesn't
/// decide.
/// </summary>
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

/// <summary>
/// Whether all conditions hold or, with <see cref="ELogicType.Or"/>, at least one. They are asked in order until the result is clear.
/// </summary>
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

/// <summary>Whether none of the conditions holds.</summary>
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

/// <summary>Whether at least one of the conditions doesn't hold.</summary>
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
