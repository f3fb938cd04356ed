using System.Collections;

namespace Corvane.Battle.Constructor;

/// <summary>
/// One step of a tree as it is written in content. It doesn't run itself: each build makes a fresh tree of <see cref="Node"/>s from it.
/// Sources in its properties are prepared automatically.
/// </summary>
public abstract class NodeConfig : IReplaceableNodeConfig, IEnumerable<NodeConfig>
{
    public List<NodeConfig> Children { get; init; } = [];

    /// <summary>The name, for the log, of the tree that begins with this step. If null, the step is a part of the tree in which it stands.</summary>
    public string? Tree { get; set; }

    /// <summary>The lists of steps directly below this one. A branch has two of them.</summary>
    private protected virtual IEnumerable<List<NodeConfig>> Branches => [Children];

    /// <summary>
    /// Whether the children become children of the node. False if the step builds something else from them, such as a delayed tree.
    /// </summary>
    protected virtual bool BuildsChildren => true;

    /// <summary>A second tree of the step, which isn't among its children. Null for most steps.</summary>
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

/// <summary>A tree, or something that holds one, in which a step can be replaced before it is built.</summary>
public interface IReplaceableNodeConfig
{
    /// <summary>Replaces a step by another. False if the step isn't in the tree.</summary>
    bool ReplaceNodeConfig(NodeConfig oldNodeConfig, NodeConfig newNodeConfig);

    /// <summary>Replaces the first step of a class by another. False if there is none.</summary>
    /// <param name="oldType">The exact class. Derived classes don't count.</param>
    bool ReplaceNodeConfig(Type oldType, NodeConfig newNodeConfig);
}
