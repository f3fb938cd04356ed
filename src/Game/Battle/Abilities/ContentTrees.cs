using Corvane.Battle.Constructor;

namespace Corvane.Battle.Abilities;

/// <summary>All trees that a card or a unit brings into battle.</summary>
public abstract record ContentTrees
{
    /// <summary>All these trees in one list, to name or check them.</summary>
    public abstract IEnumerable<NodeConfig> AggregatedNodeConfigs { get; }
}

public static class ContentTreesExtensions
{
    /// <summary>Names the owner in all trees, so that an error can tell whose tree has failed. Returns the same object.</summary>
    public static T NamedAfter<T>(this T trees, string owner) where T : ContentTrees
    {
        foreach (var tree in trees.AggregatedNodeConfigs) tree.Tree = owner;
        return trees;
    }
}
