namespace Corvane.Engine.Animation;

/// <summary>
/// A change over time. It takes its start values from what is there when it begins, so that steps of a sequence
/// follow each other.
/// </summary>
public abstract class Tween(float duration)
{
    public const int Forever = int.MaxValue;

    private TaskCompletionSource<bool>? _finished;
    private int _rounds = 1, _round;
    private bool _begun, _returns;

    /// <summary>Seconds that one round takes.</summary>
    public float Duration { get; protected set; } = duration;

    /// <summary>Seconds that all rounds take.</summary>
    public float TotalDuration => _rounds == Forever ? float.PositiveInfinity : Duration * _rounds;

    /// <summary>Seconds since the start, over all rounds.</summary>
    public float Time { get; private set; }

    public bool IsPlaying { get; private set; }

    /// <summary>Plays the change several times.</summary>
    /// <param name="returning">Whether every second round runs backwards.</param>
    public Tween Repeat(int rounds = Forever, bool returning = false)
    {
        if (Duration <= 0) throw new InvalidOperationException("What takes no time can't be repeated.");
        (_rounds, _returns) = (rounds, returning);
        return this;
    }

    /// <summary>Ends the tween where it stands.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        _finished?.TrySetResult(true);
    }

    /// <summary>Ends the tween at its end, with all callbacks on the way. An endless one ends its current round.</summary>
    public void Finish()
    {
        if (!IsPlaying) return;
        GoTo(_rounds == Forever ? Duration * (_round + 1) : TotalDuration);
        Complete();
    }

    /// <summary>Puts everything back to where the tween began, and goes on from there if it plays.</summary>
    public void Rewind()
    {
        if (!_begun) return;
        (Time, _round) = (0, 0);
        Undo();
    }

    /// <summary>Waits for the end without ever throwing: true when the tween was stopped before it.</summary>
    public Task<bool> WhenDone()
    {
        if (!IsPlaying) return Task.FromResult(Time < TotalDuration);
        // The flow that waits goes on at the loop's own points, never in the middle of the animations.
        _finished ??= new(TaskCreationOptions.RunContinuationsAsynchronously);
        return _finished.Task;
    }

    internal void Start()
    {
        if (IsPlaying) throw new InvalidOperationException("The tween already plays.");
        (IsPlaying, _finished) = (true, null);
        Forget();
        GoTo(0);
    }

    internal void Advance(float deltaTime)
    {
        if (!IsPlaying) return;
        GoTo(Time + deltaTime);
        if (Time >= TotalDuration) Complete();
    }

    /// <summary>Shows the moment of a time, which may also lie before the current one.</summary>
    internal void GoTo(float time)
    {
        if (!_begun)
        {
            _begun = true;
            Begin();
        }
        Time = Math.Clamp(time, 0, TotalDuration);
        var round = _rounds == 1 ? 0 : Math.Min((int)(Time / Duration), _rounds - 1);
        // Each round is played to its end, so that nothing on the way is left out.
        while (_round < round)
        {
            Show(IsBackwards ? 0 : Duration);
            _round++;
            if (!_returns) Undo();
        }
        _round = round;
        var within = Time - round * Duration;
        Show(IsBackwards ? Duration - within : within);
    }

    /// <summary>The next start takes its start values anew.</summary>
    internal virtual void Forget() => (_begun, _round, Time) = (false, 0, 0);

    protected virtual void Begin() { }

    /// <summary>Shows one moment of a round.</summary>
    protected abstract void Show(float time);

    /// <summary>Shows what was there before the first moment.</summary>
    protected abstract void Undo();

    private bool IsBackwards => _returns && _round % 2 == 1;

    private void Complete()
    {
        IsPlaying = false;
        _finished?.TrySetResult(false);
    }
}
