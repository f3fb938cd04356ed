/*
 * Keeps the lists through which behaviours get their turns in a frame. Enter sorts a behaviour
 * into them by the interfaces it implements, and Leave takes it out of the three rosters. The
 * internal steps StartNew, Update, Animate, LateUpdate and RemoveDead each work through one kind
 * of list, while layout requests and destroyed objects collect until Arrange and RemoveDead deal
 * with them.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;

namespace Corvane.Engine.Scene;

/// <summary>
/// The scene tree of a running game. It runs the updates, animations and layouts of all behaviours in the tree. The root is the canvas
/// of the interface: 1080 × 1920 units, whatever the window's size.
/// </summary>
public sealed class Stage
{
    public static readonly Vector2 CanvasSize = new(1080, 1920);

    private readonly Roster<IUpdate> _updates;
    private readonly Roster<IAnimate> _animations;
    private readonly Roster<ILateUpdate> _lateUpdates;
    private readonly Queue<Behaviour> _starting = [];
    /// <summary>
    /// A set, so a layout requested several times before its round runs only once in it.
    /// </summary>
    private readonly HashSet<Behaviour> _layouts = [];
    private readonly List<SceneObject> _dead = [];

    public Stage(Errors errors, Clock clock, Waits waits, Assets assets)
    {
        (Errors, Clock, Waits, Assets) = (errors, clock, waits, assets);
        Tweens = new(errors);
        _updates = new(errors, nameof(IUpdate.Update), static (behaviour, time) => behaviour.Update(time));
        _animations = new(errors, nameof(IAnimate.Animate), static (behaviour, time) => behaviour.Animate(time));
        _lateUpdates = new(errors, nameof(ILateUpdate.LateUpdate), static (behaviour, time) => behaviour.LateUpdate(time));
        // The painter reads Assets and Errors from this stage, so both must be set by now.
        Painter = new(this);
        Root = new("Canvas", new() { Pivot = Vector2.Zero, SizeDelta = CanvasSize });
        // Must follow the assignment of Root: an object without a parent becomes active only if it
        // equals Stage.Root.
        Root.Root(this);
    }

    public SceneObject Root { get; }

    public Errors Errors { get; }

    public Clock Clock { get; }

    public Waits Waits { get; }

    public Tweens Tweens { get; }

    public Assets Assets { get; }

    public StagePainter Painter { get; }

    /// <summary>Runs the layouts of all objects that have changed, innermost first, since a parent may fit its size to its children.</summary>
    public void Arrange()
    {
        // Layouts that keep requesting each other would loop forever. What is left after eight
        // rounds waits for the next call.
        const int mostRounds = 8;
        for (var round = 0; _layouts.Count > 0 && round < mostRounds; round++)
        {
            // The array is a copy, so layouts may request others while they run; those go into the
            // next round. A grandchild of the root has depth 3 and is arranged before a child with
            // 2.
            var layouts = _layouts.Where(static layout => layout.IsWorking).OrderByDescending(static layout => Depth(layout.Object)).ToArray();
            _layouts.Clear();
            foreach (var layout in layouts) Errors.Guard($"{layout.GetType().Name} -> Arrange", ((ILayout)layout).Arrange);
        }
    }

    internal void Enter(Behaviour behaviour)
    {
        _starting.Enqueue(behaviour);
        if (behaviour is IUpdate update) _updates.Add(update);
        if (behaviour is IAnimate animation) _animations.Add(animation);
        if (behaviour is ILateUpdate lateUpdate) _lateUpdates.Add(lateUpdate);
        if (behaviour is ILayout) _layouts.Add(behaviour);
    }

    /// <summary>
    /// The layout set is left alone, since Arrange drops behaviours that aren't working.
    /// </summary>
    internal void Leave(Behaviour behaviour)
    {
        if (behaviour is IUpdate update) _updates.Remove(update);
        if (behaviour is IAnimate animation) _animations.Remove(animation);
        if (behaviour is ILateUpdate lateUpdate) _lateUpdates.Remove(lateUpdate);
    }

    internal void NeedsLayout(Behaviour layout) => _layouts.Add(layout);

    internal void Bury(SceneObject dead) => _dead.Add(dead);

    internal void StartNew()
    {
        while (_starting.TryDequeue(out var behaviour)) behaviour.Start();
    }

    internal void Update(float deltaTime) => _updates.Run(deltaTime);

    internal void Animate(float deltaTime)
    {
        // Tweens go first, so animating behaviours see this frame's values.
        Tweens.Advance(deltaTime);
        _animations.Run(deltaTime);
    }

    internal void LateUpdate(float deltaTime) => _lateUpdates.Run(deltaTime);

    internal void RemoveDead()
    {
        // By index, as ending behaviours may destroy further objects, which join the list and are
        // removed in the same pass.
        for (var i = 0; i < _dead.Count; i++) _dead[i].Remove(Errors);
        _dead.Clear();
    }

    private static int Depth(SceneObject? item)
    {
        var depth = 0;
        for (; item is not null; item = item.Parent) depth++;
        return depth;
    }
}
