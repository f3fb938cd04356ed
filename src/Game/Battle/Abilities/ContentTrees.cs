using Corvane.Battle.Constructor;

namespace Corvane.Battle.Abilities;

/// <summary>All trees that one card or unit brings into battle.</summary>
public abstract record ContentTrees
{
    /// <summary>Every tree, to check them.</summary>
    public abstract IEnumerable<NodeConfig> AggregatedNodeConfigs { get; }
}

public static class ContentTreesExtensions
{
    /// <summary>Lets an error tell whose tree has failed.</summary>
    public static T NamedAfter<T>(this T trees, string owner) where T : ContentTrees
    {
        foreach (var tree in trees.AggregatedNodeConfigs) tree.Tree = owner;
        return trees;
    }
}
