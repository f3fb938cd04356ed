using System.Numerics;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>
/// Plays for an hour: taps whatever is there, fights battles, and changes the size of the window again and again. Prints how much memory
/// that takes, and which frames were slow.
/// </summary>
internal sealed class Hour
{
    private const float Frame = 1 / 60f, Fresh = 1.5f, PauseBetweenBattles = 90, SizeSeconds = 75;
    /// <summary>How many slow frames are printed at the end, and how many milliseconds a frame may take.</summary>
    private const int Shown = 25, Most = 33;
    private const string Start = "start", NewSize = "another window size";

    private static readonly (int Width, int Height)[] Sizes = [(540, 960), (450, 800), (1080, 1920), (720, 1280), (600, 1067), (810, 1440)];

    private readonly Player _player;
    private readonly Action<int, int> _resize;
    private readonly int _minutes;
    private readonly Random _random;
    private readonly List<(double Milliseconds, float Minute, float SinceTap, string What, string Parts)> _slow = [];
    private readonly List<double> _menu = [], _battle = [];
    private readonly List<long> _memory = [];
    private double _worstOfStart;
    private float _time, _sinceTap = 9, _nextTap, _nextBattle = 20;
    private string _what = Start;
    private int _resizes, _frames;
    private Vector2? _pressed;

    private Hour(Player player, Action<int, int> resize, int minutes, int seed)
    {
        (_player, _resize, _minutes, _random) = (player, resize, minutes, new(seed));
        player.Get<DevSettings>().PlayerAsBot = true;
    }

    private (int Width, int Height) Size => Sizes[_resizes % Sizes.Length];

    /// <summary>Whether a battle is being played, and nothing lies over it, such as its result.</summary>
    private bool IsInBattle => _player.Open.LastOrDefault() is BattleScreen;

    /// <summary>
    /// Plays as fast as possible, and draws in memory. It measures processor time, which is also right if the machine is busy with other
    /// things.
    /// </summary>
    public static void Play(int minutes, int seed)
    {
        using var player = Player.InMenu(throwOnError: false);
        using var pane = new Pane(player.Loop, Sizes[0].Width, Sizes[0].Height);
        var hour = new Hour(player, pane.Resize, minutes, seed);
        while (hour.Act(Frame))
        {
            var started = ThreadClock.Milliseconds;
            player.Loop.Step(Frame);
            // If nothing new has happened, it is enough to draw every fourth frame.
            if (hour._sinceTap > Fresh && (int)(hour._time * 60) % 4 != 0) continue;
            pane.Draw();
            hour.Count(ThreadClock.Milliseconds - started);
        }
    }

    /// <summary>Plays in a real window and in real time. The result is only right if the machine isn't busy with other things.</summary>
    public static void PlayInWindow(int minutes, int seed, string? folder)
    {
        using var window = new GameWindow(Sizes[0].Width, Sizes[0].Height, folder);
        var hour = new Hour(window.Player, GameWindow.Resize, minutes, seed);
        using var parts = new FrameParts(window.Player.Loop);
        window.Run(time =>
        {
            parts.Count();
            hour.Count(time, parts);
            return hour.Act((float)time / 1000);
        });
    }

    private void Tell()
    {
        var half = _memory[(_memory.Count / 2)..];
        Console.WriteLine($"memory: {_memory.Max()} MB at most, {half.Min()} to {half.Max()} MB in the second half");
        Report("menu", _menu);
        Report("battle", _battle);
        var slow = _slow.Where(static frame => frame.Milliseconds > Most).ToArray();
        Console.WriteLine($"in all sizes: {slow.Length} of {_frames} frames over {Most} ms, "
            + $"{slow.Count(static frame => frame.What.StartsWith(NewSize, StringComparison.Ordinal) && frame.SinceTap < 1)} of them in the second after "
            + $"{NewSize}; before the menu, the worst took {_worstOfStart:0} ms");
        foreach (var frame in _slow.GroupBy(static frame => frame.What).Select(static frames => frames.MaxBy(static frame => frame.Milliseconds))
            .OrderByDescending(static frame => frame.Milliseconds).Take(Shown))
            Console.WriteLine($"{frame.Milliseconds,6:0.0} ms in minute {frame.Minute:0.0}, {frame.SinceTap:0.0} s after {frame.What}{frame.Parts}");
        var errors = _player.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).ToArray();
        Console.WriteLine($"errors: {errors.Length}");
        foreach (var error in errors.Distinct().Take(5)) Console.WriteLine(error);
    }

    private static void Report(string what, List<double> times)
    {
        if (times.Count == 0) return;
        times.Sort();
        Console.WriteLine($"{what}, at 540 x 960: median {times[times.Count / 2]:0.0} ms, 95 of 100 within {times[times.Count * 95 / 100]:0.0} ms, "
            + $"{times.Count(static time => time > Most)} of {times.Count} over {Most} ms");
    }

    /// <summary>Does what the player does before the next frame.</summary>
    /// <returns>False when the time is over.</returns>
    private bool Act(float seconds)
    {
        _time += seconds;
        _sinceTap += seconds;
        if (_time > (_memory.Count + 1) * 60)
        {
            _memory.Add(Environment.WorkingSet >> 20);
            Console.WriteLine($"minute {_memory.Count}: {_memory[^1]} MB, {GC.GetTotalMemory(false) >> 20} MB of them the game's own objects; {Size.Width} "
                + $"wide, {_player.Open.LastOrDefault()?.GetType().Name}");
            if (_memory.Count == _minutes)
            {
                Tell();
                return false;
            }
        }
        if (_pressed is { } place)
        {
            _player.Loop.Pointer.Up(place);
            _pressed = null;
        }
        if (_time > (_resizes + 1) * SizeSeconds) Resize();
        if (IsInBattle) _nextBattle = _time + PauseBetweenBattles;
        else if (_time > _nextBattle && _player.Sees("Tabs")) GoToBattle();
        else if (_time > _nextTap) Tap();
        return true;
    }

    private void Count(double time, FrameParts? parts = null)
    {
        if (_what == Start)
        {
            _worstOfStart = Math.Max(_worstOfStart, time);
            return;
        }
        _frames++;
        if (Size == Sizes[0]) (IsInBattle ? _battle : _menu).Add(time);
        if (time > 25) _slow.Add((time, _time / 60, _sinceTap, $"{_what}, {Size.Width} wide", parts is null ? "" : $" ({parts})"));
    }

    private void GoToBattle()
    {
        (_nextBattle, _sinceTap, _what) = (_time + PauseBetweenBattles, 0, "the way to the battle");
        _player.Loop.Do(() => _player.Loop.Stage.Errors.Forget("The way to the battle", _player.Get<SceneLoader>().GoToBattleScene()));
    }

    private void Tap()
    {
        _nextTap = _time + _random.Next(3) switch { 0 => 0.4f, 1 => 1.5f, _ => 4 };
        if (_player.Areas.ToArray() is not { Length: > 0 } areas) return;
        var area = areas[_random.Next(areas.Length)].Object;
        var place = Vector2.Transform(area.Rect!.Size / 2, area.Rect.ToRoot);
        (_sinceTap, _what, _pressed) = (0, $"{area.Name} of {_player.Open.LastOrDefault()?.GetType().Name}", place);
        _player.Loop.Pointer.Down(place);
    }

    private void Resize()
    {
        _resizes++;
        (_sinceTap, _what) = (0, NewSize);
        _resize(Size.Width, Size.Height);
    }
}
