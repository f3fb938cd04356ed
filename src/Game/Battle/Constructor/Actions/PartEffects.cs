using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

/// <summary>Performs a shared tree at this place; the children go on with its result.</summary>
public sealed class InsertPartEffectANodeConfig : NodeConfig<InsertPartEffectANode>
{
    public required PartEffectConfig Effect { get; init; }

    public override IEnumerator<NodeConfig> GetEnumerator()
    {
        using var own = base.GetEnumerator();
        while (own.MoveNext()) yield return own.Current;
        foreach (var inserted in Effect.NodeConfig) yield return inserted;
    }
}

public sealed class InsertPartEffectANode : ActionNode<InsertPartEffectANodeConfig>
{
    private Node _node = null!;

    public override void OnBuild(IBuildContext context) => _node = Config.Effect.NodeConfig.Build(context);

    protected override Entity? SelfPerform(Entity? entity) => _node.Perform(entity);

    public override IEnumerator<Node> GetEnumerator()
    {
        using var own = base.GetEnumerator();
        while (own.MoveNext()) yield return own.Current;
        foreach (var inserted in _node) yield return inserted;
    }
}

/// <summary>Performs the tree that an entity carries for such occasions. Without one the branch ends.</summary>
public sealed class PerformPartEffectANodeConfig : NodeConfig<PerformPartEffectANode>
{
    public required IEntityProvider EntityProvider { get; init; }
}

public sealed class PerformPartEffectANode : ActionNode<PerformPartEffectANodeConfig>
{
    protected override Entity? Next(Entity entity)
    {
        var target = Config.EntityProvider.GetValidEntity(entity);
        if (!target.Has<PartEffect>()) return null;
        target.Get<PartEffect>().Node.Perform(target);
        return entity;
    }
}
