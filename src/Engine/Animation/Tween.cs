namespace Corvane.Engine.Animation;

/// <summary>
/// An animation that changes something over time. It reads the start values when it begins, so that the steps of a sequence continue each
/// other.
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

    /// <summary>Makes the tween play several rounds in a row.</summary>
    /// <param name="returning">Whether every second round runs backwards.</param>
    public Tween Repeat(int rounds = Forever, bool returning = false)
    {
        if (Duration <= 0) throw new InvalidOperationException("What takes no time can't be repeated.");
        (_rounds, _returns) = (rounds, returning);
        return this;
    }

    /// <summary>Ends the tween and leaves everything as it is now.</summary>
    public void Stop()
    {
        if (!IsPlaying) return;
        IsPlaying = false;
        _finished?.TrySetResult(true);
    }

    /// <summary>
    /// Ends the tween by skipping to its last moment. All callbacks on the way are called. An endless tween skips to the end of its current
    /// round.
    /// </summary>
    public void Finish()
    {
        if (!IsPlaying) return;
        GoTo(_rounds == Forever ? Duration * (_round + 1) : TotalDuration);
        Complete();
    }

    /// <summary>Resets everything to the start values. If the tween is playing, it goes on from there.</summary>
    public void Rewind()
    {
        if (!_begun) return;
        (Time, _round) = (0, 0);
        Undo();
    }

    /// <summary>Waits for the tween's end, and never throws an exception.</summary>
    /// <returns>True if the tween was stopped before its end.</returns>
    public Task<bool> WhenDone()
    {
        if (!IsPlaying) return Task.FromResult(Time < TotalDuration);
        // The waiting method is resumed by the frame loop, not in the middle of the animations.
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

    /// <summary>Shows the tween as it is at a time, in seconds since its start. The time may also lie before the current one.</summary>
    internal void GoTo(float time)
    {
        if (!_begun)
        {
            _begun = true;
            Begin();
        }
        Time = Math.Clamp(time, 0, TotalDuration);
        var round = _rounds == 1 ? 0 : Math.Min((int)(Time / Duration), _rounds - 1);
        // Rounds that are skipped are played to their ends, so that none of their callbacks is left out.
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

    /// <summary>Resets the tween, so that it reads the start values again when it next begins.</summary>
    internal virtual void Forget() => (_begun, _round, Time) = (false, 0, 0);

    /// <summary>Called before the first moment is shown, to read the start values.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows one moment of a round.</summary>
    /// <param name="time">In seconds since the start of the round.</param>
    protected abstract void Show(float time);

    /// <summary>Restores what was there before the first moment.</summary>
    protected abstract void Undo();

    private bool IsBackwards => _returns && _round % 2 == 1;

    private void Complete()
    {
        IsPlaying = false;
        _finished?.TrySetResult(false);
    }
}
