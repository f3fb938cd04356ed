using System.Numerics;
using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Battle;
using Corvane.Battle.Abilities;
using Corvane.Battle.End;
using Corvane.Config;
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities;
using Corvane.Meta.Coop;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Profile;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Meta.Shop.Views;
using Corvane.Ui;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>
/// While the player looks at his menu, a second game that nobody sees or hears opens what he will open, and fights a battle
/// with his towers. Code is slow at its first run: his own first battle would stand still for a third of a second.
/// </summary>
internal sealed class Rehearsal(GameOptions options, ILogger logger, Errors errors, Waits waits, Stage stage) : IStartStep, IDisposable
{
    /// <summary>Until then the menu opens, and has the machine for itself.</summary>
    private const float Pause = 0.3f;

    private const float Frame = 0.1f;

    /// <summary>The button below the statistics of a battle.</summary>
    private static readonly Vector2 Continue = new(540, 110);

    /// <summary>Those with the most code of their own.</summary>
    private static readonly Type[] Pages = [typeof(SettingsScreen), typeof(RatingScreen), typeof(QuestsScreen), typeof(BattlePassScreen), typeof(CritRewardsScreen), typeof(CoopScreen), typeof(DnaBoosterScreen), typeof(PlayerAccountScreen)];

    /// <summary>All processors would be busy with the tables, just when the player first taps something.</summary>
    private static readonly QuietThreads Reader = new("Reader", 1);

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
        await waits.Until(() => strokes.IsOver);
        page.Destroy();
        await (_running = Task.Run(Run));
        // What it had would stay for minutes, or leave holes between the player's objects: to close them would hold up a battle.
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, blocking: true, compacting: true);
    }

    public void Run()
    {
        var folder = Path.Combine(options.DataFolder, "rehearsal");
        // The last one may have been cut short.
        Clear();
        try
        {
            const string save = "save.json";
            Directory.CreateDirectory(folder);
            if (File.Exists(Path.Combine(options.DataFolder, save))) File.Copy(Path.Combine(options.DataFolder, save), Path.Combine(folder, save));
            // It reads tables of its own: they note down what battles ask of them, and the player may be in one, too.
            var content = Task.Factory.StartNew(() => GameConfig.Load(GameOptions.ContentFolder, logger, ContentFiles.All.Released), CancellationToken.None, TaskCreationOptions.None, Reader);
            using var game = new GameApplication(
                new(folder) { Languages = options.Languages }, logger, configure: services => services.Register(_ => content.GetAwaiter().GetResult()).SingleInstance());
            Play(game);
        }
        finally
        {
            Clear();
        }

        void Clear()
        {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
    }

    private void Play(GameApplication game)
    {
        using var pixels = SKSurface.Create(new SKImageInfo(270, 480, SKColorType.Bgra8888, SKAlphaType.Premul));
        var surface = new Surface(pixels.Canvas, 270, 480, SKColorType.Bgra8888, null);
        game.Loop.Resize(surface.Width, surface.Height);
        var (scenes, tutorial) = (Get<SceneLoader>(), Get<TutorialData>());
        var loading = Task.CompletedTask;
        // What happens here must not reach the player's other devices.
        Get<StoreGameServices>().Signout();
        game.Loop.Do(() => loading = Get<EntryPoint>().ActivatePoints());
        while (!loading.IsCompleted) Wait(Frame);
        tutorial.FinishedTutorial.Value = tutorial.FinishedGameTutorial.Value = Get<DevSettings>().PlayerAsBot = true;

        Do(scenes.GoToMenuScene, 1);
        var screens = scenes.Services!.Resolve<Screens>();
        var items = scenes.Services!.Resolve<InventoryItemScreenService>();
        foreach (var tab in Enum.GetValues<EMenuTab>())
        {
            game.Loop.Do(() => screens.Screen<MainScreen>()!.GoTo(tab));
            Wait(0.3f);
        }
        // With all its shelves at a time.
        game.Loop.Do(() => screens.Screen<MainScreen>()!.GoTo<ShopScreen>(static shop =>
        {
            foreach (var shelf in shop.Object.GetInChildren<BaseShopTabController>()) shelf.Object.Active = true;
        }));
        Wait(0.3f);
        // Each covers the last one.
        foreach (var page in Pages) Do(() => screens.ShowScreenOnMainLayer(page), 0.4f);
        foreach (var activity in scenes.Services!.Resolve<IEnumerable<IMetaGameActivityController>>().Where(static activity => activity.IsOpen()))
            Do(() => activity.Open(screens), 0.4f);
        Do(() => items.TryOpenCardScreen(new(EInventoryType.CharacterCard, 1, 1)), 0.4f);
        Do(() => items.OpenRewardScreen([new(EInventoryType.SoftCurrency, 10), new(EInventoryType.CharacterCard, 1, 1)]), 1.5f);
        Do(() => items.ShowChest(Get<ChestGenerationService>().GenerateChest(ChestsConfig.WinChest)), 1.5f);
        Get<SceneDataTransfer>().SetupPvpData();
        Do(() => screens.ShowScreenOnMainLayer<LoadingBattleScreen>(), 14);
        game.Loop.Do(() => scenes.Services!.Resolve<ScopeWorld>().World.GiveUp());
        Wait(4);
        // The first tap shows all of the statistics at once, the next one goes on to the result.
        Tap(Continue);
        Tap(Continue);
        Do(scenes.GoToMenuScene, Frame);
        new TowersRehearsal(game).Play(_end.Token);

        T Get<T>() where T : notnull => game.Services.Resolve<T>();

        void Do(Func<Task> action, float seconds)
        {
            game.Loop.Do(() => game.Loop.Errors.Forget(nameof(Rehearsal), action()));
            Wait(seconds);
        }

        void Tap(Vector2 place)
        {
            game.Loop.Pointer.Down(place);
            Wait(Frame);
            game.Loop.Pointer.Up(place);
            Wait(0.5f);
        }

        void Wait(float seconds)
        {
            for (; seconds > 0; seconds -= Frame)
            {
                _end.Token.ThrowIfCancellationRequested();
                game.Loop.Step(Frame);
                game.Loop.Draw(surface);
            }
        }
    }
}
