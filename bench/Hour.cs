using System.Numerics;
using Corvane.Battle.View.Hud;
using Corvane.Data;
using Corvane.Desktop;
using Corvane.Engine.Input;
using Corvane.Engine.Platform;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Corvane.Ui;

namespace Corvane.Bench;

/// <summary>
/// Somebody plays for an hour: he taps whatever is there, fights, and changes the size of his window again and again.
/// Tells how much memory that takes, and which frames were slow, in processor time.
/// </summary>
internal sealed class Hour : IDisposable
{
    private const float Frame = 1 / 60f, Fresh = 1.5f, PauseBetweenBattles = 90, SizeSeconds = 75;
    private const int Shown = 25;

    private static readonly (int Width, int Height)[] Sizes = [(540, 960), (450, 800), (1080, 1920), (720, 1280), (600, 1067), (810, 1440)];

    private readonly Player _player = Player.InMenu(throwOnError: false);
    private readonly Pane _pane;
    private readonly Random _random;
    private readonly List<(double Milliseconds, float Minute, float SinceTap, string What, double Step)> _slow = [];
    private readonly List<double> _menu = [], _battle = [];
    private float _time, _sinceTap = 9, _nextTap, _nextBattle = 20;
    private string _what = "start";
    private int _resizes;

    private Hour(int seed) => (_pane, _random) = (new(_player.Loop, Sizes[0].Width, Sizes[0].Height), new(seed));

    /// <summary>Nothing lies over it: no page of its end, for one.</summary>
    private bool IsInBattle => _player.Open.LastOrDefault() is BattleScreen;

    public static void Play(int minutes, int seed)
    {
        ImageMemory.GiveBackLargeBlocks();
        using var hour = new Hour(seed);
        hour.Play(minutes);
    }

    public void Dispose()
    {
        _pane.Dispose();
        _player.Dispose();
    }

    private void Play(int minutes)
    {
        _player.Get<DevSettings>().PlayerAsBot = true;
        using (var rehearsal = new Rehearsal(_player.Get<GameOptions>(), new ConsoleLogger(), _player.Loop.Errors)) Task.Run(rehearsal.Run).Wait();
        for (var minute = 0; minute < minutes; minute++)
        {
            while (_time < (minute + 1) * 60) Step();
            if (minute % 5 == 4 || minute == 0)
                Console.WriteLine($"minute {minute + 1}: {Environment.WorkingSet >> 20} MB, {GC.GetTotalMemory(false) >> 20} MB of them the game's own objects, {_resizes} window sizes");
        }
        Report("menu", _menu);
        Report("battle", _battle);
        foreach (var frame in _slow.GroupBy(static frame => frame.What).Select(static frames => frames.MaxBy(static frame => frame.Milliseconds)).OrderByDescending(static frame => frame.Milliseconds).Take(Shown))
            Console.WriteLine($"{frame.Milliseconds,6:0.0} ms in minute {frame.Minute:0.0}, {frame.SinceTap:0.0} s after {frame.What}: step {frame.Step:0.0}");
        var errors = _player.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).ToArray();
        Console.WriteLine($"errors: {errors.Length}");
        foreach (var error in errors.Distinct().Take(5)) Console.WriteLine(error);
    }

    private static void Report(string what, List<double> times)
    {
        if (times.Count == 0) return;
        times.Sort();
        Console.WriteLine($"{what}, at 540 x 960: median {times[times.Count / 2]:0.0} ms, 95 of 100 within {times[times.Count * 95 / 100]:0.0} ms, {times.Count(static time => time > 33)} of {times.Count} over 33 ms");
    }

    private void Step()
    {
        _time += Frame;
        _sinceTap += Frame;
        if (_time > (_resizes + 1) * SizeSeconds) Resize();
        var isInBattle = IsInBattle;
        if (isInBattle) _nextBattle = _time + PauseBetweenBattles;
        else if (_time > _nextBattle && _player.Sees("Tabs")) GoToBattle();
        else if (_time > _nextTap) Tap();

        var started = ThreadClock.Milliseconds;
        _player.Loop.Step(Frame);
        var stepped = ThreadClock.Milliseconds - started;
        // Where nothing new happens, every fourth frame tells enough.
        if (_sinceTap > Fresh && (int)(_time * 60) % 4 != 0) return;
        _pane.Draw();
        var time = ThreadClock.Milliseconds - started;
        if (_pane.Size == Sizes[0]) (isInBattle ? _battle : _menu).Add(time);
        if (time > 20) _slow.Add((time, _time / 60, _sinceTap, $"{_what}, {_pane.Size.Width} wide", stepped));
    }

    private void GoToBattle()
    {
        (_nextBattle, _sinceTap, _what) = (_time + PauseBetweenBattles, 0, "the way to the battle");
        _player.Loop.Do(() => _player.Loop.Stage.Errors.Forget("The way to the battle", _player.Get<SceneLoader>().GoToBattleScene()));
    }

    private void Tap()
    {
        _nextTap = _time + _random.Next(3) switch { 0 => 0.4f, 1 => 1.5f, _ => 4 };
        if (FindAreas(_player.Loop.Stage.Root).ToArray() is not { Length: > 0 } areas) return;
        var area = areas[_random.Next(areas.Length)].Object;
        var place = Vector2.Transform(area.Rect!.Size / 2, area.Rect.ToRoot);
        place = place with { Y = Stage.CanvasSize.Y - place.Y } * _pane.Size.Height / Stage.CanvasSize.Y;
        (_sinceTap, _what) = (0, $"{area.Name} of {_player.Open.LastOrDefault()?.GetType().Name}");
        _player.Loop.PointerDown(place);
        _player.Loop.Step(Frame);
        _player.Loop.PointerUp(place);
    }

    private void Resize()
    {
        _resizes++;
        (_sinceTap, _what) = (0, "another window size");
        var (width, height) = Sizes[_resizes % Sizes.Length];
        _pane.Resize(width, height);
    }

    private static IEnumerable<PointerArea> FindAreas(SceneObject item)
    {
        if (!item.ActiveInHierarchy || !item.IsAlive) return [];
        var areas = item.Children.SelectMany(FindAreas);
        return item.Rect is not null && item.Get<PointerArea>() is { Interactable: true } area ? areas.Prepend(area) : areas;
    }
}
