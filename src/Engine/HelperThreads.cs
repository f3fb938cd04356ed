using System.Collections.Concurrent;

namespace Corvane.Engine;

/// <summary>Runs tasks on threads of its own while the game goes on, such as painting images for the next frames.</summary>
public sealed class HelperThreads : TaskScheduler
{
    /// <summary>The tasks that wait for a thread. The newest one is run first, since the player is waiting for it.</summary>
    private readonly BlockingCollection<Task> _tasks = new(new ConcurrentStack<Task>());

    /// <summary>How many tasks are waiting or running.</summary>
    private int _open;

    public HelperThreads(string name, int count)
    {
        MaximumConcurrencyLevel = count;
        for (var i = 0; i < count; i++) new Thread(Work) { Name = name, IsBackground = true }.Start();
    }

    public override int MaximumConcurrencyLevel { get; }

    /// <summary>Waits until all tasks are done, but for two seconds at most.</summary>
    public void Finish() => SpinWait.SpinUntil(() => Volatile.Read(ref _open) == 0, TimeSpan.FromSeconds(2));

    protected override IEnumerable<Task> GetScheduledTasks() => _tasks;

    protected override void QueueTask(Task task)
    {
        Interlocked.Increment(ref _open);
        _tasks.Add(task);
    }

    /// <summary>Lets a thread that waits for a task run it by itself, if no helper thread has begun it.</summary>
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
