using System.Collections;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>
/// One step of a tree that is ready to run. It runs on an entity and returns the entity for its children, or null to skip them; the steps
/// beside it run in any case. Many entities may share one tree.
/// </summary>
public abstract class Node : IEnumerable<Node>, IDisposable
{
    public NodeList Children { get; set; } = [];

    /// <summary>The class of the configuration from which the node was built. Searches in a tree go by it.</summary>
    public Type Kind { get => field ?? GetType(); internal set; }

    /// <summary>The name of the node's tree in the log.</summary>
    internal string Tree { get; set; } = "tree made in code";

    /// <summary>A second tree of the node, which isn't among its children. Null for most nodes.</summary>
    protected virtual Node? Held => null;

    /// <summary>
    /// Runs the step on the entity, then the children on the entity that the step returns. Exceptions are wrapped in a
    /// <see cref="TreeException"/>.
    /// </summary>
    /// <returns>What the step returned. If it is null, the children were skipped.</returns>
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

    /// <summary>Does the step itself.</summary>
    /// <param name="entity">Null if the tree runs without an entity, as some do at the start of the battle.</param>
    /// <returns>The entity on which the children run, or null to skip them.</returns>
    protected virtual Entity? SelfPerform(Entity? entity) => entity;

    protected virtual void ChildrenPerform(Entity entity) => Children.Perform(entity);

    /// <summary>Whether this node, or one below it, has this <see cref="Kind"/>. Held trees aren't searched.</summary>
    public virtual bool ContainsNode(Type kind) => Kind == kind || Children.ContainsNode(kind);

    /// <summary>Replaces the first direct child that has the same <see cref="Kind"/> as the new one. False if there is none.</summary>
    public virtual bool TryReplaceChildSameData(Node newChild) => Children.TryReplaceSameData(newChild);

    /// <summary>Removes the nodes below this one that have this <see cref="Kind"/>, together with their children. False if there are none.</summary>
    /// <param name="onlyFirstCoincidence">Whether to stop after the first that is found. The search begins at the last child.</param>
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

/// <summary>A node that only runs its children.</summary>
public sealed class ManyNode : Node;
