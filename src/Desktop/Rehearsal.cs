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
/// While the player looks at his menu, his towers fight battles that nobody sees or hears. Code is slow at its first run: his own
/// first battle would begin with a jolt.
/// </summary>
internal sealed class Rehearsal(GameOptions options, ILogger logger, PlayerRank rank, Errors errors, Waits waits, Stage stage) : IStartStep, IDisposable
{
    /// <summary>Until then the menu opens, and has the machine for itself.</summary>
    private const float Pause = 0.3f;

    /// <summary>All processors would be busy with the tables, just when the player first taps something.</summary>
    private static readonly HelperThreads Reader = new("Reader", 1);

    private readonly CancellationTokenSource _end = new();
    private Task _running = Task.CompletedTask;

    public ETurn Turn => ETurn.Last;

    public void Start() => errors.Forget(nameof(Rehearsal), Begin());

    /// <summary>The player leaves before it is over: nothing may go on drawing while the program ends.</summary>
    public void Dispose()
    {
        _end.Cancel();
        Task.WaitAny(_running);
        _end.Dispose();
    }

    private async Task Begin()
    {
        await waits.RealSeconds(Pause);
        // The graphics driver, too, takes its time for the first blur behind a popup.
        (await stage.Painter.TakePicture(9, SKColors.Black))?.Dispose();
        var strokes = new FirstStrokes(stage.Assets);
        var page = new SceneObject("First strokes", Rect.Fill()) { strokes };
        stage.Root.Add(page);
        await strokes.DrawAll();
        page.Destroy();
        await (_running = Task.Run(Run));
        // What it had would stay for minutes, or leave holes between the player's objects: to close them would hold up a battle.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    public void Run()
    {
        var folder = Path.Combine(options.DataFolder, "rehearsal");
        // The last one may have been cut short.
        SharedFiles.Delete(folder);
        try
        {
            // It reads tables of its own: they note down what battles ask of them, and the player may be in one, too.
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
