using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SelectorToManySelector : CollectingSelector
{
    public required ISelector Selector { get; init; }

    protected override void Collect(Entity entity) => Add(Selector.GetEntity(entity).IfValid());
}

public sealed class ListEntityToManySelector : CollectingSelector
{
    public required List<IEntityProvider> Providers { get; init; }
    public bool AllowRepeat { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var provider in Providers) Add(provider.GetEntity(entity), AllowRepeat);
    }
}

public sealed class ListManySelector : CollectingSelector
{
    public required List<IManySelector> Selectors { get; init; }
    public bool AllowRepeat { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selector in Selectors) Add(selector.Select(entity), AllowRepeat);
    }
}

/// <summary>What each entity of a first selection finds by itself, all together.</summary>
public sealed class UnionManySelector : CollectingSelector
{
    public required IManySelector EnumerableManySelector { get; init; }
    public required IManySelector ForeachManySelector { get; init; }
    public bool AllowRepeat { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var each in EnumerableManySelector.Select(entity)) Add(ForeachManySelector.Select(each), AllowRepeat);
    }
}

public sealed class ExceptManySelector : CollectingSelector
{
    private readonly HashSet<Entity> _excluded = [];

    public required IManySelector SourceManySelector { get; init; }

    /// <summary>What is left out.</summary>
    public required IManySelector ExceptSelector { get; init; }

    protected override void Collect(Entity entity)
    {
        _excluded.Clear();
        foreach (var excluded in ExceptSelector.Select(entity)) _excluded.Add(excluded);
        foreach (var selected in SourceManySelector.Select(entity))
            if (!_excluded.Contains(selected)) Add(selected);
    }
}

/// <summary>Where each selected entity leads.</summary>
public sealed class ReplaceManySelector : CollectingSelector
{
    public required IManySelector Selector { get; init; }
    public required IEntityProvider ReplaceEntityProvider { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selected in Selector.Select(entity)) Add(ReplaceEntityProvider.GetEntity(selected));
    }
}

public sealed class PredictorManySelector : CollectingSelector
{
    public required IManySelector Selector { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selected in Selector.Select(entity))
            if (PredictorEntity.Apply(entity, selected)) Add(selected);
    }
}

/// <summary>Those that fulfil the condition, or all when nobody does.</summary>
public sealed class PreferredManySelector : CollectingSelector
{
    public required IManySelector Selector { get; init; }
    public required IPredictorEntity PredictorEntity { get; init; }

    protected override void Collect(Entity entity)
    {
        var all = Selector.Select(entity);
        foreach (var selected in all)
            if (PredictorEntity.Apply(entity, selected)) Add(selected);
        if (Found.Length == 0) Add(all);
    }
}

/// <summary>Units whose armour can still be lowered, or raised.</summary>
public sealed class NonArmorCapManySelector : CollectingSelector
{
    public required IManySelector ManySelector { get; init; }
    public bool IsNegativeCap { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selected in ManySelector.Select(entity))
            if (!selected.IsArmorCap(IsNegativeCap)) Add(selected);
    }
}
