using System.Collections.Concurrent;
using System.Globalization;
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Dev.Methods;
using Corvane.Engine.Platform;
using Corvane.Meta.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Offers.Season.Views;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Summon.Views;
using Corvane.Services.Ads;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta;

/// <summary>
/// Finds every button that pays, sells or shows a short break, and presses it several times, as a hurried player does. That must not cost or pay
/// more than a single press.
/// </summary>
public sealed class HurriedTapsTests
{
    private const string Gems = "player_currency_data.HardCurrency";

    /// <summary>The time in all games of these tests. It is a Thursday, since the test site is closed early in the week.</summary>
    private static readonly TestClock Noon = new(new(2026, 3, 12, 12, 0, 0));

    /// <summary>All buttons that were already tested. A button to which several tabs lead is tested only once.</summary>
    private static readonly ConcurrentDictionary<(string? Battle, string Name), bool> Hurried = [];

    private readonly string _folder = TestFolder.Create();
    private int _games;

    /// <param name="start">The tab on which the search for buttons begins, or how the battle has ended whose result is searched.</param>
    /// <param name="least">How many buttons have to be found at least.</param>
    [Theory]
    [Trait("takes", "long")]
    [InlineData(nameof(EMenuTab.Shop), 17)]
    [InlineData(nameof(EMenuTab.Cards), 8)]
    [InlineData(nameof(EMenuTab.Battle), 15)]
    [InlineData(nameof(EMenuTab.Events), 15)]
    [InlineData("won", 1)]
    [InlineData("lost", 1)]
    public void One_tap_has_one_answer(string start, int least)
    {
        MakeRich();
        (string Name, Action<Player>[] Way)[] found;
        using (var explorer = new Explorer(() => Begin(start), Pays)) found = [.. explorer.Find()];
        Assert.True(found.Length >= least, $"Only {found.Length} are left: {string.Join(", ", found.Select(static button => button.Name))}");

        var faults = new ConcurrentBag<string>();
        var battle = EndsBattle(start) ? start : null;
        Parallel.ForEach(found.Where(button => Hurried.TryAdd((battle, button.Name), true)), new ParallelOptions { MaxDegreeOfParallelism = 4 }, button =>
        {
            try
            {
                foreach (var fault in Hurry(() => Begin(start), button.Way)) faults.Add($"{button.Name}: {fault}");
            }
            catch (Exception exception)
            {
                faults.Add($"{button.Name}: {exception.Message}");
            }
        });
        Assert.True(faults.IsEmpty, string.Join('\n', faults.Order()));
    }

    /// <summary>A button with a price appears where the player taps again and again.</summary>
    /// <param name="what">How the price appears.</param>
    /// <param name="pause">The seconds between two taps.</param>
    /// <param name="returns">Whether the player taps pages of rewards away elsewhere, and then comes back to the same place.</param>
    [Theory]
    [Trait("takes", "long")]
    [MemberData(nameof(UnreadPrices))]
    public void Who_taps_on_pays_no_price_that_he_has_not_read(string what, float pause, bool returns)
    {
        MakeRich();
        using var player = Begin(nameof(EMenuTab.Battle));
        var (target, meant) = Open(player, what);
        var (place, gems) = (Player.PlaceOf(player.Find(target)), player.Get<PlayerCurrencyData>().HardCurrency);
        var before = gems.Value;
        for (var taps = 0; taps < 16; taps++)
        {
            if (returns && Explorer.ShowsNews(player)) player.Tap(540, 300);
            else player.Tap(place.X - (returns ? 0 : 15 * (taps % 8)), place.Y);
            player.Wait(pause);
        }
        Assert.Equal(before - meant, gems.Value);

        player.Wait(1.8f);
        if (!player.Sees("OK")) player.Tap(place.X, place.Y);
        player.Wait(1);
        // Where a tap could mean another price, the game asks first.
        if (player.Sees("OK")) player.Tap("OK");
        Assert.True(gems.Value < before - meant, "The price never answers.");
    }

    /// <summary>
    /// The cases of <see cref="Who_taps_on_pays_no_price_that_he_has_not_read"/>. In a popup that the player has opened himself, prices can be
    /// pressed sooner, so it is only tested with quick taps.
    /// </summary>
    public static IEnumerable<TheoryDataRow<string, float, bool>> UnreadPrices =>
    [
        ("in a popup", 0.15f, false), ("in a popup", 0.4f, false),
        .. new MatrixTheoryData<string, float, bool>(["on the same button", "of a better offer", "that comes by itself"], [0.5f, 1, 1.5f], [false, true]),
    ];

    /// <summary>
    /// Brings the player to where a price is about to appear. Returns the name of the button that he taps, and how many gems the first tap is meant
    /// to cost.
    /// </summary>
    private static (string Target, int Meant) Open(Player player, string price)
    {
        var (screens, services) = (player.Get<Screens>(), player.Get<SceneLoader>().Services!);
        switch (price)
        {
            case "in a popup":
                player.Tap("BattlePassBarController");
                player.Wait(Explorer.Rest);
                return ("Skip levels", 0);
            case "on the same button":
                player.Get<InventoryItemsService>().ApplyReward([new(ECustomCurrency.Accumulator, 10)], "test");
                _ = screens.ShowScreenOnMainLayer<MetaGameSummonScreen>(static screen => screen.Initialize(ESummonTabCode.FirstLegend));
                player.Wait(Explorer.Rest);
                return ("Summon 10", 0);
            case "of a better offer":
                var offer = services.Resolve<SeasonOffersController>().Begin(services.Resolve<SeasonOffersGeneratorConfig>().Find("Bank1")!)!;
                _ = services.Resolve<SeasonOfferScreens>().Open(offer);
                player.Wait(Explorer.Rest);
                return ("TAKE IT", 60);
            default:
                var pass = player.Get<BattlePassData>();
                (pass.IsPremiumBP.Value, pass.ShowedCommonBpBuyScreen.Value) = (false, false);
                player.Tap(nameof(ClanScreen));
                player.Wait(1);
                player.Tap(nameof(MainBattleScreen));
                player.WaitUntil(() => player.Open.Any(static screen => screen is BattlePassBuyScreen));
                return ("BATTLE", 0);
        }
    }

    /// <summary>Presses a button in many hurried ways, each in a game of its own. Returns a message for each way that has a wrong result.</summary>
    /// <param name="way">The steps to the button. The last one presses it.</param>
    private static IEnumerable<string> Hurry(Func<Player> begin, Action<Player>[] way)
    {
        var (open, press) = (way[..^1], way[^1]);
        var hasBreak = false;

        // Right after the press, the save has to hold everything that the press brings. Only a quest may wait until the chest was seen.
        var atOnce = new Dictionary<string, string>();
        var once = Play(player =>
        {
            press(player);
            player.Wait(0.1f);
            hasBreak = Explorer.EndBreak(player);
            player.Wait(0.1f);
            atOnce = SavedState.Of(player);
        });
        if (SavedState.Difference(atOnce, once).FirstOrDefault(static change => !change.StartsWith("quest_data", StringComparison.Ordinal)) is { } late)
            yield return $"paid late: {late}";

        Dictionary<string, string>? twice = null;
        if (Differ(Play(player =>
        {
            press(player);
            player.Wait(0.1f);
            press(player);
            if (Explorer.EndBreak(player)) player.Wait(0.1f);
            for (var taps = 0; taps < 2; taps++)
            {
                player.Wait(0.05f);
                press(player);
            }
            Explorer.EndBreak(player);
        })) is { } again) yield return $"tapped on: {again}";

        // A row of taps also hits what appears behind the pages of rewards. It may go on to cost gold, but never gems.
        foreach (var pause in new[] { 0.15f, 0.45f })
        {
            var row = Play(player =>
            {
                for (var seconds = 0f; seconds < 6; seconds += pause)
                {
                    press(player);
                    player.Wait(pause);
                }
            });
            if (int.Parse(once[Gems], CultureInfo.InvariantCulture) - int.Parse(row[Gems], CultureInfo.InvariantCulture) is > 0 and var gems)
                yield return $"taps each {pause} s cost {gems} gems more";
        }
        if (!hasBreak) yield break;

        if (Differ(Play(player =>
        {
            press(player);
            Explorer.EndBreak(player);
            player.Wait(Explorer.Rest);
            for (var taps = 0; taps < 40 && Explorer.ShowsNews(player); taps++)
            {
                player.Tap(540, 300);
                player.Wait(0.2f);
            }
            press(player);
            press(player);
            player.Wait(0.1f);
            Explorer.EndBreak(player);
        })) is { } after) yield return $"tapped while the news went: {after}";

        if (Differ(Play(player =>
        {
            press(player);
            Explorer.EndBreak(player);
            player.Wait(0.15f);
            player.Tap(12, 960);
            player.Wait(0.05f);
            player.Tap(12, 960);
        })) is { } beside) yield return $"tapped beside: {beside}";

        if (Differ(Play(player =>
        {
            press(player);
            Explorer.EndBreak(player);
            player.Wait(0.2f);
            if (open.Length > 0) open[^1](player);
            player.Wait(Explorer.Rest);
            press(player);
            player.Wait(0.1f);
            Explorer.EndBreak(player);
        })) is { } below) yield return $"tapped below: {below}";

        var (page, left) = ("", "");
        if (Differ(Play(player =>
        {
            page = Explorer.PagesOf(player);
            press(player);
            player.Wait(1);
            player.Loop.KeyDown(Key.Escape);
            player.Wait(1);
            left = Explorer.PagesOf(player);
            Explorer.EndBreak(player);
        })) is { } back) yield return $"went back: {back}";
        if (!left.StartsWith(page, StringComparison.Ordinal)) yield return $"went back during the break, from {page} to {left}";

        Dictionary<string, string> Play(Action<Player> hurry)
        {
            using var player = Explorer.Go(begin, open);
            hurry(player);
            player.Wait(3);
            return SavedState.Of(player);
        }

        // Two slow presses are meant, for example to upgrade a card twice. So their result is right, too.
        string? Differ(Dictionary<string, string> state) => Compare(once, state) is not { } difference ? null : Compare(twice ??= Play(player =>
        {
            press(player);
            Explorer.EndBreak(player);
            player.Wait(3);
            if (hasBreak && open.Length > 0) open[^1](player);
            player.Wait(Explorer.Rest);
            press(player);
            player.Wait(0.1f);
            Explorer.EndBreak(player);
        }), state) is null ? null : difference;
    }

    private static bool EndsBattle(string start) => start is "won" or "lost";

    /// <summary>Lists the first differences between two states of the save. Null if there are none.</summary>
    private static string? Compare(Dictionary<string, string> one, Dictionary<string, string> other) =>
        SavedState.Difference(one, other) is { Length: > 0 } changes ? string.Join(", ", changes.Take(6)) : null;

    /// <summary>Whether the last press has shown a short break, or changed the player's money or purchases.</summary>
    private static bool Pays(Player player, Dictionary<string, string> before) => player.Get<IAds>().VideoAdShowing
        || SavedState.Difference(before, SavedState.Of(player)).Any(static change => change.StartsWith("player_currency", StringComparison.Ordinal)
            || change.StartsWith("purchases", StringComparison.Ordinal));

    /// <summary>
    /// Writes the save with which all games of a test begin. Its player can pay for everything, and has rewards to claim everywhere.
    /// </summary>
    private void MakeRich()
    {
        using var player = Player.InMenu(_folder, static builder => builder.RegisterInstance<TimeProvider>(Noon), developer: true);
        _ = new Tour(player);
        player.Get<DebugMethodsCards>().SetTowersLevel(9);
        // The second summon would cost gems.
        player.Get<InventoryItemsService>().TrySpend(
            new(ECustomCurrency.Accumulator, player.Get<PlayerCurrencyData>().CustomCurrency[(int)ECustomCurrency.Accumulator] - 1), "test");
        foreach (var quest in player.Get<QuestController>().DayQuests.Take(2)) quest.Add(quest.Target);
        if (player.Get<CareerQuestController>().ActiveMainQuest is { } career) career.Add(career.Target);
        player.Get<MailController>().AddMail("heart", [new(EInventoryType.HardCurrency, 5)]);
        foreach (var activity in player.Get<IEnumerable<IMetaGameActivityController>>())
        {
            // Otherwise, an explanation would cover the page of the activity.
            activity.JoinData.ShowedTutorial = true;
            player.Get<LocalStorage>().Save(activity.Record);
        }
        // The player has already seen the ranks that he has reached.
        var ranks = player.Get<NewRanks>();
        while (ranks.NewLeagueRank is >= 0 and var rank) player.Get<RatingGifts>().Take(rank);
        ranks.MarkSeen();
    }

    /// <summary>Starts a game with a copy of that save, and goes to a tab of the menu or to the result of a battle.</summary>
    private Player Begin(string start)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_folder, $"{Interlocked.Increment(ref _games)}")).FullName;
        File.Copy(Path.Combine(_folder, "save.json"), Path.Combine(folder, "save.json"));
        var player = Player.InMenu(folder, static builder => builder.RegisterInstance<TimeProvider>(Noon), developer: true);
        if (Enum.TryParse<EMenuTab>(start, out var tab)) player.Open.OfType<MainScreen>().First().GoTo(tab);
        for (var quiet = 0; quiet < 3; quiet++)
        {
            player.Wait(1);
            if (player.Open.LastOrDefault(static screen => !screen.IsClosing) is not { } news || news is MainScreen) continue;
            news.Close();
            quiet = 0;
        }
        if (!EndsBattle(start)) return player;

        player.GoToBattle();
        player.Wait(1);
        var game = player.Get<SceneLoader>().Services!.Resolve<DebugMethodsGame>();
        if (start == "won") game.Win();
        else game.Lose();
        player.WaitUntil(() => player.Sees("CONTINUE"), 20);
        player.Wait(4);
        return player;
    }
}
