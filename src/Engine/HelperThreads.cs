using System.Collections.Concurrent;

namespace Corvane.Engine;

/// <summary>Threads that do what the frame needs soon, while the game goes on.</summary>
public sealed class HelperThreads : TaskScheduler
{
    /// <summary>The newest first: the player waits for that.</summary>
    private readonly BlockingCollection<Task> _tasks = new(new ConcurrentStack<Task>());

    private int _open;

    public HelperThreads(string name, int count)
    {
        MaximumConcurrencyLevel = count;
        for (var i = 0; i < count; i++) new Thread(Work) { Name = name, IsBackground = true }.Start();
    }

    public override int MaximumConcurrencyLevel { get; }

    /// <summary>Waits until nobody does anything, but not for ever.</summary>
    public void Finish() => SpinWait.SpinUntil(() => Volatile.Read(ref _open) == 0, TimeSpan.FromSeconds(2));

    protected override IEnumerable<Task> GetScheduledTasks() => _tasks;

    protected override void QueueTask(Task task)
    {
        Interlocked.Increment(ref _open);
        _tasks.Add(task);
    }

    /// <summary>Whoever waits for something that nobody has begun does it himself.</summary>
    protected override bool TryExecuteTaskInline(Task task, bool taskWasPreviouslyQueued) => TryExecuteTask(task);

    private void Work()
    {
        foreach (var task in _tasks.GetConsumingEnumerable())
        {
            TryExecuteTask(task);
            Interlocked.Decrement(ref _open);
        }
    }
}
