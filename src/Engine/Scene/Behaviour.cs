using System.Runtime.CompilerServices;
using Corvane.Engine.Frame;

namespace Corvane.Engine.Scene;

/// <summary>
/// A component of a scene object: what the object draws, does or reacts to. Services are injected into the constructor, settings are
/// plain properties. Life cycle: awake (once, when the object is first active) → enabled → start (before the first update and draw)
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

    /// <summary>Whether the behaviour is enabled, and its object is alive and active. Only then is it updated and drawn.</summary>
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

    /// <summary>Disposes of something, such as a subscription, as soon as this behaviour's object is destroyed.</summary>
    protected void Keep(IDisposable what)
    {
        if (_isOver) what.Dispose();
        else (_kept ??= []).Add(what);
    }

    /// <summary>Logs the exception of a task that nobody awaits, if it fails.</summary>
    protected void Forget(Task flow, [CallerArgumentExpression(nameof(flow))] string what = "") =>
        Stage.Errors.Forget($"{GetType().Name} -> {what}", flow);

    /// <summary>
    /// Calls <paramref name="show"/> now, and again whenever the value of <paramref name="what"/> has changed, for example at midnight
    /// or at a season's end.
    /// </summary>
    /// <param name="what">Returns all values that are shown, for example as a tuple. Called once a frame, so it has to be fast.</param>
    protected void KeepTrue<T>(Action show, Func<T> what)
    {
        show();
        Object.Add(new Watcher<T>(what, show));
    }

    /// <summary>Calls <paramref name="show"/> now, and again after any of the signals was raised, but at most once a frame.</summary>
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

    /// <summary>Called after <see cref="OnAwake"/> or <see cref="OnStart"/> has thrown an exception: the behaviour may be incomplete.</summary>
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
        // OnAwake may have disabled the behaviour or deactivated its object.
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

    /// <summary>
    /// Disposes of all that was given to <see cref="Keep"/>. Called as soon as the object is destroyed, so that no subscription changes
    /// it before it leaves the tree at the frame's end.
    /// </summary>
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
        catch (Exception exception) when (!errors.Rethrows)
        {
            errors.Report($"{GetType().Name} -> {name}", exception);
            return false;
        }
    }
}
