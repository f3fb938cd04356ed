using System.Numerics;
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Desktop;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>The slowest frame of whatever opens, for the first time and again.</summary>
internal sealed class Openings(Player player, Action<int, int> resize)
{
    private const float Frame = 1 / 60f;
    private const int Most = 33;
    private const int Width = 540, OtherWidth = 720;

    private double _worst, _worstAt, _sum, _since;
    private int _frames, _over;
    private bool _isOver;

    /// <summary>In processor time, drawn in memory: also tells the truth while the machine is busy with other things.</summary>
    public static void Measure()
    {
        using var player = Player.InMenu(throwOnError: false);
        using (var rehearsal = new Rehearsal(player.Get<GameOptions>(), new ConsoleLogger(), player.Loop.Errors, player.Loop.Waits, player.Loop.Stage)) Task.Run(rehearsal.Run).Wait();
        using var pane = new Pane(player.Loop, Width, Width * 16 / 9);
        var openings = new Openings(player, pane.Resize);
        openings.Begin(rounds: 3);
        while (!openings._isOver)
        {
            var start = ThreadClock.Milliseconds;
            player.Loop.Step(Frame);
            pane.Draw();
            openings.Count(ThreadClock.Milliseconds - start);
        }
    }

    /// <summary>In the real window and in real time: only a quiet machine tells the truth.</summary>
    public static void MeasureInWindow()
    {
        using var window = new GameWindow(Width, Width * 16 / 9);
        var openings = new Openings(window.Player, GameWindow.Resize);
        openings.Begin(rounds: 2);
        window.Run(time =>
        {
            openings.Count(time);
            return !openings._isOver;
        });
    }

    private void Begin(int rounds) => player.Loop.Do(() => player.Loop.Errors.Forget(nameof(Openings), Run(rounds)));

    private async Task Run(int rounds)
    {
        Reset();
        await player.Loop.Waits.Until(() => player.Sees("OK") || player.Sees("Tabs"));
        if (_frames > 0) Tell("start");
        await Look("menu", 4, () => { if (player.Sees("OK")) _ = Tap(Player.PlaceOf(player.Find("OK"))); });
        for (var round = 1; round <= rounds; round++)
        {
            Console.WriteLine($"time {round}");
            foreach (var tab in Enum.GetValues<EMenuTab>()) await Look($"tab {tab}", 1.2f, () => player.Open.OfType<MainScreen>().First().GoTo(tab));
            await Look("settings", 1, () => _ = player.Get<Screens>().ShowScreenOnMainLayer<SettingsScreen>());
            await Look("settings close", 1, () => player.Open.OfType<SettingsScreen>().FirstOrDefault()?.Close());
            var chest = player.Get<ChestGenerationService>().GenerateChest(ChestsConfig.WinChest);
            await Look("chest", 2, () => _ = player.Get<InventoryItemScreenService>().ShowChest(chest));
            for (var card = 1; card <= 3; card++) await Look($"card {card} of the chest", 1.2f, () => _ = Tap(new(540, 900)));
            await Look("chest close", 1, () => player.Open.OfType<ChestScreen>().FirstOrDefault()?.Close());
            await Resize("menu");
            await Look("battle", 9, () => _ = player.Get<SceneLoader>().GoToBattleScene());
            await Resize("battle");
            await Look("way back", 2, () => _ = player.Get<SceneLoader>().GoToMenuScene());
        }
        _isOver = true;
    }

    private async Task Resize(string what)
    {
        await Look($"larger {what}", 2, () => resize(OtherWidth, OtherWidth * 16 / 9));
        await Look($"smaller {what}", 2, () => resize(Width, Width * 16 / 9));
    }

    private async Task Look(string what, float seconds, Action open)
    {
        // Within a frame, as after a tap.
        await player.Loop.Waits.NextFrame();
        Reset();
        open();
        await player.Loop.Waits.Seconds(seconds);
        Tell(what);
    }

    private async Task Tap(Vector2 place)
    {
        place = place with { Y = Stage.CanvasSize.Y - place.Y };
        player.Loop.Pointer.Down(place);
        await player.Loop.Waits.Frames(2);
        player.Loop.Pointer.Up(place);
    }

    private void Reset() => (_worst, _sum, _since, _frames, _over) = (0, 0, player.Loop.Clock.RealTime, 0, 0);

    private void Count(double time)
    {
        _frames++;
        _sum += time;
        if (time > Most) _over++;
        if (time > _worst) (_worst, _worstAt) = (time, player.Loop.Clock.RealTime - _since);
    }

    private void Tell(string what) =>
        Console.WriteLine($"{what,-24} worst frame {_worst,6:0.0} ms after {_worstAt:0.00} s; {_over} of {_frames} over {Most} ms, {_sum / _frames:0.0} on average; {Environment.WorkingSet >> 20} MB");
}
