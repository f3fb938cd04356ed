/*
 * Looks for goods that are of no use to a player whose towers and heroes are at their last level.
 * The first test walks through 90 days and checks the deals that GetGoods collects with IsOfUse,
 * without buying them. The second one opens the popup before a purchase, where such cards may be
 * sold if it says so. Both start with HaveEverything, which overwrites the states of towers and
 * heroes.
 */
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Passes;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

/// <summary>Tests what the game sells to a player who has all cards at their last level.</summary>
public sealed class UselessGoodsTests
{
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Fact]
    public void Nobody_is_sold_what_he_cant_use_without_being_told()
    {
        using var game = new StartedGame(TestFolder.Create(), builder => builder.RegisterInstance<TimeProvider>(_clock));
        Veteran.Play(game);
        HaveEverything(game.Get<CharactersStateData>(), game.Get<HeroesStateData>(), game.Get<GameConfig>());
        game.Get<BattleResultsData>().CompletedBattlesInSession.Value = 1;
        var seen = new HashSet<string>();
        // The clock moves at the end of a round, so day 0 is the start date itself. Going through
        // many days lets offers come up that aren't there on the first one.
        for (var day = 0; day < 90; day++, _clock.Now += TimeSpan.FromDays(1))
        {
            game.Get<GameCalendar>().BringUpToDate();
            // Set anew each day, so that a bundle of up to three tickets, which IsOfUse lets pass,
            // always meets the same stock.
            game.Get<TestSitePlayerData>().TestSiteTickets.Value = 27;
            game.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 9000), new(EInventoryType.SoftCurrency, 90_000)], "test");
            // Begins one offer a day at most. GetNext gives null when none is waiting.
            if (game.Get<OffersService>().GetNext() is { } next) game.Get<OffersService>().Begin(next);
            var shop = game.Get<PurchaseService>();
            // Only what has a price and could be bought right now counts as sold. The currencies
            // given above keep deals from dropping out because the player is poor.
            foreach (var deal in GetGoods(game).Where(deal => shop.GetPrice(deal) is not null && shop.Check(deal) == EPurchase.Done))
            {
                seen.Add(deal.Placement);
                // Only the first reward is judged, so a useless extra behind a useful main reward
                // passes. A deal without rewards passes as well.
                Assert.True(deal.Rewards is not [var main, ..] || IsOfUse(main), $"{deal.Placement}: {string.Join(", ", deal.Rewards)}");
            }
        }
        string[] some = ["test_site_shop", "offer_PackLostTreasure", "season_offer_Gear1", "season_offer_Bank1", "battle_pass_reward"];
        // Without this, the test would also pass if the shelves were empty or the offers never
        // came. Each of these placements must have been on sale at least once.
        Assert.Empty(some.Except(seen));
    }

    /// <summary>
    /// The trader, the shelf of heroes and the test site may sell cards for which there is no level left. Then the popup before the purchase says so.
    /// </summary>
    [Fact]
    public void Cards_for_the_last_level_are_sold_under_that_name()
    {
        using var player = Player.InMenu();
        HaveEverything(player.Get<CharactersStateData>(), player.Get<HeroesStateData>(), player.Get<GameConfig>());
        // The gold at the end is the counterexample: it proves that the note isn't simply shown on
        // every popup.
        foreach (var (item, isUseless) in new (InventoryItem, bool)[]
        {
            (new(EInventoryType.CharacterCard, 10, 1), true), (new(EInventoryType.HeroCard, 10, 1), true),
            (new(EInventoryType.CharacterCardRarity, 15, (int)ERarityType.Rare), true), (new(EInventoryType.SoftCurrency, 600), false),
        })
        {
            var deal = new Deal("test", item) { Price = new(EInventoryType.HardCurrency, 1) };
            player.Loop.Do(() => player.Loop.Stage.Errors.Forget(
                "Goods", player.Get<Screens>().ShowScreenOnMainLayer<ApproveBuyScreen>(screen => screen.Initialize(deal))));
            player.Wait(1);
            Assert.Equal(isUseless, player.Sees("Top level"));
            // Single needs exactly one such popup, so this one has to be gone before the next
            // round opens its own.
            player.Open.OfType<ApproveBuyScreen>().Single().Close();
            player.Wait(1);
        }
    }

    private static void HaveEverything(CharactersStateData towers, HeroesStateData heroes, GameConfig config)
    {
        // Replaces the whole list instead of changing single entries, so towers that the player
        // didn't have are found as well.
        towers.CharacterStates =
        [
            .. config.TowersConfig.Towers.Select(static tower =>
                new CharacterState { Id = tower.Id, Found = true, Level = GameConstants.MaxCharacterLevel, LastOpenedTalentSectionIndex = 99 }),
        ];
        heroes.States =
        [
            .. config.HeroesConfig.Heroes.Select(static hero => new HeroState { Id = hero.Id, Found = true, Level = GameConstants.MaxHeroUpgradeLevel }),
        ];
    }

    /// <summary>Returns all that is sold without an <see cref="ApproveBuyScreen"/>, which would tell that there is no level left.</summary>
    private static IEnumerable<Deal> GetGoods(StartedGame game)
    {
        // The services are asked anew on each call, as offers change from day to day. A season
        // offer with several main rewards gives one deal for each choice. Cards of a rarity are
        // left out of the test site's supplies, because their purchase goes through the popup.
        var (offers, season, site) = (game.Get<OffersService>(), game.Get<SeasonOffersController>(), game.Get<TestSiteShop>());
        return
        [
            .. offers.GetActive().SelectMany(offers.GetDeals),
            .. season.Offers.SelectMany(offer => season.GetRewards(offer).Main.Select((_, choice) => season.GetDeal(offer, choice))),
            .. site.Supplies.Where(static deal => deal.Rewards[0].InventoryType != EInventoryType.CharacterCardRarity),
            .. game.Get<GemPacks>().Packs.Select(game.Get<GemPacks>().GetDeal),
            .. game.Get<BattlePassController>().PremiumDeals,
        ];
    }

    /// <summary>
    /// Cards have no level left to raise, and talent tokens no talent left to open. Tickets are of
    /// use up to three at once. Everything else counts as useful, so a new kind of item that can
    /// become useless needs its own line here.
    /// </summary>
    private static bool IsOfUse(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.CharacterCardRarity or EInventoryType.HeroCard or EInventoryType.HeroCardRarity => false,
        EInventoryType.TestSiteTicket => item.Count <= 3,
        _ => !item.IsCurrency(ECustomCurrency.TalentToken),
    };
}
