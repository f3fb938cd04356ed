using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// Base class of branches: steps that run either their children or their <see cref="ElseChildren"/>. The branch itself always returns the
/// current entity.
/// </summary>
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

    /// <summary>Whether the children run. If not, the <see cref="ElseChildren"/> run on <paramref name="entity"/>.</summary>
    /// <param name="next">The entity on which the children run.</param>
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
