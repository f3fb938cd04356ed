using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Data.Saves;
using Corvane.Engine.Files;

namespace Corvane.Tests.Playing;

/// <summary>The game after its start, without a window and without a scene. A second one in the same folder is a restart.</summary>
public sealed class StartedGame : IDisposable
{
    private readonly GameApplication _game;
    private readonly GameTurn _turn;
    private readonly string _save;
    private bool _isOver;

    /// <param name="throwOnError">Otherwise errors are logged, as in the real game.</param>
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

    /// <summary>Steps the game's frames until the task has ended.</summary>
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

    /// <summary>As if so many frames had passed.</summary>
    public void PlayFor(TimeSpan time)
    {
        var store = Get<KeyValueStore>();
        store.SetNumber(PlayTimeController.Key, store.GetNumber(PlayTimeController.Key) + time.TotalHours);
    }

    /// <summary>Ends the process without a farewell: what the last frame did not save is lost.</summary>
    public void Kill()
    {
        _game.Loop.Step(1 / 60f);
        Get<KeyValueStore>().WriteNow();
        KillNow();
    }

    /// <summary>Only what the file holds at this moment is left.</summary>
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
