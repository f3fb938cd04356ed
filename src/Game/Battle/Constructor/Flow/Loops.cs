using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Performs its children as often as the two ends are apart.</summary>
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

/// <summary>Performs its children once for each selected entity.</summary>
public sealed class ForEachANodeConfig : ActionNodeConfig
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>The children work on the selected entity instead of the one that selects.</summary>
    public bool CallAsOtherEntity { get; init; }

    /// <summary>The entity that the children work on gets a link to the other one.</summary>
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

/// <summary>As the other for-each, for children that change what the selector would find.</summary>
public sealed class SafeIEnumerableForEachANodeConfig : ActionNodeConfig
{
    private List<Entity>? _cachedEntities;

    public required IManySelector ManySelector { get; init; }
    public bool CallAsOtherEntity { get; init; }

    protected override void ChildrenPerform(Entity entity, NodeList children)
    {
        // Taken away while in use, so that the children may perform this very node again.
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

/// <summary>Performs its children until the condition no longer holds.</summary>
public sealed class WhileANodeConfig : ActionNodeConfig
{
    /// <summary>No ability repeats a step so often; a condition that never ends must not freeze the game.</summary>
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
