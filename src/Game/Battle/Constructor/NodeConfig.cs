using System.Collections;

namespace Corvane.Battle.Constructor;

/// <summary>
/// One step of a tree as it is written down. It is never performed: each build gives a fresh tree of nodes.
/// Sources in its properties are made ready by themselves.
/// </summary>
public abstract class NodeConfig : IReplaceableNodeConfig, IEnumerable<NodeConfig>
{
    public List<NodeConfig> Children { get; init; } = [];

    /// <summary>What a log calls the tree that starts here. Without a name it is part of the tree in which it stands.</summary>
    public string? Tree { get; set; }

    /// <summary>All lists of configurations that belong to this one.</summary>
    private protected virtual IEnumerable<List<NodeConfig>> Branches => [Children];

    /// <summary>Not for one that makes something else of its children.</summary>
    protected virtual bool BuildsChildren => true;

    /// <summary>A tree that the node performs in its own way, beside its children.</summary>
    protected virtual NodeConfig? Held => null;

    public Node Build(IBuildContext context)
    {
        var outerTree = context.Tree;
        context.Tree = Tree ?? outerTree;
        try
        {
            Sources.Prepare(this, context);
            var node = BuildSelf(context);
            (node.Tree, node.Kind) = (context.Tree, GetType());
            if (BuildsChildren) BuildAll(Children, node.Children, context);
            return node;
        }
        catch (Exception exception) when (exception is not TreeException)
        {
            throw new TreeException(context.Tree, GetType(), exception);
        }
        finally
        {
            context.Tree = outerTree;
        }
    }

    /// <summary>Makes the node itself, without its children.</summary>
    protected abstract Node BuildSelf(IBuildContext context);

    private protected static void BuildAll(List<NodeConfig> configs, NodeList nodes, IBuildContext context)
    {
        nodes.EnsureCapacity(configs.Count);
        foreach (var config in configs) nodes.Add(config.Build(context));
    }

    public bool ReplaceNodeConfig(NodeConfig oldNodeConfig, NodeConfig newNodeConfig) =>
        Replace(config => config == oldNodeConfig, newNodeConfig);

    public bool ReplaceNodeConfig(Type oldType, NodeConfig newNodeConfig) =>
        Replace(config => config.GetType() == oldType, newNodeConfig);

    private bool Replace(Predicate<NodeConfig> isOld, NodeConfig replacement)
    {
        foreach (var branch in Branches)
            for (var i = 0; i < branch.Count; i++)
            {
                if (isOld(branch[i])) branch[i] = replacement;
                else if (!branch[i].Replace(isOld, replacement)) continue;
                return true;
            }
        return false;
    }

    /// <summary>Every configuration of the tree, parents first.</summary>
    public IEnumerator<NodeConfig> GetEnumerator()
    {
        var next = Branches.SelectMany(branch => branch);
        if (Held is { } held) next = next.Append(held);
        return next.SelectMany(config => config).Prepend(this).GetEnumerator();
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

/// <summary>What can exchange one configuration of its trees, the first that it finds.</summary>
public interface IReplaceableNodeConfig
{
    bool ReplaceNodeConfig(NodeConfig oldNodeConfig, NodeConfig newNodeConfig);

    /// <param name="oldType">The exact class of the configuration to replace.</param>
    bool ReplaceNodeConfig(Type oldType, NodeConfig newNodeConfig);
}
