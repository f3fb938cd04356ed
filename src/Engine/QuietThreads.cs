using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Corvane.Engine;

/// <summary>
/// Threads that step back for those that draw the frame. Software OpenGL shares each frame out among all processors: it
/// waits for the last part if one of them is busy with something else.
/// </summary>
public sealed partial class QuietThreads : TaskScheduler
{
    /// <summary>On Linux, where each thread has its own. Much more, and nothing would get done while another program is busy.</summary>
    private const int Niceness = 8;

    /// <summary>The newest first: the player waits for that.</summary>
    private readonly BlockingCollection<Task> _tasks = new(new ConcurrentStack<Task>());

    private int _open;

    public QuietThreads(string name, int count)
    {
        MaximumConcurrencyLevel = count;
        for (var i = 0; i < count; i++) new Thread(Work) { Name = name, IsBackground = true, Priority = ThreadPriority.BelowNormal }.Start();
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
        if (OperatingSystem.IsLinux()) _ = SetPriority(0, 0, Niceness);
        foreach (var task in _tasks.GetConsumingEnumerable())
        {
            TryExecuteTask(task);
            Interlocked.Decrement(ref _open);
        }
    }

    [LibraryImport("libc", EntryPoint = "setpriority")]
    private static partial int SetPriority(int kind, int id, int niceness);
}
