using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The number of entities that pass the filter and the condition. Each candidate is the condition's second entity.</summary>
public sealed class CountEntityProvider : IIntValueProvider
{
    private Filter _filter = null!;

    public required FilterNodeSettings FilterNodeSettings { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public void OnBuild(IBuildContext context) => _filter = FilterNodeSettings.GetFilter(context.World);

    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var count = 0;
        foreach (var candidate in _filter)
            if (PredictorEntity.Apply(entity, candidate)) count++;
        return count;
    }
}

/// <summary>The number of selected entities that pass the condition. Each candidate is the condition's second entity.</summary>
public sealed class CountManyEntityProvider : IIntValueProvider
{
    public required IManySelector ManySelector { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    public int GetValue(Entity entity)
    {
        var count = 0;
        foreach (var selected in ManySelector.Select(entity))
            if (PredictorEntity.Apply(entity, selected)) count++;
        return count;
    }
}

public sealed class SumManyIntValueProvider : IIntValueProvider
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>The value, asked of each selected entity.</summary>
    public required IIntValueProvider ForEachValueProvider { get; init; }

    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var sum = 0;
        foreach (var selected in ManySelector.Select(entity)) sum += ForEachValueProvider.GetValue(selected);
        return sum;
    }
}

public sealed class SumTowerTierProvider : IIntValueProvider
{
    public required IManySelector SourceEntities { get; init; }

    public int GetValue(Entity entity)
    {
        if (entity is null) return 0;
        var sum = 0;
        foreach (var tower in SourceEntities.Select(entity)) sum += tower.Get<TowerTier>().Tier;
        return sum;
    }
}
