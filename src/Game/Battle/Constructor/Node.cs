using System.Collections;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// One step of a tree that is performed on an entity. The step answers the entity on which the children go on,
/// or null to end this branch; its siblings run in any case. Many entities may share one tree.
/// </summary>
public abstract class Node : IEnumerable<Node>, IDisposable
{
    public NodeList Children { get; set; } = [];

    /// <summary>The class of the configuration, by which others find the node in a tree.</summary>
    public Type Kind { get => field ?? GetType(); internal set; }

    /// <summary>What a log calls the tree that the node belongs to.</summary>
    internal string Tree { get; set; } = "tree made in code";

    /// <summary>A tree that the node performs in its own way, beside its children.</summary>
    protected virtual Node? Held => null;

    /// <returns>The answer of the node's own step.</returns>
    public Entity? Perform(Entity? entity)
    {
        try
        {
            return Run(entity);
        }
        catch (Exception exception) when (exception is not TreeException)
        {
            throw new TreeException(Tree, Kind, exception);
        }
    }

    private protected virtual Entity? Run(Entity? entity)
    {
        var next = SelfPerform(entity);
        if (next is not null) ChildrenPerform(next);
        return next;
    }

    /// <summary>The node's own step. It is also asked when the tree is performed on no entity at all.</summary>
    protected virtual Entity? SelfPerform(Entity? entity) => entity;

    protected virtual void ChildrenPerform(Entity entity) => Children.Perform(entity);

    public virtual bool ContainsNode(Type kind) => Kind == kind || Children.ContainsNode(kind);

    /// <summary>Puts the node in the place of the first direct child of its kind.</summary>
    public virtual bool TryReplaceChildSameData(Node newChild) => Children.TryReplaceSameData(newChild);

    /// <summary>Removes nodes of a kind from below, searching from the back.</summary>
    public bool TryRemoveNodeByType(Type kind, bool onlyFirstCoincidence)
    {
        var removed = false;
        for (var i = Children.Count - 1; i >= 0; i--)
        {
            if (Children[i].Kind != kind)
            {
                removed |= Children[i].TryRemoveNodeByType(kind, onlyFirstCoincidence);
            }
            else
            {
                Children.RemoveAt(i);
                removed = true;
            }
            if (removed && onlyFirstCoincidence) break;
        }
        return removed;
    }

    /// <summary>Every node of the tree, parents first.</summary>
    public virtual IEnumerator<Node> GetEnumerator() =>
        (Held is { } held ? Children.Append(held) : Children).SelectMany(node => node).Prepend(this).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public virtual void Dispose() => Children.Dispose();
}

/// <summary>Performs its children, nothing else.</summary>
public sealed class ManyNode : Node;
