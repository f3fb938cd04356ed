using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Performs its children or its alternative children. It never ends the branch it stands in.</summary>
public abstract class IfNodeConfig : NodeConfig
{
    public List<NodeConfig> ElseChildren { get; init; } = [];

    private protected override IEnumerable<List<NodeConfig>> Branches => [Children, ElseChildren];

    protected sealed override Node BuildSelf(IBuildContext context)
    {
        var node = new IfNode(this);
        BuildAll(ElseChildren, node.ElseChildren, context);
        return node;
    }

    /// <param name="next">The entity for the children; the alternative ones always get the node's own.</param>
    protected abstract bool Holds(Entity? entity, out Entity? next);

    private sealed class IfNode(IfNodeConfig config) : Node
    {
        public NodeList ElseChildren { get; } = [];

        private protected override Entity? Run(Entity? entity)
        {
            if (config.Holds(entity, out var next)) Children.Perform(next);
            else ElseChildren.Perform(entity);
            return entity;
        }

        public override bool ContainsNode(Type kind) => base.ContainsNode(kind) || ElseChildren.ContainsNode(kind);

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
}
