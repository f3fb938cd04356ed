/*
 * Plays a fixed script of openings in a running game and times each frame meanwhile. Two strands
 * work side by side: the asynchronous script in Run, which moves on as the game loop's waits end,
 * and the frame loop of Measure or MeasureInWindow, which calls Count after each frame. They meet
 * in the fields: Reset starts the figures of one opening, Count adds to them, and Tell prints them
 * and adds its holes to the total. The script ends the frame loop by setting _isOver.
 */
using System.Diagnostics;
using System.Numerics;
using Autofac;
using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Config.Chests;
using Corvane.Engine.Drawing;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Profile;
using Corvane.Meta.Quests.View;
using Corvane.Meta.Ranks;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Settings;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>Opens everything that the game has, twice. Counts the frames in which something is missing, and finds the slowest one.</summary>
internal sealed class Openings : IDisposable
{
    /// <summary>
    /// The game's clock moves on by this much per step, however long the frame really took, so a
    /// slow machine still plays the same number of frames.
    /// </summary>
    private const float Frame = 1 / 60f;

    /// <summary>For how many seconds after an opening each frame is checked. After that, only some are.</summary>
    private const float Fresh = 0.7f;
    private const int Rounds = 2, Between = 10;

    /// <summary>The position of the button below the statistics of a battle.</summary>
    private static readonly Vector2 Continue = new(540, 1810);

    /// <summary>
    /// The height is 16/9 of the width, so 540 gives 960 and 1440 gives 2560.
    /// </summary>
    private static readonly int[] Widths = [540, 810, 1080, 1440];

    private readonly Player _player;
    private readonly Holes _holes;
    /// <summary>The window's width, and how many milliseconds a frame may take.</summary>
    private readonly int _width, _most;
    private string _what = "";
    /// <summary>
    /// The worst time and _since belong to the current opening. _worstAt and _since are in seconds,
    /// _worst in milliseconds.
    /// </summary>
    private double _worst, _worstAt, _since;
    private int _frames, _slow, _holed, _allHoled;
    private bool _isOver;

    private Openings(Player player, int width)
    {
        (_player, _width, _most) = (player, width, width < 1080 ? 33 : 50);
        _holes = new(player.Loop.Stage);
    }

    /// <summary>Measures as fast as possible, and draws in memory.</summary>
    /// <param name="only">The only width of the window that is measured. Null for all.</param>
    public static void Measure(int? only)
    {
        var holes = 0;
        foreach (var width in only is { } one ? [one] : Widths)
        {
            // These are disposed in reverse order, so the errors in the player's log are printed
            // while the player still exists.
            using var player = Player.InMenu(throwOnError: false);
            using var pane = new Pane(player.Loop, width, width * 16 / 9);
            using var openings = new Openings(player, width);
            openings.Begin();
            while (!openings._isOver)
            {
                var start = Stopwatch.GetTimestamp();
                player.Loop.Step(Frame);
                pane.Draw();
                // The elapsed time is taken before Count runs, so the search for holes isn't part
                // of the frame's time.
                openings.Count(Stopwatch.GetElapsedTime(start).TotalMilliseconds, pane.Surface);
            }
            holes += openings._allHoled;
        }
        Console.WriteLine($"holes: {holes}");
    }

    /// <summary>Measures in a real window and in real time. The result is only right if the machine isn't busy with other things.</summary>
    /// <param name="folder">The folder of the player's save. If null, he is a new player.</param>
    public static void MeasureInWindow(int width, string? folder)
    {
        using var window = new GameWindow(width, width * 16 / 9, folder);
        using var openings = new Openings(window.Player, width);
        openings.Begin();
        window.Run((time, surface) =>
        {
            openings.Count(time, surface);
            return !openings._isOver;
        });
        Console.WriteLine($"holes: {openings._allHoled}");
    }

    public void Dispose()
    {
        foreach (var error in _player.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal))) Console.WriteLine(error);
        _holes.Dispose();
    }

    /// <summary>
    /// Only starts the script and returns. The caller must then run frames, or the script's waits
    /// wouldn't end.
    /// </summary>
    private void Begin() => _player.Loop.Do(() => _player.Loop.Errors.Forget(nameof(Openings), RunToTheEnd()));

    private async Task RunToTheEnd()
    {
        try
        {
            await Run();
        }
        finally
        {
            // Set even if the script fails. Otherwise, the caller's frame loop would go on for
            // ever.
            _isOver = true;
        }
    }

    private async Task Run()
    {
        Reset("start");
        await _player.Loop.Waits.Until(() => _player.Sees("OK") || _player.Sees("Tabs"));
        // If the menu was there before a frame was counted, there is nothing to report.
        if (_frames > 0) Tell();
        await Look("menu", 4, () => { if (_player.Sees("OK")) _ = Tap(Player.PlaceOf(_player.Find("OK"))); });
        for (var round = 1; round <= Rounds; round++)
        {
            Console.WriteLine($"{_width} wide, time {round}");
            foreach (var tab in Enum.GetValues<EMenuTab>())
            {
                await Look($"tab {tab}", 1.2f, () => _player.Open.OfType<MainScreen>().First().GoTo(tab));
                // Takes the last working list that can move by more than 100, and scrolls it to
                // its end. A tab without one is only opened.
                if (_player.Loop.Stage.Root.GetInChildren<ScrollView>().LastOrDefault(static view => view is { IsWorking: true, MaxOffset: > 100 }) is { } list)
                    await Look($"{tab} scrolls", 1.2f, () => list.JumpTo(list.MaxOffset, 1));
            }
            await Page<SettingsScreen>();
            await Page<QuestsScreen>();
            await Page<RatingScreen>();
            await Page<PlayerAccountScreen>();
            // Generated before Look resets the figures, so this work isn't counted as part of the
            // chest's opening.
            var chest = _player.Get<ChestGenerationService>().GenerateChest(ChestsConfig.WinChest);
            await Look("chest", 2, () => _ = _player.Get<InventoryItemScreenService>().ShowChest(chest));
            for (var card = 1; card <= 3; card++) await Look($"card {card} of the chest", 1.2f, () => _ = Tap(new(540, 900)));
            await Look("chest ends", 1, () => _player.Open.OfType<ChestScreen>().FirstOrDefault()?.Close());
            // The next step takes the battle's world from the loader's services, so the battle
            // must be loaded when these nine seconds end.
            await Look("battle", 9, () => _ = _player.Get<SceneLoader>().GoToBattleScene());
            await Look("battle ends", 5, () => _player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World.GiveUp());
            await Look("all statistics", 1, () => _ = Tap(Continue));
            await Look("result", 4, () => _ = Tap(Continue));
            // The next round needs this, as its first tab looks for an open MainScreen.
            await Look("way back", 2, () => _ = _player.Get<SceneLoader>().GoToMenuScene());
        }
    }

    /// <summary>
    /// Opening and closing are measured apart, for a second each. A screen that has already gone is
    /// not closed again.
    /// </summary>
    private async Task Page<T>() where T : Screen
    {
        await Look(typeof(T).Name, 1, () => _ = _player.Get<Screens>().ShowScreenOnMainLayer<T>());
        await Look($"{typeof(T).Name} ends", 1, () => _player.Open.OfType<T>().FirstOrDefault()?.Close());
    }

    private async Task Look(string what, float seconds, Action open)
    {
        // Opened in the middle of a frame, as after a tap.
        await _player.Loop.Waits.NextFrame();
        // Reset comes right before the opening, so that the frame which does the work is the first
        // one counted. Frames between the last Tell and this point are dropped.
        Reset(what);
        open();
        await _player.Loop.Waits.Seconds(seconds);
        Tell();
    }

    /// <summary>
    /// Callers don't wait for this, so the press, the two frames until the release and whatever
    /// opens then all fall into the opening being measured.
    /// </summary>
    private async Task Tap(Vector2 place)
    {
        // Places are given from the top, but the pointer counts from the bottom. On a canvas 1920
        // high, 1810 becomes 110.
        place = place with { Y = Stage.CanvasSize.Y - place.Y };
        _player.Loop.Pointer.Down(place);
        await _player.Loop.Waits.Frames(2);
        _player.Loop.Pointer.Up(place);
    }

    /// <summary>
    /// The total of holes stays. _worstAt needs no reset, as the first frame that takes any time
    /// sets it.
    /// </summary>
    private void Reset(string what) => (_what, _worst, _since, _frames, _slow, _holed) = (what, 0, _player.Loop.Clock.RealTime, 0, 0, 0);

    private void Count(double time, Surface surface)
    {
        var since = _player.Loop.Clock.RealTime - _since;
        _frames++;
        if (time > _most) _slow++;
        if (time > _worst) (_worst, _worstAt) = (time, since);
        // At 60 frames a second, an opening of 1.2 s has about 72 frames: roughly the first 42 are
        // checked, then the 50th, 60th and 70th.
        if ((since < Fresh || _frames % Between == 0) && _holes.Find(surface))
        {
            // Saves at most three images for each opening, but goes on counting. The time in the
            // name tells them apart.
            if (_holed++ < 3) _holes.Save($"{_width}-{_what}-{since:0.00}", surface);
        }
    }

    private void Tell()
    {
        // Must run just once after each Reset, or holes would be added twice.
        _allHoled += _holed;
        Console.WriteLine($"{_what,-36} {_holed,3} frames with holes; worst {_worst,6:0.0} ms after {_worstAt:0.00} s, {_slow} of {_frames} over {_most} ms");
    }
}
