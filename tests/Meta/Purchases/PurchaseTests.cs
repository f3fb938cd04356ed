/*
 * Buys deals directly from PurchaseService in a started game without touching a screen, and
 * compares wealth, receipts and limits afterwards. All games of a test share one save folder and
 * one clock, so disposing a game and starting the next is a restart in which only saved state
 * survives. Tests of limits move the clock between purchases, and the last test reads the save
 * file itself to see when a purchase reaches the disk.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Meta.Shop.Shelves;
using Corvane.Tests.Playing;
using Xunit;
using static Corvane.Data.EInventoryType;

namespace Corvane.Tests.Meta.Purchases;

public sealed class PurchaseTests
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test case, so the folder is shared by the
    /// games of one case but not between cases.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// A Wednesday at noon. The weekly rows below depend on it: four days later is still Sunday of
    /// the same week, five days later is Monday of the next.
    /// </summary>
    private readonly TestClock _clock = new(new(2026, 3, 4, 12, 0, 0));

    [Fact]
    public void One_coin_short_nothing_is_paid_and_nothing_given()
    {
        using var game = Start();
        Give(game, SoftCurrency, 29);
        var before = Wealth.Of(game);
        var deal = new Deal("test", new InventoryItem(HardCurrency, 5)) { Price = new(SoftCurrency, 30) };

        // The same deal is tried with 29 and then with 30 coins, so the missing coin is the only
        // difference between refusal and success.
        Assert.Equal(EPurchase.TooDear, game.Get<PurchaseService>().Buy(deal).Result);
        Assert.Equal("", Wealth.Difference(before, Wealth.Of(game)));

        Give(game, SoftCurrency, 1);
        Assert.True(game.Get<PurchaseService>().Buy(deal).IsDone);
        // The snapshot was taken at 29 coins, before the last one was given. 29 + 1 - 30 = 0,
        // which shows as -29 and not as -30.
        Assert.Equal("gold -29, gems +5", Wealth.Difference(before, Wealth.Of(game)));
    }

    [Fact]
    public void Goods_that_nobody_can_keep_cost_nothing()
    {
        using var game = Start();
        Give(game, SoftCurrency, 50);
        var before = Wealth.Of(game);
        // Both deals can be afforded and fail only while the goods are handed over: the first at
        // its second item, after a valid one, the second in its own Grant. Neither the 30 coins
        // nor the 5 gems may stay changed after the exception.
        foreach (var deal in (Deal[])
        [
            new("test", new InventoryItem(HardCurrency, 5), new InventoryItem((EInventoryType)99, 1)) { Price = new(SoftCurrency, 30) },
            new("test", new InventoryItem(HardCurrency, 5)) { Price = new(SoftCurrency, 30), Grant = () => throw new InvalidOperationException() },
        ])
            Assert.Throws<InvalidOperationException>(() => game.Get<PurchaseService>().Buy(deal));
        Assert.Equal("", Wealth.Difference(before, Wealth.Of(game)));
    }

    [Fact]
    public void A_chest_and_a_random_card_arrive_as_what_was_in_them()
    {
        using var game = Start();
        var receipt = game.Get<PurchaseService>().Buy(new("test", new InventoryItem(Chest, 2), new InventoryItem(CharacterCardRarity, 3)));

        Assert.Equal(2, receipt.Chests.Count);
        Assert.DoesNotContain(receipt.Received, item => item.InventoryType is Chest or CharacterCardRarity);
        // The random cards account for 3, so a larger sum means that the receipt also lists cards
        // out of the two chests.
        Assert.True(receipt.Received.Where(item => item.InventoryType == CharacterCard).Sum(item => item.Count) > 3);
    }

    /// <summary>
    /// Buys a product, and days later the same or another one. GemPack1 can be bought once a day, GemPack2 once a week, and an offer once in each of
    /// its appearances.
    /// </summary>
    [Theory]
    [InlineData("GemPack1", null, "GemPack1X2", null, 0, false)]
    [InlineData("GemPack1", null, "GemPack1", null, 1, true)]
    [InlineData("GemPack1", null, "GemPack1", null, -1, false)]
    [InlineData("GemPack1", null, "GemPack1", null, -300, false)]
    [InlineData("GemPack2", null, "GemPack2", null, 4, false)]
    [InlineData("GemPack2", null, "GemPack2", null, 5, true)]
    [InlineData("CrystalsMoneybox", "spring", "CrystalsMoneybox", "spring", 400, false)]
    [InlineData("CrystalsMoneybox", "spring", "CrystalsMoneybox", "summer", 0, true)]
    [InlineData("SeasonOffer1", "a", "SeasonOffer3", "a", 0, false)]
    [InlineData("SeasonOffer1", "a", "SeasonOffer1", "b", 0, true)]
    public void A_limit_counts_within_its_period(string first, string? appearance, string second, string? nextAppearance, int daysLater, bool isThere)
    {
        // The first game is disposed before the next one starts on the same folder, so the limit
        // has to come out of the save. The rows also show that two products can share a limit, as
        // GemPack1 and GemPack1X2 do, and that turning the clock back by a day or by 300 doesn't
        // renew it.
        using (var game = Start())
        {
            Give(game, HardCurrency, 1000);
            // Twice in one frame.
            Assert.Equal(
                [EPurchase.Done, EPurchase.SoldOut],
                Enumerable.Repeat(new Deal("test") { Product = first, Appearance = appearance }, 2).Select(deal => Buy(game, deal)));
        }
        _clock.Now += TimeSpan.FromDays(daysLater);
        using var next = Start();
        Assert.Equal(isThere ? EPurchase.Done : EPurchase.SoldOut, Buy(next, new("test") { Product = second, Appearance = nextAppearance }));
    }

    [Fact]
    public void The_first_pack_of_gems_in_four_weeks_holds_more_than_it_usually_does()
    {
        using var game = Start();
        var packs = game.Get<GemPacks>();
        // The days add up, so the purchases fall on days 0, 0, 27 and 55. Pack 1 gets no extra on
        // the first day because pack 0 has already used it.
        foreach (var (days, pack, hasExtra) in new[] { (0, 0, true), (0, 1, false), (27, 0, false), (28, 0, true) })
        {
            _clock.Now = _clock.Now.AddDays(days);
            // Both numbers are read before buying, since the extra is recognised by the balance
            // growing by more than the usual count.
            var (before, usual) = (game.Get<PlayerCurrencyData>().HardCurrency.Value, packs.Packs[pack].DefaultRewardCount);
            Assert.True(game.Get<PurchaseService>().Buy(packs.GetDeal(packs.Packs[pack])).IsDone);
            Assert.Equal(hasExtra, game.Get<PlayerCurrencyData>().HardCurrency.Value - before > usual);
        }
    }

    [Fact]
    public void A_free_pack_of_gems_is_no_longer_announced_once_it_is_taken()
    {
        using var game = Start();
        var (news, packs) = (game.Get<ShopNews>(), game.Get<GemPacks>());
        var (before, heard) = (news.Ready, -1);
        // Stores the count at the moment of the notification, so the news must already be up to
        // date when its listeners are called.
        news.Changed.Listen(() => heard = news.Ready);

        Assert.Equal(EPurchase.Done, Buy(game, packs.GetDeal(packs.Packs[0])));
        Assert.Equal(before - 1, heard);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(2000, 20)]
    public void Medals_come_on_top_for_those_who_have_a_use_for_them(int rating, int medals)
    {
        using var game = Start();
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = rating;
        // The refused attempt must not use up the limit: the same product in the same appearance
        // is bought right after the gems arrive.
        Assert.Equal(EPurchase.TooDear, Buy(game, new("test") { Product = "PremiumOffer1", Appearance = "a" }));
        Give(game, HardCurrency, 100);
        var received = game.Get<PurchaseService>().Buy(new("test") { Product = "PremiumOffer1", Appearance = "a" }).Received;
        Assert.Equal(medals, received.Where(static item => item.InventoryType == Medal).Sum(static item => item.Count));
    }

    [Fact]
    public void A_game_that_ends_in_the_frame_of_a_purchase_has_all_of_it_or_nothing()
    {
        var deal = new Deal("test", new InventoryItem(HardCurrency, 25)) { Product = "GemPack3" };
        using (var game = Start())
        {
            Give(game, SoftCurrency, 2600);
            // Puts the coins on disk first. Otherwise the file would differ for reasons that have
            // nothing to do with the purchase.
            game.Get<LocalStorage>().ForceSave();
            var before = File.ReadAllText(SavePath);
            Buy(game, deal);
            // Nothing of the purchase is in the file yet, so a game that broke off here would load
            // the state before it, with neither payment nor goods.
            Assert.Equal(before, File.ReadAllText(SavePath));
        }
        using var next = Start();
        // Closing the first game has saved the purchase as a whole: 2500 of the 2600 coins are
        // gone, the 25 gems are there, and the limit below is used up.
        Assert.Equal((100, 25), (next.Get<PlayerCurrencyData>().SoftCurrency.Value, next.Get<PlayerCurrencyData>().HardCurrency.Value));
        Assert.Equal(0, next.Get<PurchaseLimits>().GetLeft(deal));
    }

    /// <summary>
    /// Finds the save by its content instead of its name. Single throws unless exactly one file
    /// matches, so something must have been saved before this is read.
    /// </summary>
    private string SavePath =>
        Directory.GetFiles(_folder, "*.json").Single(path => File.ReadAllText(path).Contains("player_currency_data", StringComparison.Ordinal));

    private static EPurchase Buy(StartedGame game, Deal deal) => game.Get<PurchaseService>().Buy(deal).Result;

    private static void Give(StartedGame game, EInventoryType type, int count) => game.Get<InventoryItemsService>().ApplyReward([new(type, count)], "test");

    /// <summary>
    /// Continues from whatever an earlier game left in the folder. The test's clock takes the place
    /// of the TimeProvider, so moving it also moves a game that is already running.
    /// </summary>
    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
