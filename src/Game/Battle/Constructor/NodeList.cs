using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sibling nodes in the order in which they run.</summary>
public sealed class NodeList : List<Node>, IDisposable
{
    /// <summary>Nodes that join during the pass run from the next one on.</summary>
    public void Perform(Entity? entity)
    {
        var count = Count;
        for (var i = 0; i < count && i < Count; i++) this[i].Perform(entity);
    }

    public bool ContainsNode(Type kind) => Exists(node => node.ContainsNode(kind));

    public bool TryReplaceSameData(Node node)
    {
        var index = FindIndex(each => each.Kind == node.Kind);
        if (index < 0) return false;
        this[index] = node;
        return true;
    }

    public void Dispose()
    {
        ForEach(node => node.Dispose());
        Clear();
    }
}
