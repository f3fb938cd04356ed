using Autofac;
using Corvane.App;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>
/// Plays battles that nobody sees or hears, while the player looks at the menu. Code is slow when it runs for the first time, and his own
/// first battle would begin with a stall.
/// </summary>
internal sealed class Rehearsal(GameOptions options, ILogger logger, PlayerRank rank, Errors errors, Waits waits, Stage stage) : IStartStep, IDisposable
{
    /// <summary>How many seconds the rehearsal waits at first, so that it doesn't slow down the menu, which is just opening.</summary>
    private const float Pause = 0.3f;

    /// <summary>Reads the tables on a single thread. Otherwise, all processors would be busy just when the player first taps something.</summary>
    private static readonly HelperThreads Reader = new("Reader", 1);

    private readonly CancellationTokenSource _end = new();
    private Task _running = Task.CompletedTask;

    public ETurn Turn => ETurn.Last;

    public void Start() => errors.Forget(nameof(Rehearsal), Begin());

    /// <summary>Ends the rehearsal if it is still running, as nothing may be drawn while the program ends.</summary>
    public void Dispose()
    {
        _end.Cancel();
        Task.WaitAny(_running);
        _end.Dispose();
    }

    private async Task Begin()
    {
        await waits.RealSeconds(Pause);
        // The graphics driver also takes a while for the first blur behind a popup.
        (await stage.Painter.TakeBlurredImage(9, SKColors.Black))?.Dispose();
        var strokes = new FirstStrokes(stage.Assets);
        var page = new SceneObject("First strokes", Rect.Fill()) { strokes };
        stage.Root.Add(page);
        await strokes.DrawAll();
        page.Destroy();
        await (_running = Task.Run(Run));
        // The rehearsal's memory would stay in use for minutes, or be compacted in the middle of a battle.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    /// <summary>Plays the battles on this thread, in a game of its own with an empty save.</summary>
    public void Run()
    {
        var folder = Path.Combine(options.DataFolder, "rehearsal");
        // The folder may be left over from a rehearsal that was cut short.
        SharedFiles.Delete(folder);
        try
        {
            // The tables are read once more for this game: they remember what battles ask for, and the player may be in one at the same time.
            var content = Task.Factory.StartNew(
                () => GameConfig.Load(GameOptions.ContentFolder, logger, ContentFiles.All.Released), CancellationToken.None, TaskCreationOptions.None, Reader);
            using var game = new GameApplication(
                new(folder) { Languages = options.Languages },
                logger,
                configure: services => services.Register(_ => content.GetAwaiter().GetResult()).SingleInstance());
            new TowersRehearsal(game).Play(rank.CurrentRank, _end.Token);
        }
        finally
        {
            SharedFiles.Delete(folder);
        }
    }
}
