namespace Corvane.Battle.Constructor;

public abstract class IfNodeConfig : NodeConfig
{
    public List<NodeConfig> ElseChildren { get; set; } = [];

    private protected override IEnumerable<List<NodeConfig>> Branches => [Children, ElseChildren];
}

public abstract class IfNodeConfig<TNode> : IfNodeConfig where TNode : IfNode, new()
{
    protected override Node BuildSelf(IBuildContext context)
    {
        var node = new TNode { Origin = this };
        node.OnBuild(context);
        BuildAll(ElseChildren, node.ElseChildren, context);
        return node;
    }
}
