using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>A value of the performed entity against one of the other.</summary>
public sealed class FloatComparatorPredictor : IPredictorEntity
{
    public required IFloatValueProvider FirstValueProvider { get; init; }
    public required ECompareType CompareType { get; init; }
    public required IFloatValueProvider SecondValueProvider { get; init; }

    /// <summary>Without a living second entity both values are the performed one's.</summary>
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

/// <summary>The same for whole numbers. Without a living second entity both values are the performed one's.</summary>
public sealed class IntComparatorPredictor : IPredictorEntity
{
    public required IIntValueProvider FirstValueProvider { get; init; }
    public required ECompareType CompareType { get; init; }
    public required IIntValueProvider SecondValueProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        CompareType.Compare(FirstValueProvider.GetValue(entity), SecondValueProvider.GetValue(otherEntity.IfValid() ?? entity));
}

public sealed class NotSelf : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity != otherEntity;
}

public sealed class EqualsTwoEntities : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity is not null && entity == otherEntity;
}
