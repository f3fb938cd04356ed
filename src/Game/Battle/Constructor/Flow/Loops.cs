using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Flow;

/// <summary>Performs its children as often as the two ends are apart.</summary>
public sealed class ForANodeConfig : NodeConfig<ForANode>
{
    public required IIntValueProvider StartIndex { get; init; }
    public required IIntValueProvider FinishIndex { get; init; }
}

public sealed class ForANode : ActionNode<ForANodeConfig>
{
    protected override void ChildrenPerform(Entity entity)
    {
        var start = Config.StartIndex.GetValue(entity);
        var finish = Config.FinishIndex.GetValue(entity);
        for (var i = start; i < finish; i++) Children.Perform(entity);
    }
}

/// <summary>Performs its children once for each selected entity.</summary>
public sealed class ForEachANodeConfig : NodeConfig<ForEachANode>
{
    public required IManySelector ManySelector { get; init; }

    /// <summary>The children work on the selected entity instead of the one that selects.</summary>
    public bool CallAsOtherEntity { get; init; }

    /// <summary>The entity that the children work on gets a link to the other one.</summary>
    public bool UseTempEntity { get; init; }
}

public sealed class ForEachANode : ActionNode<ForEachANodeConfig>
{
    protected override void ChildrenPerform(Entity entity)
    {
        foreach (var selected in Config.ManySelector.Select(entity))
        {
            var (target, other) = Config.CallAsOtherEntity ? (selected, entity) : (entity, selected);
            for (var i = 0; i < Children.Count && target.IsValid(); i++)
            {
                if (Config.UseTempEntity) target.Set(new HitTargetTemp { Entity = other });
                Children[i].Perform(target);
            }
        }
    }
}

/// <summary>As the other for-each, for children that change what the selector would find.</summary>
public sealed class SafeIEnumerableForEachANodeConfig : NodeConfig<SafeIEnumerableForEachANode>
{
    public required IManySelector ManySelector { get; init; }
    public bool CallAsOtherEntity { get; init; }
}

public sealed class SafeIEnumerableForEachANode : ActionNode<SafeIEnumerableForEachANodeConfig>
{
    private List<Entity>? _cachedEntities;

    protected override void ChildrenPerform(Entity entity)
    {
        // Taken away while in use, so that the children may perform this very node again.
        var cached = _cachedEntities ?? new(4);
        _cachedEntities = null;

        foreach (var selected in Config.ManySelector.Select(entity)) cached.Add(selected);
        foreach (var selected in cached)
        {
            var target = Config.CallAsOtherEntity ? selected : entity;
            for (var i = 0; i < Children.Count && target.IsValid(); i++) Children[i].Perform(target);
        }

        cached.Clear();
        _cachedEntities = cached;
    }
}

/// <summary>Performs its children until the condition no longer holds.</summary>
public sealed class WhileANodeConfig : NodeConfig<WhileANode>
{
    public required IPredictorEntity Predictor { get; init; }
}

public sealed class WhileANode : ActionNode<WhileANodeConfig>
{
    /// <summary>No ability repeats a step so often; a condition that never ends must not freeze the game.</summary>
    private const int Limit = 10_000;

    private TreeLog _log = null!;

    public override void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    protected override void ChildrenPerform(Entity entity)
    {
        for (var pass = 0; entity.IsValid() && Config.Predictor.Apply(entity, null); pass++)
        {
            if (pass == Limit)
            {
                _log.Error($"{Tree}, {nameof(WhileANode)}: stopped an endless loop after {Limit} passes");
                return;
            }
            Children.Perform(entity);
        }
    }
}
