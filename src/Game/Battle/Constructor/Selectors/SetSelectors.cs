using Corvane.Battle.Units;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SelectorToManySelector : CollectingSelector
{
    public required ISelector Selector { get; init; }

    protected override void Collect(Entity entity) => Add(Selector.GetEntity(entity).IfValid());
}

/// <summary>Selects the entities that several providers find.</summary>
public sealed class ListEntityToManySelector : CollectingSelector
{
    public required List<IEntityProvider> Providers { get; init; }
    /// <summary>Whether an entity that is found several times is selected several times.</summary>
    public bool AllowRepeat { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var provider in Providers) Add(provider.GetEntity(entity), AllowRepeat);
    }
}

/// <summary>Selects everything that several other selectors find.</summary>
public sealed class ListManySelector : CollectingSelector
{
    public required List<IManySelector> Selectors { get; init; }
    /// <summary>Whether an entity that is found several times is selected several times.</summary>
    public bool AllowRepeat { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selector in Selectors) Add(selector.Select(entity), AllowRepeat);
    }
}

/// <summary>
/// Asks <see cref="ForeachManySelector"/> about each entity of <see cref="EnumerableManySelector"/>, and selects everything that it finds.
/// </summary>
public sealed class UnionManySelector : CollectingSelector
{
    public required IManySelector EnumerableManySelector { get; init; }
    public required IManySelector ForeachManySelector { get; init; }
    /// <summary>Whether an entity that is found several times is selected several times.</summary>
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

    /// <summary>The entities to leave out.</summary>
    public required IManySelector ExceptSelector { get; init; }

    protected override void Collect(Entity entity)
    {
        _excluded.Clear();
        foreach (var excluded in ExceptSelector.Select(entity)) _excluded.Add(excluded);
        foreach (var selected in SourceManySelector.Select(entity))
            if (!_excluded.Contains(selected)) Add(selected);
    }
}

/// <summary>Selects another entity for each of a selection, such as the tower for each place.</summary>
public sealed class ReplaceManySelector : CollectingSelector
{
    public required IManySelector Selector { get; init; }
    public required IEntityProvider ReplaceEntityProvider { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selected in Selector.Select(entity)) Add(ReplaceEntityProvider.GetEntity(selected));
    }
}

/// <summary>Selects the entities of another selection that pass the condition. Each candidate is the condition's second entity.</summary>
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

/// <summary>Selects the entities that pass the condition, or all if none does. Each candidate is the condition's second entity.</summary>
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

/// <summary>Selects the units whose armour hasn't reached its limit yet.</summary>
public sealed class NonArmorCapManySelector : CollectingSelector
{
    public required IManySelector ManySelector { get; init; }
    /// <summary>Whether the lower limit counts, for steps that lower armour. If false, it is the upper one.</summary>
    public bool IsNegativeCap { get; init; }

    protected override void Collect(Entity entity)
    {
        foreach (var selected in ManySelector.Select(entity))
            if (!selected.IsArmorCap(IsNegativeCap)) Add(selected);
    }
}

/// <summary>Selects what another selector finds, and writes to the log how many entities these are.</summary>
public sealed class ManySelectorByDebugCount : IManySelector
{
    private TreeLog _log = null!;

    public required IManySelector Selector { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public Selection Select(Entity entity)
    {
        var selected = Selector.Select(entity);
        _log.Trace($"many count: {selected.Count()}");
        return selected;
    }
}
