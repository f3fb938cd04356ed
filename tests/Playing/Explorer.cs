using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Summon.Views;
using Corvane.Services.Ads;
using Screen = Corvane.Ui.Screen;

namespace Corvane.Tests.Playing;

/// <summary>
/// Goes through all pages that can be reached from where a player begins, presses each thing once, and remembers the ways to
/// what it looks for. Any player who begins there can go them again.
/// </summary>
/// <param name="begin">Always the same.</param>
/// <param name="isFound">Whether a press has done what is looked for. It is given the state before it.</param>
public sealed class Explorer(Func<Player> begin, Func<Player, Dictionary<string, string>, bool> isFound) : IDisposable
{
    /// <summary>So long until everything has come to rest.</summary>
    public const float Rest = 1.5f;

    private const int Scrolls = 3, Taps = 14;

    /// <summary>They only fold things away, lead back, to another language, or to the life of another player.</summary>
    private static readonly string[] Avoided = ["Close", "OK", "Tap panel", "Fold", "Choose language", "Second answer"];

    private readonly HashSet<string> _pressed = [];
    private Player _player = begin();

    /// <summary>A player who has gone that way.</summary>
    public static Player Go(Func<Player> begin, IEnumerable<Action<Player>> way)
    {
        var player = begin();
        foreach (var step in way) Take(player, step);
        return player;
    }

    /// <returns>Whether there was one.</returns>
    public static bool EndBreak(Player player)
    {
        if (!player.Get<IAds>().VideoAdShowing) return false;
        player.WaitUntil(() => !player.Get<IAds>().VideoAdShowing);
        return true;
    }

    /// <returns>Each way has the press as its last step.</returns>
    public IEnumerable<(string Name, Action<Player>[] Way)> Find() => Find([]);

    public void Dispose() => _player.Dispose();

    private static void Take(Player player, Action<Player> step)
    {
        step(player);
        player.Wait(Rest);
        if (EndBreak(player)) player.Wait(Rest);
    }

    private static Screen[] Open(Player player) => [.. player.Open.Where(static screen => !screen.IsClosing)];

    /// <summary>The tab or the battle below all others. What lies beyond is looked for by whoever begins there.</summary>
    private static Type? HomeOf(Player player) => Open(player).FirstOrDefault()?.GetType();

    /// <summary>Things of one kind count as one.</summary>
    private static string NameOf(PointerArea area) =>
        $"{area.Object.GetInParents<Screen>()!.GetType().Name} {Letters(area.Object.Parent!)} {Letters(area.Object)}";

    private static string Letters(SceneObject item) => string.Concat(item.Name.Where(char.IsLetter));

    /// <summary>Everything on the page, and on whatever it leads to.</summary>
    private IEnumerable<(string Name, Action<Player>[] Way)> Find(Action<Player>[] way)
    {
        var (home, page) = (HomeOf(_player), PlaceOf(_player));
        var isNews = ShowsNews(_player);
        for (var idle = 0; idle < (isNews ? Taps : Scrolls);)
        {
            var (area, before) = (Next(), SavedState.Of(_player));
            Action<Player> step = isNews ? static player => player.Tap(540, 300) : static player => player.Drag(new Vector2(540, 1300), new(540, 700));
            if (area is null) idle++;
            else
            {
                _pressed.Add(NameOf(area));
                var place = Player.PlaceOf(area.Object);
                step = player => player.Tap(place.X, place.Y);
            }
            step(_player);
            _player.Wait(Rest);
            var isWanted = area is not null && isFound(_player, before);
            if (isWanted) yield return (NameOf(area!), [.. way, step]);
            if (EndBreak(_player)) _player.Wait(Rest);

            var now = PlaceOf(_player);
            if (now != page && HomeOf(_player) == home && !page.StartsWith(now, StringComparison.Ordinal))
            {
                foreach (var found in Find([.. way, step])) yield return found;
                for (var tries = 0; tries < 3 && PlaceOf(_player).StartsWith(page + " > ", StringComparison.Ordinal); tries++)
                    Take(_player, static player => Open(player)[^1].Close());
            }
            else if (now == page) way = [.. way, step];
            if (!isWanted && PlaceOf(_player) == page) continue;
            // There is nothing left to do here.
            if (area is null) yield break;
            _player.Dispose();
            _player = Go(begin, way);
        }
    }

    /// <summary>Something that only wants to be tapped away.</summary>
    public static bool ShowsNews(Player player) => Open(player)[^1] is CelebrationScreen or ChestScreen or SummonRevealScreen;

    /// <summary>The screens that are open, back to front.</summary>
    public static string PlaceOf(Player player) => string.Join(" > ", Open(player).Select(static screen => screen.GetType().Name));

    private PointerArea? Next() => _player.Areas.FirstOrDefault(area =>
        area.Object.GetInParents<Screen>() is not null && !Avoided.Contains(area.Object.Name) && !_pressed.Contains(NameOf(area))
        && Player.PlaceOf(area.Object) is var place && _player.Loop.Pointer.AreaAt(place with { Y = Stage.CanvasSize.Y - place.Y }) == area);
}
