using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Compares a value of the current entity with a value of the condition's second entity.</summary>
public sealed class FloatComparatorPredictor : IPredictorEntity
{
    public required IFloatValueProvider FirstValueProvider { get; init; }
    public required ECompareType CompareType { get; init; }
    public required IFloatValueProvider SecondValueProvider { get; init; }

    /// <summary>Whether both values are asked of the current entity if there is no living second one.</summary>
    public bool AutoFillOtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var first = FirstValueProvider.GetValue(entity);
        var second = SecondValueProvider.GetValue(AutoFillOtherEntity ? otherEntity.IfValid() ?? entity : otherEntity!);
        return CompareType switch
        {
            ECompareType.Equal => first.IsNear(second),
            ECompareType.NotEqual => !first.IsNear(second),
            _ => CompareType.Compare(first, second),
        };
    }
}

/// <summary>
/// Compares a whole number of the current entity with one of the condition's second entity. If that has ended, both are asked of the current
/// one.
/// </summary>
public sealed class IntComparatorPredictor : IPredictorEntity
{
    public required IIntValueProvider FirstValueProvider { get; init; }
    public required ECompareType CompareType { get; init; }
    public required IIntValueProvider SecondValueProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        CompareType.Compare(FirstValueProvider.GetValue(entity), SecondValueProvider.GetValue(otherEntity.IfValid() ?? entity));
}

/// <summary>Whether the condition's second entity, such as a selector's candidate, is another one than the current entity.</summary>
public sealed class NotSelf : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity != otherEntity;
}

/// <summary>Whether the condition's second entity, such as a selector's candidate, is the current entity.</summary>
public sealed class EqualsTwoEntities : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity is not null && entity == otherEntity;
}
