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
/// Searches the game for all things that have a certain effect when they are pressed, such as paying a reward. It goes through all pages that
/// can be reached from the first one, presses each thing once, and records the steps to those that have the effect, so that a test can repeat
/// them.
/// </summary>
/// <param name="begin">Creates a player. All players have to be on the same page and have the same save.</param>
/// <param name="isFound">Whether the last press has had the effect. Gets the <see cref="SavedState"/> before the press.</param>
public sealed class Explorer(Func<Player> begin, Func<Player, Dictionary<string, string>, bool> isFound) : IDisposable
{
    /// <summary>The seconds to wait after each step. By then, all animations have ended.</summary>
    public const float Rest = 1.5f;

    // How often a page is scrolled, and how often a page that a tap leads on is tapped, before it counts as done.
    private const int Scrolls = 3, Taps = 14;

    /// <summary>
    /// The names of things that are never pressed. They only close or fold something, change the language, or confirm a question, such as whether
    /// to delete the save.
    /// </summary>
    private static readonly string[] Avoided = ["Close", "OK", "Tap panel", "Fold", "Choose language", "Second answer"];

    private readonly HashSet<string> _pressed = [];
    private Player _player = begin();

    /// <summary>Creates a player and lets him take all steps of a way that was found.</summary>
    public static Player Go(Func<Player> begin, IEnumerable<Action<Player>> way)
    {
        var player = begin();
        foreach (var step in way) Take(player, step);
        return player;
    }

    /// <summary>Waits for the end of the short break that the game shows. Returns false if there is none.</summary>
    public static bool EndBreak(Player player)
    {
        if (!player.Get<IAds>().VideoAdShowing) return false;
        player.WaitUntil(() => !player.Get<IAds>().VideoAdShowing);
        return true;
    }

    /// <summary>Searches everything. Returns the name of each thing that was found, and the way to it, whose last step presses it.</summary>
    public IEnumerable<(string Name, Action<Player>[] Way)> Find() => Find([]);

    public void Dispose() => _player.Dispose();

    private static void Take(Player player, Action<Player> step)
    {
        step(player);
        player.Wait(Rest);
        if (EndBreak(player)) player.Wait(Rest);
    }

    private static Screen[] Open(Player player) => [.. player.Open.Where(static screen => !screen.IsClosing)];

    /// <summary>
    /// The type of the screen below all others: a tab of the menu, or the battle. If a step changes it, the search doesn't go on there, since
    /// another explorer can begin there.
    /// </summary>
    private static Type? HomeOf(Player player) => Open(player).FirstOrDefault()?.GetType();

    /// <summary>
    /// Identifies a thing by the names of its screen, its parent and itself, without digits. So all cards of a list have the same name, and only
    /// one of them is pressed.
    /// </summary>
    private static string NameOf(PointerArea area) =>
        $"{area.Object.GetInParents<Screen>()!.GetType().Name} {Letters(area.Object.Parent!)} {Letters(area.Object)}";

    private static string Letters(SceneObject item) => string.Concat(item.Name.Where(char.IsLetter));

    /// <summary>Searches the open page and all pages to which it leads.</summary>
    /// <param name="way">The steps to the page.</param>
    private IEnumerable<(string Name, Action<Player>[] Way)> Find(Action<Player>[] way)
    {
        var (home, page) = (HomeOf(_player), PagesOf(_player));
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

            var now = PagesOf(_player);
            if (now != page && HomeOf(_player) == home && !page.StartsWith(now, StringComparison.Ordinal))
            {
                foreach (var found in Find([.. way, step])) yield return found;
                for (var tries = 0; tries < 3 && PagesOf(_player).StartsWith(page + " > ", StringComparison.Ordinal); tries++)
                    Take(_player, static player => Open(player)[^1].Close());
            }
            else if (now == page) way = [.. way, step];
            if (!isWanted && PagesOf(_player) == page) continue;
            // The last tap or scroll has closed the page.
            if (area is null) yield break;
            // The press has changed the save or left the page, so a new player goes there.
            _player.Dispose();
            _player = Go(begin, way);
        }
    }

    /// <summary>Whether the topmost screen only presents something, such as new rewards, and a tap anywhere leads on.</summary>
    public static bool ShowsNews(Player player) => Open(player)[^1] is CelebrationScreen or ChestScreen or SummonRevealScreen;

    /// <summary>The class names of the open screens, back to front, as one text. Identifies a page of the game.</summary>
    public static string PagesOf(Player player) => string.Join(" > ", Open(player).Select(static screen => screen.GetType().Name));

    /// <summary>A thing on the open page that can be touched and was never pressed. Null if there is none in sight.</summary>
    private PointerArea? Next() => _player.Areas.FirstOrDefault(area =>
        area.Object.GetInParents<Screen>() is not null && !Avoided.Contains(area.Object.Name) && !_pressed.Contains(NameOf(area))
        && Player.PlaceOf(area.Object) is var place && _player.Loop.Pointer.AreaAt(place with { Y = Stage.CanvasSize.Y - place.Y }) == area);
}
