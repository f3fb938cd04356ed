namespace Corvane.Engine.Frame;

/// <summary>
/// Waits on the frame loop. None ever throws: it answers true when it was cut short, because its owner has ended or its condition
/// has failed, and the caller decides whether to go on.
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

    /// <summary>Seconds of game time: slower and faster with the time scale.</summary>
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

    /// <summary>Until a condition holds; it is asked once a frame, first in the next one.</summary>
    public Task<bool> Until(Func<bool> condition, ILifetime? owner = null) => Add(_frame, condition, owner);

    /// <summary>After everything of this frame has been updated, before it is drawn.</summary>
    public Task<bool> EndOfFrame(ILifetime? owner = null) => Add(_frameEnd, static () => true, owner);

    internal void FinishDue() => Finish(_frame);

    internal void FinishFrameEnd() => Finish(_frameEnd);

    private static async Task<bool> Add(List<Wait> waits, Func<bool> condition, ILifetime? owner)
    {
        // The loop resumes the waiting flow at its own points, never in the middle of this list's walk.
        var source = new TaskCompletionSource<bool>(TaskCreationOptions.RunContinuationsAsynchronously);
        waits.Add(new(condition, owner, source));
        // A flow that was resumed before this one may have ended the owner.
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
        catch (Exception exception) when (!errors.ThrowOn)
        {
            errors.Report("Wait", exception);
            wait.Source.SetResult(false);
        }
        return true;
    }
}
