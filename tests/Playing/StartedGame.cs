using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Data.Saves;
using Corvane.Engine.Files;

namespace Corvane.Tests.Playing;

/// <summary>
/// The game after its start, without a window and without a scene, for tests of its services. A second one in the same folder continues the first,
/// as after a restart.
/// </summary>
public sealed class StartedGame : IDisposable
{
    private readonly GameApplication _game;
    private readonly GameTurn _turn;
    private readonly string _save;
    private bool _isOver;

    /// <summary>Starts the game. That is complete when the constructor returns.</summary>
    /// <param name="folder">The data folder.</param>
    /// <param name="configure">Adds or replaces services.</param>
    /// <param name="throwOnError">Whether errors are thrown, which fails the test. If false, they are only logged, as in the real game.</param>
    public StartedGame(string folder, Action<ContainerBuilder>? configure = null, bool throwOnError = true)
    {
        _save = Path.Combine(folder, "save.json");
        _game = new(new(folder) { Seed = 1 }, Log, throwOnError, builder =>
        {
            TestClock.Register(builder, folder);
            configure?.Invoke(builder);
        });
        _turn = new(_game.Loop);
        Run(() => Get<EntryPoint>().ActivatePoints());
    }

    public TestLog Log { get; } = new();

    public T Get<T>() where T : notnull
    {
        _turn.Take();
        return _game.Services.Resolve<T>();
    }

    /// <summary>Starts a task of the game, and runs frames until it has ended.</summary>
    public void Run(Func<Task> action)
    {
        _turn.Take();
        var task = action();
        for (var frame = 0; !task.IsCompleted; frame++)
        {
            if (frame == 10_000) throw new TimeoutException("The game hangs.");
            _game.Loop.Step(1 / 60f);
        }
        task.GetAwaiter().GetResult();
    }

    /// <summary>Adds to the play time in the save, as if the game had been played that long. No frame runs.</summary>
    public void AddPlayTime(TimeSpan time)
    {
        var store = Get<KeyValueStore>();
        store.SetNumber(PlayTimeController.Key, store.GetNumber(PlayTimeController.Key) + time.TotalHours);
    }

    /// <summary>Ends the game as if its process was killed after one more frame. What that frame hasn't saved is lost.</summary>
    public void Kill()
    {
        _game.Loop.Step(1 / 60f);
        Get<KeyValueStore>().WriteNow();
        KillNow();
    }

    /// <summary>Ends the game as if its process was killed now. Only what the file of the save holds at this moment is left.</summary>
    public void KillNow()
    {
        var saved = File.ReadAllBytes(_save);
        Dispose();
        File.WriteAllBytes(_save, saved);
    }

    public void Dispose()
    {
        if (_isOver) return;
        _isOver = true;
        _game.Dispose();
        _turn.Dispose();
    }
}
