using System.Diagnostics;
using Corvane.Config.Chests;
using Corvane.Meta.Chests;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>The slowest frame of whatever opens, for the first time and again. The first time also compiles code.</summary>
internal sealed class Openings : IDisposable
{
    private const float Frame = 1 / 60f;

    private readonly Player _player = Player.InMenu(throwOnError: false);
    private readonly Canvas _canvas = new(540, 960);

    public static void Measure()
    {
        using var openings = new Openings();
        openings.Run();
    }

    public void Dispose()
    {
        _canvas.Dispose();
        _player.Dispose();
    }

    private void Run()
    {
        _player.Loop.Stage.Painter.MostForNew = TimeSpan.FromMilliseconds(8);
        Look("menu", 1, static () => { });
        for (var round = 1; round <= 3; round++)
        {
            Console.WriteLine($"time {round}");
            foreach (var tab in Enum.GetValues<EMenuTab>()) Look($"tab {tab}", 1.2f, () => _player.Open.OfType<MainScreen>().First().GoTo(tab));
            Look("settings", 1, () => _ = _player.Get<Screens>().ShowScreenOnMainLayer<SettingsScreen>());
            _player.Loop.Do(() => _player.Open.OfType<SettingsScreen>().FirstOrDefault()?.Close());
            _player.Wait(1);
            OpenChest();
            Look("battle", 9, () => _ = _player.Get<SceneLoader>().GoToBattleScene());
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

    private void Look(string what, float seconds, Action open)
    {
        var (worstStep, worstDraw, worst, at, over) = (0d, 0d, 0d, 0f, 0);
        var opened = false;
        for (var time = 0f; time < seconds; time += Frame)
        {
            var start = Stopwatch.GetTimestamp();
            if (!opened) _player.Loop.Do(open);
            opened = true;
            _player.Loop.Step(Frame);
            var step = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            _player.Loop.Draw(_canvas.Surface);
            var all = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            if (all > 33) over++;
            if (all > worst) (worst, worstStep, worstDraw, at) = (all, step, all - step, time);
        }
        Console.WriteLine($"{what,-24} worst frame {worst,6:0.0} ms after {at:0.00} s: step {worstStep:0.0}, drawing {worstDraw:0.0}; {over} over 33 ms");
    }
}
