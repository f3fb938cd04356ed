/*
 * Plays two simulated years in a single game and compares the length of each saved record after
 * the first year with its length after the second. The container gets the test clock as its
 * TimeProvider, so PlayYear passes a day by moving _clock.Now. Both years share one StartedGame,
 * so the second measurement still holds whatever the first year left in the save.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Data;

public sealed class SaveSizeTests
{
    private const int DaysOfYear = 365;

    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    /// <summary>What the player does every day must not make the save longer every day. Only the gear that he collects may.</summary>
    [Fact]
    public void After_two_years_no_record_is_longer_than_after_one()
    {
        using var game = new StartedGame(TestFolder.Create(), builder => builder.RegisterInstance<TimeProvider>(_clock));
        Veteran.Play(game);
        // Tuple elements are evaluated from left to right, so first is measured before the second
        // year begins.
        var (first, second) = (PlayYear(game), PlayYear(game));
        // Without this check, a year in which no offer was bought would pass the comparison below
        // without proving anything.
        Assert.True(first["offers"] > 5000, "He has taken no offers.");
        // A record of 1,000 characters after one year must stay below 2,000 after two. The fixed
        // 500 leaves short records room for a few entries more.
        Assert.All(
            second.Where(static record => record.Key != "equips_state"),
            record => Assert.True(record.Value < 1.5 * first[record.Key] + 500, $"{record.Key}: {first[record.Key]} → {record.Value}"));
    }

    /// <summary>Claims all rewards and takes all offers on each day of a year. Returns the length of each record of the save after it.</summary>
    private Dictionary<string, int> PlayYear(StartedGame game)
    {
        // The clock moves after the body, so the second year begins on the day after the last one
        // played.
        for (var day = 0; day < DaysOfYear; day++, _clock.Now += TimeSpan.FromDays(1))
        {
            game.Get<GameCalendar>().BringUpToDate();
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 20_000), new(EInventoryType.SoftCurrency, 90_000)], "test");
            Veteran.TakeAll(game);
            TakeOffers(game);
        }
        // The lengths are read from the store, so the records have to be saved first.
        game.Get<DataSaver>().SaveAllData();
        var store = game.Get<KeyValueStore>();
        return store.Keys.ToDictionary(static key => key, key => store.GetString(key)?.Length ?? 0);
    }

    private static void TakeOffers(StartedGame game)
    {
        var (offers, season, shop) = (game.Get<OffersService>(), game.Get<SeasonOffersController>(), game.Get<PurchaseService>());
        game.Get<BattleResultsData>().CompletedBattlesInSession.Value = 1;
        if (offers.GetNext() is { } next) offers.Begin(next);
        foreach (var deal in offers.GetActive().SelectMany(offers.GetDeals)) shop.Buy(deal);
        // Loops over a copy, so the loop goes on even if showing or buying an offer changes the
        // list.
        foreach (var offer in season.Offers.ToArray())
        {
            season.MarkDisplayed(offer);
            shop.Buy(season.GetDeal(offer));
        }
        game.Get<MiningRewards>().ApplyDelayedRewards();
    }
}
