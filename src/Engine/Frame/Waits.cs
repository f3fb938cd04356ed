namespace Corvane.Engine.Frame;

/// <summary>
/// Waits for frames, times and conditions. The tasks never throw an exception. Their result is true if the wait was cut short, since its
/// owner has ended or its condition has thrown an exception: then the caller should usually return.
/// </summary>
public sealed class Waits(Clock clock, Errors errors)
{
    private sealed record Wait(Func<bool> IsOver, ILifetime? Owner, TaskCompletionSource<bool> Source);

    private readonly List<Wait> _frame = [];
    private readonly List<Wait> _frameEnd = [];

    public Task<bool> NextFrame(ILifetime? owner = null) => Frames(1, owner);

    public Task<bool> Frames(int count, ILifetime? owner = null)
    {
        var last = clock.Frame + count;
        return Until(() => clock.Frame >= last, owner);
    }

    /// <summary>Waits for a time in game time, which runs faster or slower with the clock's time scale.</summary>
    public Task<bool> Seconds(float seconds, ILifetime? owner = null)
    {
        var end = clock.Time + seconds;
        return Until(() => clock.Time >= end, owner);
    }

    public Task<bool> RealSeconds(float seconds, ILifetime? owner = null)
    {
        var end = clock.RealTime + seconds;
        return Until(() => clock.RealTime >= end, owner);
    }

    /// <summary>Waits until a condition holds. It is checked once a frame, after the updates of all behaviours.</summary>
    public Task<bool> Until(Func<bool> condition, ILifetime? owner = null) => Add(_frame, condition, owner);

    /// <summary>Waits until everything was updated in this frame, but not drawn yet.</summary>
    public Task<bool> EndOfFrame(ILifetime? owner = null) => Add(_frameEnd, static () => true, owner);

    internal void FinishDue() => Finish(_frame);

    internal void FinishFrameEnd() => Finish(_frameEnd);

    private static async Task<bool> Add(List<Wait> waits, Func<bool> condition, ILifetime? owner)
    {
        // The waiting method is resumed by the frame loop, not while this list is being gone through.
        var source = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        waits.Add(new(condition, owner, source));
        // A method that was resumed before this one may have ended the owner.
        return !await source.Task || HasEnded(owner);
    }

    private static bool HasEnded(ILifetime? owner) => owner is { IsAlive: false };

    private void Finish(List<Wait> waits)
    {
        var kept = 0;
        for (var i = 0; i < waits.Count; i++)
        {
            var wait = waits[i];
            if (HasEnded(wait.Owner)) wait.Source.SetResult(false);
            else if (!TryFinish(wait)) waits[kept++] = wait;
        }
        waits.RemoveRange(kept, waits.Count - kept);
    }

    private bool TryFinish(Wait wait)
    {
        try
        {
            if (!wait.IsOver()) return false;
            wait.Source.SetResult(true);
        }
        catch (Exception exception) when (!errors.Rethrows)
        {
            errors.Report("Wait", exception);
            wait.Source.SetResult(false);
        }
        return true;
    }
}
