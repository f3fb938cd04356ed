using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Runs its children once for each number from <see cref="StartIndex"/> up to <see cref="FinishIndex"/>, which itself doesn't count.
/// </summary>
public sealed class ForANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider StartIndex { get; init; }
    public required IIntValueProvider FinishIndex { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        var start = StartIndex.GetValue(entity);
        var finish = FinishIndex.GetValue(entity);
        for (var i = start; i < finish; i++) children.Perform(entity);
    }
}

/// <summary>Runs its children once for each selected entity.</summary>
public sealed class ForEachANodeConfig : ActionNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>Whether the children run on the selected entity instead of the current one.</summary>
    public bool CallAsOtherEntity { get; init; }

    /// <summary>Whether the entity on which the children run gets the other of the two as its <see cref="HitTargetTemp"/>.</summary>
    public bool UseTempEntity { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        foreach (var selected in ManySelector.Select(entity))
        {
            var (target, other) = CallAsOtherEntity ? (selected, entity) : (entity, selected);
            for (var i = 0; i < children.Count && target.IsValid(); i++)
            {
                if (UseTempEntity) target.Set(new HitTargetTemp { Entity = other });
                children[i].Perform(target);
            }
        }
    }
}

/// <summary>
/// Runs its children once for each selected entity. All are collected before the first run, so the children may change what the selector
/// finds.
/// </summary>
public sealed class SafeIEnumerableForEachANodeConfig : ActionNodeConfig
{
    private List<Entity>? _cachedEntities;

    public required IManySelector ManySelector { get; init; }
    /// <summary>Whether the children run on the selected entity instead of the current one.</summary>
    public bool CallAsOtherEntity { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        // The field is empty while the list is in use, because the children may run this same step again.
        var cached = _cachedEntities ?? new(4);
        _cachedEntities = null;

        foreach (var selected in ManySelector.Select(entity)) cached.Add(selected);
        foreach (var selected in cached)
        {
            var target = CallAsOtherEntity ? selected : entity;
            for (var i = 0; i < children.Count && target.IsValid(); i++) children[i].Perform(target);
        }

        cached.Clear();
        _cachedEntities = cached;
    }
}

/// <summary>Runs its children again and again, as long as the condition holds and the entity lives.</summary>
public sealed class WhileANodeConfig : ActionNodeConfig
{
    /// <summary>After so many passes the loop is stopped and an error logged, so that a condition that always holds can't freeze the game.</summary>
    private const int Limit = 10_000;

    private TreeLog _log = null!;
    private string _tree = "";

    public required IPredictorEntity Predictor { get; init; }

    protected override void OnBuild(IBuildContext context) => (_log, _tree) = (context.Storage.Log, context.Tree);

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        for (var pass = 0; entity.IsValid() && Predictor.Apply(entity, null); pass++)
        {
            if (pass == Limit)
            {
                _log.Error($"{_tree}, {nameof(WhileANodeConfig)}: stopped an endless loop after {Limit} passes");
                return;
            }
            children.Perform(entity);
        }
    }
}
