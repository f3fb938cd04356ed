using System.Collections;
using Corvane.Engine.Frame;

namespace Corvane.Engine.Scene;

/// <summary>
/// A node of the scene tree. It is written as one expression: a collection initializer holds its behaviours and children.
/// None of its behaviours awakes before the object is in the tree of a <see cref="Stage"/>.
/// </summary>
public sealed class SceneObject : ILifetime, IEnumerable<SceneObject>
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Behaviour> _behaviours = [];
    private bool _active = true;

    public SceneObject(string name, Rect? rect = null)
    {
        Name = name;
        Rect = rect;
        Transform = new(this);
        rect?.Own(this);
    }

    public string Name { get; set; }

    /// <summary>The object's rectangle on the canvas. Null for objects of the battle world, which are not part of the interface.</summary>
    public Rect? Rect { get; }

    public Transform Transform { get; }

    public Stage? Stage { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => _children;

    public IReadOnlyList<Behaviour> Behaviours => _behaviours;

    /// <summary>False from the moment of <see cref="Destroy"/>, though the object leaves the tree at the frame's end.</summary>
    public bool IsAlive { get; private set; } = true;

    public bool Active
    {
        get => _active;
        set
        {
            if (_active == value) return;
            _active = value;
            Refresh();
            Parent?.NeedsLayout();
        }
    }

    public bool ActiveInHierarchy { get; private set; }

    /// <summary>The opacity of the object and everything below it, from 0 to 1.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>Whether children are drawn and touched only inside the rectangle.</summary>
    public bool Clips { get; set; }

    /// <summary>Whether the pointer reaches the object and its children. If not, it reaches what lies behind them.</summary>
    public bool TakesInput { get; set; } = true;

    public void Add(Behaviour behaviour)
    {
        behaviour.Attach(this);
        _behaviours.Add(behaviour);
        if (ActiveInHierarchy) behaviour.Refresh(true);
    }

    public void Add(SceneObject child) => child.MoveTo(this);

    public void Add(IEnumerable<SceneObject> children)
    {
        foreach (var child in children.ToArray()) Add(child);
    }

    /// <summary>Moves the object to another parent, as its last child.</summary>
    /// <param name="keepPlace">Whether the object keeps its position and rotation on the stage, instead of those relative to its parent.</param>
    public void MoveTo(SceneObject? parent, bool keepPlace = false)
    {
        if (!IsAlive || parent == Parent) return;
        if (parent is { IsAlive: false }) throw new InvalidOperationException($"{parent.Name} is destroyed and takes no children.");
        var (position, rotation) = keepPlace ? (Transform.Position, Transform.Rotation) : default;

        var before = Parent;
        before?._children.Remove(this);
        Parent = parent;
        parent?._children.Add(this);
        Transform.Changed();
        if (keepPlace) (Transform.Rotation, Transform.Position) = (rotation, position);

        if (parent?.Stage is { } stage) SetStage(stage);
        Refresh();
        before?.NeedsLayout();
        parent?.NeedsLayout();
    }

    /// <summary>Changes the object's index among its parent's children. The last child is drawn on top.</summary>
    public void MoveToIndex(int index)
    {
        if (Parent is not { } parent) return;
        parent._children.Remove(this);
        parent._children.Insert(Math.Clamp(index, 0, parent._children.Count), this);
        parent.NeedsLayout();
    }

    public void MoveToFront() => MoveToIndex(int.MaxValue);

    /// <summary>The first behaviour of the type or interface on this object, or null.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var behaviour in _behaviours)
            if (behaviour is T found) return found;
        return null;
    }

    public T? GetInParents<T>() where T : class => Get<T>() ?? Parent?.GetInParents<T>();

    /// <summary>All behaviours of the type on this object and below it, parents first, inactive ones included.</summary>
    public IEnumerable<T> GetInChildren<T>() where T : class
    {
        if (!IsAlive) yield break;
        foreach (var behaviour in _behaviours)
            if (behaviour is T found) yield return found;
        foreach (var child in _children)
            foreach (var found in child.GetInChildren<T>())
                yield return found;
    }

    /// <summary>The first object of that name below this one, inactive ones included.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in _children)
        {
            if (!child.IsAlive) continue;
            if (child.Name == name) return child;
            if (child.Find(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Ends the object and everything below it. Doing so twice is harmless.</summary>
    public void Destroy()
    {
        if (!IsAlive) return;
        Die();
        if (Stage is { } stage) stage.Bury(this);
        else Parent?._children.Remove(this);
    }

    /// <summary>Destroys everything below the object.</summary>
    public void Clear()
    {
        foreach (var child in _children.ToArray()) child.Destroy();
    }

    public IEnumerator<SceneObject> GetEnumerator() => _children.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => Parent is null ? Name : $"{Parent}/{Name}";

    internal void Root(Stage stage)
    {
        SetStage(stage);
        Refresh();
    }

    internal void Resized()
    {
        NeedsLayout();
        Parent?.NeedsLayout();
        // The size of a child whose anchors differ depends on the size of this object.
        for (var i = 0; i < _children.Count; i++)
            if (_children[i].Rect is { } rect && rect.AnchorMin != rect.AnchorMax) _children[i].Resized();
    }

    internal void NeedsLayout()
    {
        if (Stage is null || !IsAlive) return;
        foreach (var behaviour in _behaviours)
            if (behaviour is ILayout) Stage.NeedsLayout(behaviour);
    }

    /// <summary>Takes the destroyed object out of the tree at the frame's end. The behaviours of its children end first, then its own.</summary>
    internal void Remove(Errors errors)
    {
        foreach (var child in _children) child.Remove(errors);
        if (ActiveInHierarchy)
        {
            ActiveInHierarchy = false;
            foreach (var behaviour in _behaviours) behaviour.Refresh(false);
        }
        foreach (var behaviour in _behaviours) behaviour.Destroy(errors);
        if (Parent is { IsAlive: true } parent)
        {
            parent._children.Remove(this);
            parent.NeedsLayout();
        }
    }

    private void Die()
    {
        IsAlive = false;
        if (Stage is { } stage)
            foreach (var behaviour in _behaviours) behaviour.LetGo(stage.Errors);
        foreach (var child in _children) child.Die();
    }

    private void SetStage(Stage stage)
    {
        if (Stage == stage) return;
        if (Stage is not null) throw new InvalidOperationException($"{Name} belongs to another stage.");
        Stage = stage;
        foreach (var child in _children) child.SetStage(stage);
    }

    private void Refresh()
    {
        var active = _active && Stage is not null && IsAlive && (Parent?.ActiveInHierarchy ?? Stage.Root == this);
        if (active == ActiveInHierarchy) return;
        ActiveInHierarchy = active;
        // By index: an awakening behaviour may add others.
        for (var i = 0; i < _behaviours.Count; i++) _behaviours[i].Refresh(active);
        for (var i = 0; i < _children.Count; i++) _children[i].Refresh();
    }
}
