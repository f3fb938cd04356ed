/*
 * Runs the game through its menu, pages and one battle on the calling thread, with a small bitmap
 * in place of a window. Play calls Start, VisitMenu and Fight in that order, as the later ones
 * need what Start has loaded. The loop is stepped and drawn only in Wait; Do and Tap start
 * something and then call it. A cancelled token ends everything by an exception from there.
 */
using System.Numerics;
using Autofac;
using Corvane.App;
using Corvane.App.Start;
using Corvane.Battle.End;
using Corvane.Battle;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Drawing;
using Corvane.Meta.Activities;
using Corvane.Meta.MatchFlow.Search;
using Corvane.Meta.Menu;
using Corvane.Ui;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>Goes to the menu's tabs, to all pages that are <see cref="IRehearsed"/>, and through a battle to its result.</summary>
internal sealed class PagesRehearsal(GameApplication game, Surface surface, CancellationToken end)
{
    private const int Width = 270, Height = 480;
    /// <summary>
    /// In seconds of the loop's time, not the clock's: the 14 of Search last only as long as about
    /// 140 frames take to compute.
    /// </summary>
    private const float Frame = 0.1f, Glance = 0.6f, Search = 14, Defeat = 4;

    /// <summary>The button below the statistics of a battle.</summary>
    private static readonly Vector2 Continue = new(540, 110);

    private readonly SceneLoader _scenes = game.Services.Resolve<SceneLoader>();

    public static void Play(GameApplication game, CancellationToken end)
    {
        using var pixels = SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Bgra8888, SKAlphaType.Premul));
        game.Loop.Resize(Width, Height);
        var rehearsal = new PagesRehearsal(game, new(pixels.Canvas, Width, Height, SKColorType.Bgra8888, null), end);
        rehearsal.Start();
        rehearsal.VisitMenu();
        rehearsal.Fight();
    }

    private void Start()
    {
        // What happens here must not reach the player's other devices.
        game.Services.Resolve<StoreGameServices>().Signout();
        var loading = Task.CompletedTask;
        // Do has to run the action before it returns, as loading is a completed task until then
        // and the next line wouldn't wait.
        game.Loop.Do(() => loading = game.Services.Resolve<EntryPoint>().ActivatePoints());
        while (!loading.IsCompleted) Wait(Frame);
        var tutorial = game.Services.Resolve<TutorialData>();
        tutorial.FinishedTutorial.Value = tutorial.FinishedGameTutorial.Value = game.Services.Resolve<DevSettings>().PlayerAsBot = true;
    }

    private void VisitMenu()
    {
        Do(_scenes.GoToMenuScene, 1);
        var screens = _scenes.Services!.Resolve<Screens>();
        foreach (var tab in Enum.GetValues<EMenuTab>())
        {
            game.Loop.Do(() => screens.Screen<MainScreen>()!.GoTo(tab));
            Wait(Glance);
        }
        // Each covers the last one.
        foreach (var page in GameTypes.Of<IRehearsed>())
            Do(() => screens.ShowScreenOnMainLayer(page, static screen => ((IRehearsed)screen).Rehearse()), Glance);
        foreach (var activity in _scenes.Services!.Resolve<IEnumerable<IMetaGameActivityController>>().Where(static activity => activity.IsOpen()))
            Do(() => activity.Open(screens), Glance);
    }

    private void Fight()
    {
        game.Services.Resolve<SceneDataTransfer>().SetupPvpData();
        // The battle's scene must be there when this wait is over, because the world is then taken
        // from the current scene's services.
        Do(() => _scenes.Services!.Resolve<Screens>().ShowScreenOnMainLayer<LoadingBattleScreen>(), Search);
        game.Loop.Do(() => _scenes.Services!.Resolve<ScopeWorld>().World.GiveUp());
        Wait(Defeat);
        // The first tap shows all of the statistics at once, the next one goes on to the result.
        Tap(Continue);
        Tap(Continue);
        Do(_scenes.GoToMenuScene, Frame);
    }

    /// <summary>
    /// Doesn't wait for the action's task: if that takes longer than the given seconds, the next
    /// step begins while it is still running.
    /// </summary>
    private void Do(Func<Task> action, float seconds)
    {
        game.Loop.Do(() => game.Loop.Errors.Forget(nameof(Rehearsal), action()));
        Wait(seconds);
    }

    private void Tap(Vector2 place)
    {
        game.Loop.Pointer.Down(place);
        Wait(Frame);
        game.Loop.Pointer.Up(place);
        Wait(Glance);
    }

    /// <summary>
    /// Rounds up to whole frames: 0.05 seconds make one, just as 0.1 do, and zero makes none.
    /// </summary>
    private void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= Frame)
        {
            end.ThrowIfCancellationRequested();
            game.Loop.Step(Frame);
            game.Loop.Draw(surface);
        }
    }
}
