using System.Collections.Concurrent;

namespace Corvane.Engine.Frame;

/// <summary>Continues every <c>await</c> of the game in the frame loop.</summary>
internal sealed class LoopContext(Errors errors) : SynchronizationContext
{
    /// <summary>
    /// How often <see cref="Run"/> runs what was added meanwhile. A chain of popups needs a few rounds, but two methods that always resume
    /// each other must not hang the window.
    /// </summary>
    private const int MostRounds = 100;

    private readonly ConcurrentQueue<(SendOrPostCallback Callback, object? State)> _posted = [];

    public Errors Errors => errors;

    public override void Post(SendOrPostCallback d, object? state) => _posted.Enqueue((d, state));

    public override void Send(SendOrPostCallback d, object? state) => d(state);

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        for (var round = 0; round < MostRounds && !_posted.IsEmpty; round++)
            for (var left = _posted.Count; left > 0 && _posted.TryDequeue(out var next); left--)
                errors.Guard("Continuation", () => next.Callback(next.State));
    }
}
