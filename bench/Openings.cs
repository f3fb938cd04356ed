using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Desktop;
using Corvane.Engine.Platform;
using Corvane.Meta.Chests;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>The slowest frame of whatever opens, for the first time and again, in processor time.</summary>
internal sealed class Openings : IDisposable
{
    private const float Frame = 1 / 60f;
    private const int Width = 540, OtherWidth = 720;

    private readonly Player _player = Player.InMenu(throwOnError: false);
    private readonly Pane _pane;

    private Openings() => _pane = new(_player.Loop, Width, Width * 16 / 9);

    public static void Measure()
    {
        ImageMemory.GiveBackLargeBlocks();
        using var openings = new Openings();
        openings.Run();
    }

    public void Dispose()
    {
        _pane.Dispose();
        _player.Dispose();
    }

    private void Run()
    {
        Look("menu", 1, static () => { });
        using (var rehearsal = new Rehearsal(_player.Get<GameOptions>(), new ConsoleLogger(), _player.Loop.Errors)) Task.Run(rehearsal.Run).Wait();
        for (var round = 1; round <= 3; round++)
        {
            Console.WriteLine($"time {round}");
            foreach (var tab in Enum.GetValues<EMenuTab>()) Look($"tab {tab}", 1.2f, () => _player.Open.OfType<MainScreen>().First().GoTo(tab));
            Look("settings", 1, () => _ = _player.Get<Screens>().ShowScreenOnMainLayer<SettingsScreen>());
            _player.Loop.Do(() => _player.Open.OfType<SettingsScreen>().FirstOrDefault()?.Close());
            _player.Wait(1);
            OpenChest();
            Resize("menu");
            Look("battle", 9, () => _ = _player.Get<SceneLoader>().GoToBattleScene());
            Resize("battle");
            Look("way back", 2, () => _ = _player.Get<SceneLoader>().GoToMenuScene());
        }
    }

    private void OpenChest()
    {
        var chest = _player.Get<ChestGenerationService>().GenerateChest(ChestsConfig.WinChest);
        Look("chest", 2, () => _ = _player.Get<InventoryItemScreenService>().ShowChest(chest));
        for (var card = 0; card < 3; card++) Look($"card {card + 1} of the chest", 1.2f, () => _player.Tap(540, 900));
        _player.Loop.Do(() => _player.Open.OfType<ChestScreen>().FirstOrDefault()?.Close());
        _player.Wait(1);
    }

    private void Resize(string what)
    {
        Look($"larger {what}", 2, () => _pane.Resize(OtherWidth, OtherWidth * 16 / 9));
        Look($"smaller {what}", 2, () => _pane.Resize(Width, Width * 16 / 9));
    }

    private void Look(string what, float seconds, Action open)
    {
        var (worstStep, worstDraw, worst, at, over) = (0d, 0d, 0d, 0f, 0);
        _player.Loop.Do(() => _player.Loop.Errors.Forget(what, Open()));
        for (var time = 0f; time < seconds; time += Frame)
        {
            var start = ThreadClock.Milliseconds;
            _player.Loop.Step(Frame);
            var step = ThreadClock.Milliseconds - start;
            _pane.Draw();
            var all = ThreadClock.Milliseconds - start;
            if (all > 33) over++;
            if (all > worst) (worst, worstStep, worstDraw, at) = (all, step, all - step, time);
        }
        Console.WriteLine($"{what,-24} worst frame {worst,6:0.0} ms after {at:0.00} s: step {worstStep:0.0}, drawing {worstDraw:0.0}; {over} over 33 ms");

        // Within a frame, as after a tap.
        async Task Open()
        {
            await _player.Loop.Waits.NextFrame();
            open();
        }
    }
}
