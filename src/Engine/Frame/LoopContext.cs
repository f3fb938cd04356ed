using System.Collections.Concurrent;

namespace Corvane.Engine.Frame;

/// <summary>Brings every <c>await</c> of the game back to the frame loop.</summary>
internal sealed class LoopContext(Errors errors) : SynchronizationContext
{
    /// <summary>A chain of popups needs a few rounds; two flows that wake each other for ever must not hang the window.</summary>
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
