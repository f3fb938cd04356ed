using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Performs its children or its alternative children. It never ends the branch it stands in.</summary>
public abstract class IfNode : Node
{
    public NodeList ElseChildren { get; } = [];

    private protected sealed override Entity? Run(Entity? entity)
    {
        if (Holds(entity, out var next)) Children.Perform(next);
        else ElseChildren.Perform(entity);
        return entity;
    }

    /// <param name="next">The entity for the children; the alternative ones always get the node's own.</param>
    protected abstract bool Holds(Entity? entity, out Entity? next);

    public override bool ContainsNode(Node node) => base.ContainsNode(node) || ElseChildren.ContainsNode(node);

    public override bool TryReplaceChildSameData(Node newChild) =>
        base.TryReplaceChildSameData(newChild) || ElseChildren.TryReplaceSameData(newChild);

    public override IEnumerator<Node> GetEnumerator() =>
        Children.Concat(ElseChildren).SelectMany(child => child).Prepend(this).GetEnumerator();

    public override void Dispose()
    {
        base.Dispose();
        ElseChildren.Dispose();
    }
}

/// <summary>An if-node that reads its settings from the configuration.</summary>
public abstract class IfNode<TConfig> : IfNode where TConfig : IfNodeConfig
{
    protected TConfig Config => (TConfig)Origin!;
}
