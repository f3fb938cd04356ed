using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Sibling nodes in the order in which they run.</summary>
public sealed class NodeList : List<Node>, IDisposable
{
    /// <summary>Runs all nodes on the entity, in order. Nodes that are added meanwhile don't run until the next time.</summary>
    public void Perform(Entity? entity)
    {
        var count = Count;
        for (var i = 0; i < count && i < Count; i++) this[i].Perform(entity);
    }

    public bool ContainsNode(Type kind) => Exists(node => node.ContainsNode(kind));

    /// <summary>Replaces the first node of the same <see cref="Node.Kind"/>. False if there is none.</summary>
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
