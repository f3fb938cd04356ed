using System.Collections;
using Corvane.Engine.Scene;

namespace Corvane.Engine.Animation;

/// <summary>
/// A state machine whose states play clips. It is written as one expression: a collection initializer holds the states. It begins with the
/// first state whose condition holds, or else with the first one.
/// </summary>
public sealed class Animator : Behaviour, IAnimate, IEnumerable<AnimatorState>
{
    private readonly List<AnimatorState> _states = [];
    private readonly Dictionary<string, float> _numbers = [];
    private AnimatorState? _current, _next;
    private float _nextTime;
    private bool _moving, _ended;

    public float Speed { get; set; } = 1;

    public AnimatorState this[string state] => Find(state) ?? throw new ArgumentException($"{Object.Name} has no state {state}.");

    /// <summary>Adds a state. Called by the collection initializer.</summary>
    public void Add(AnimatorState state) => _states.Add(state);

    public bool HasState(string state) => Find(state) is not null;

    public bool IsCurrent(string state) => _current?.Name == state;

    /// <summary>Whether the state is current and its clip hasn't ended yet.</summary>
    public bool IsPlaying(string state) => IsCurrent(state) && !_ended;

    public bool GetBool(string name) => GetFloat(name) != 0;

    public int GetInt(string name) => (int)GetFloat(name);

    public float GetFloat(string name) => _numbers.GetValueOrDefault(name);

    public void SetBool(string name, bool value) => SetFloat(name, value ? 1 : 0);

    public void SetInt(string name, int value) => SetFloat(name, value);

    /// <summary>Sets a parameter. If it has changed, the animator enters the first state whose condition holds now, if there is one.</summary>
    public void SetFloat(string name, float value)
    {
        if (_numbers.TryGetValue(name, out var before) && before == value) return;
        _numbers[name] = value;
        if (FindByCondition() is { } state && state != _current) Enter(state);
    }

    /// <summary>Enters the first state with this trigger whose condition holds. Does nothing if there is none.</summary>
    public void SetTrigger(string trigger)
    {
        foreach (var state in _states)
            if (state.Trigger == trigger && state.When?.Invoke(this) != false)
            {
                Enter(state);
                return;
            }
    }

    /// <summary>Enters a state, at a share of its clip from 0 to 1.</summary>
    /// <returns>False if there is no such state.</returns>
    public bool Play(string state, float normalizedTime = 0)
    {
        if (Find(state) is not { } found) return false;
        Enter(found, normalizedTime);
        return true;
    }

    /// <summary>
    /// Resets all parameters and begins with the first state again, for an object that is used a second time. Also enables the animator.
    /// </summary>
    public void Restart()
    {
        Enabled = true;
        _numbers.Clear();
        if (_current is not null) Begin();
    }

    void IAnimate.Animate(float deltaTime)
    {
        if (_current is not { } state || _ended) return;
        if (state.Clip is { } clip)
        {
            var speed = state.SpeedBy is { } parameter ? Speed * GetFloat(parameter) : Speed;
            Move(clip, clip.Time + deltaTime * speed);
        }
        if (_next is null && (state.Clip is null || state.Clip.Time >= state.Clip.TotalDuration))
        {
            _ended = true;
            var next = state.Next is { } name ? this[name] : FindByCondition();
            if (next is not null && next != state) Enter(next);
        }
        else if (_next is { } asked) Enter(asked, _nextTime);
    }

    public IEnumerator<AnimatorState> GetEnumerator() => _states.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    protected override void OnAwake()
    {
        if (_current is null) Begin();
    }

    private void Begin()
    {
        if ((FindByCondition() ?? _states.FirstOrDefault()) is { } first) Enter(first);
    }

    private AnimatorState? Find(string name)
    {
        foreach (var state in _states)
            if (state.Name == name) return state;
        return null;
    }

    private AnimatorState? FindByCondition()
    {
        foreach (var state in _states)
            if (state.Trigger is null && state.When?.Invoke(this) == true) return state;
        return null;
    }

    private void Enter(AnimatorState state, float normalizedTime = 0)
    {
        // A callback of the clip has asked for another state. It is entered after the clip's current step.
        if (_moving)
        {
            (_next, _nextTime) = (state, normalizedTime);
            return;
        }
        // If a state jumps within its own clip, it doesn't begin anew: callbacks that were called already aren't called again.
        var goesOn = state == _current && normalizedTime > 0;
        (_current, _next, _ended) = (state, null, false);
        if (state.Clip is not { } clip) return;
        if (!goesOn) clip.Forget();
        Move(clip, normalizedTime * clip.Duration);
    }

    private void Move(Tween clip, float time)
    {
        _moving = true;
        try
        {
            clip.GoTo(time);
        }
        finally
        {
            _moving = false;
        }
    }
}
