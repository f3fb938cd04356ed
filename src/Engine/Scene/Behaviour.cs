using System.Runtime.CompilerServices;
using Corvane.Engine.Frame;

namespace Corvane.Engine.Scene;

/// <summary>
/// What a scene object does. Its services come by its constructor, its settings are plain properties.
/// Life: awake (once, when its object is first active) → enabled → start (before its first update and draw)
/// → updates → disabled → destroyed.
/// </summary>
public abstract class Behaviour : ILifetime
{
    private bool _enabled = true, _awake, _started, _working, _isOver;
    private SceneObject? _object;
    private List<IDisposable>? _kept;

    public SceneObject Object => _object ?? throw new InvalidOperationException($"{GetType().Name} has no scene object yet.");

    public Stage Stage => Object.Stage ?? throw new InvalidOperationException($"{Object.Name} is on no stage.");

    public Transform Transform => Object.Transform;

    public Rect Rect => Object.Rect ?? throw new InvalidOperationException($"{Object.Name} has no rectangle.");

    public bool IsAlive => _object is { IsAlive: true };

    /// <summary>Whether it is switched on, awake and on an active object.</summary>
    public bool IsWorking => _working && IsAlive;

    public bool Enabled
    {
        get => _enabled;
        set
        {
            _enabled = value;
            if (_object is { ActiveInHierarchy: true }) Refresh(true);
        }
    }

    /// <summary>Ends something together with this behaviour: a subscription, or whatever else would outlive it.</summary>
    protected void Keep(IDisposable what)
    {
        if (_isOver) what.Dispose();
        else (_kept ??= []).Add(what);
    }

    /// <summary>For a flow that nobody awaits: its errors are heard of.</summary>
    protected void Forget(Task flow, [CallerArgumentExpression(nameof(flow))] string what = "") =>
        Stage.Errors.Forget($"{GetType().Name} -> {what}", flow);

    /// <summary>
    /// Shows something now, and anew whenever it has changed: by the player on another page, at midnight, or at a season's end. It is asked
    /// once a frame, so the answer has to come at once.
    /// </summary>
    /// <param name="what">All that is shown of it, as a tuple for example.</param>
    protected void KeepTrue<T>(Action show, Func<T> what)
    {
        show();
        Object.Add(new Watcher<T>(what, show));
    }

    /// <summary>The same for whole services, which tell of their changes. Once a frame is enough, however many there are.</summary>
    protected void KeepTrue(Action show, params IEnumerable<Signal> changes)
    {
        var count = 0;
        foreach (var change in changes) Keep(change.Listen(() => count++));
        KeepTrue(show, () => count);
    }

    protected virtual void OnAwake() { }

    protected virtual void OnEnabled() { }

    protected virtual void OnStart() { }

    protected virtual void OnDisabled() { }

    protected virtual void OnDestroyed() { }

    /// <summary>It could not awake or start, and may be incomplete.</summary>
    protected virtual void OnFailed() { }

    internal void Attach(SceneObject owner)
    {
        if (_object is not null) throw new InvalidOperationException($"{GetType().Name} already belongs to {_object.Name}.");
        _object = owner;
    }

    internal void Refresh(bool active)
    {
        var stage = Stage;
        if (active && !_awake)
        {
            _awake = true;
            if (!Run(stage.Errors, nameof(OnAwake), static behaviour => behaviour.OnAwake())) OnFailed();
        }
        // Whoever awakes may put himself to sleep at once.
        var working = active && Object.ActiveInHierarchy && _enabled && IsAlive;
        if (working == _working) return;
        _working = working;
        if (working)
        {
            stage.Enter(this);
            Run(stage.Errors, nameof(OnEnabled), static behaviour => behaviour.OnEnabled());
        }
        else
        {
            stage.Leave(this);
            Run(stage.Errors, nameof(OnDisabled), static behaviour => behaviour.OnDisabled());
        }
    }

    internal void Start()
    {
        if (_started || !IsWorking) return;
        _started = true;
        if (!Run(Stage.Errors, nameof(OnStart), static behaviour => behaviour.OnStart())) OnFailed();
    }

    /// <summary>Its object is destroyed. Until that leaves, at the frame's end, nothing can change what is gone.</summary>
    internal void LetGo(Errors errors)
    {
        _isOver = true;
        var all = _kept ?? [];
        _kept = null;
        foreach (var kept in all) errors.Guard($"{GetType().Name} -> {nameof(Keep)}", kept.Dispose);
    }

    internal void Destroy(Errors errors)
    {
        LetGo(errors);
        if (_awake) Run(errors, nameof(OnDestroyed), static behaviour => behaviour.OnDestroyed());
    }

    private bool Run(Errors errors, string name, Action<Behaviour> method)
    {
        try
        {
            method(this);
            return true;
        }
        catch (Exception exception) when (!errors.ThrowOn)
        {
            errors.Report($"{GetType().Name} -> {name}", exception);
            return false;
        }
    }
}
