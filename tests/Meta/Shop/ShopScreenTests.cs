/*
 * Plays through the shop by tapping its goods and then compares the purse, the open screens and
 * the stored shop data with what was shown. Most tests share the game in the _player field. Those
 * that need their own clock or analytics build a second game in a local variable named player, and
 * must use that one throughout. Rewards are usually granted through the inventory service first,
 * so that prices can be paid. Tests about time move a clock or a stored time instead of waiting
 * for hours to pass.
 */
using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Offers;
using Corvane.Data.Records.Shop;
using Corvane.Engine.Layout;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Luck.Views;
using Corvane.Meta.Menu;
using Corvane.Meta.Offers;
using Corvane.Meta.Rewards.Chests;
using Corvane.Meta.Shop.Premium;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Shop.Views;
using Corvane.Meta.Summon;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;
using Corvane.Tests.Playing;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class ShopScreenTests : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance of the class for each test, so each one gets a fresh game here
    /// and Dispose ends it.
    /// </summary>
    private readonly Player _player = Player.InMenu();

    private PlayerCurrencyData Purse => _player.Get<PlayerCurrencyData>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Who_lacks_gold_for_a_level_is_led_to_the_gold_and_back_to_his_card()
    {
        // Grants 50 cards for character 24 but no gold, so the upgrade fails for want of gold
        // alone. The 100 of hard currency are there to buy the gold with.
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.CharacterCard, 50, 24), new(EInventoryType.HardCurrency, 100)], "test");
        _player.Tap("CardsScreen");
        _player.Wait(1.5f);
        _player.Tap("Cop");
        _player.Wait(1.5f);
        _player.Tap("Upgrade");
        _player.Wait(1.5f);
        _player.Tap("TO THE SHOP");
        _player.Wait(2);

        _player.Tap("ConvertiblePacksShopPanel 1");
        _player.Wait(1.5f);
        _player.Tap("BUY");
        _player.Wait(2);
        // The pack costs 20 of the hard currency, 100 - 20 = 80, and brings the gold to 600.
        Assert.Equal((600, 80), (Purse.SoftCurrency.Value, Purse.HardCurrency.Value));
        // Taps an empty spot until whatever covers the screen after the purchase is gone and BACK
        // can be reached. The number of taps needed isn't assumed.
        while (!_player.CanTap("BACK"))
        {
            _player.Tap(540, 300);
            _player.Wait(0.5f);
        }
        _player.Tap("BACK");
        _player.Wait(2);

        Assert.Contains(_player.Open, static screen => screen is CharacterScreen);
        _player.Tap("Upgrade");
        _player.Wait(1);
        // Less than 600 shows that the upgrade was paid for this time. The exact cost is left
        // open.
        Assert.True(Purse.SoftCurrency.Value < 600);
    }

    [Fact]
    public void Whatever_was_open_is_there_again_after_the_shop()
    {
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(0.5f);
        _player.Tap("PREMIUM");
        _player.Wait(1.5f);
        _player.Tap("Get");
        _player.Wait(1.5f);
        _player.Tap("TO THE SHOP");
        _player.Wait(2);
        // While the shop is open the premium screen must be gone. That Get can be tapped again
        // after BACK shows that it was restored.
        Assert.DoesNotContain(_player.Open, static screen => screen is PremiumStatusInfoScreen);

        _player.Tap("BACK");
        _player.Wait(2);
        // Exactly the price is put in the purse, so a balance of 0 proves that 180 was taken,
        // once.
        Purse.HardCurrency.Value = 180;
        _player.Tap("Get");
        _player.WaitUntil(() => _player.Get<PremiumStatusController>().Active);
        Assert.Equal(0, Purse.HardCurrency.Value);
    }

    [Fact]
    public void What_the_player_has_opened_and_seen_whole_is_taken_down_once()
    {
        var events = new List<string>();
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<IAnalytics>(new Events(events)));
        // The offer has to be running before the shop opens, or its tab would have nothing to
        // report.
        player.Get<OffersService>().Begin(player.Get<OffersConfig>().Offers.First(static offer => offer.Id == "PackUltraBenefit"));
        player.Tap("ShopScreen");
        player.Wait(1);
        Assert.Single(events, "shop");
        var view = player.Find("Products").Get<ScrollView>()!;
        Assert.Contains($"{AdPlacement.ShopRefreshTrader}", events);
        Assert.DoesNotContain("HeroPack1", events);
        // Scrolls to both ends twice, so HeroPack1 comes into view more than once. A single entry
        // afterwards shows that repeated sights aren't counted again.
        foreach (var end in new[] { 0, 1, 0, 1 })
        {
            view.NormalizedPosition = end;
            player.Wait(0.2f);
        }
        Assert.Single(events, "HeroPack1");
        Assert.Single(events, $"{AdPlacement.ShopRefreshTrader}");
        // The offer is on another tab, so it mustn't be reported until that tab is opened.
        Assert.DoesNotContain("PackUltraBenefit", events);
        player.Tap("OFFERS");
        player.Wait(1);
        Assert.Single(events, "PackUltraBenefit");
    }

    [Fact]
    public void A_season_that_ends_in_the_shop_changes_wheel_and_chests()
    {
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        // Lifts the player to the lower bound of the rating entry at index 6. Setting the value
        // back to 0 further down takes this away while the chest's screen is open.
        _player.Get<PlayerRatingData>().MaxRatingPoints.Value = _player.Get<RatingConfig>().RatingData[6].LowRatingPoints;
        _player.Loop.Do(() => _player.Get<InventoryItemsService>().PipelineApplyReward(
            [new(EInventoryType.PremiumStatus, 3), new(EInventoryType.HardCurrency, 500)], "test"));
        TapGoods("Buy chest 1");
        Assert.Single(_player.Open.OfType<InfoChestScreen>());

        _player.Get<PlayerRatingData>().MaxRatingPoints.Value = 0;
        _player.Wait(1);
        // The chest's screen must close by itself, and the untouched 500 show that nothing was
        // bought on the way.
        Assert.Empty(_player.Open.OfType<InfoChestScreen>());
        Assert.Equal(500, Purse.HardCurrency.Value);

        TapGoods("Spin");
        _player.WaitUntil(() => _player.Open.OfType<SurvivorsLuckRouletteScreen>().Any());

        void TapGoods(string what)
        {
            // The goods are scrolled to the middle first, since a tap needs them in view.
            _player.Find("Products").Get<ScrollView>()!.Centre(_player.Find(what));
            _player.Wait(1);
            _player.Tap(what);
            _player.Wait(1);
        }
    }

    [Fact]
    public void The_trader_comes_while_the_player_stays_in_the_menu()
    {
        // Buying the gift uses it up, so HasGift can become true again only through a new visit.
        // The stored time is moved back four hours to make that visit due.
        _player.Get<PurchaseService>().Buy(_player.Get<Trader>().GetGift());
        _player.Get<ShopStateData>().LastUtcTimeRegeneratedItems -= TimeSpan.FromHours(4);
        _player.Wait(11);
        Assert.True(_player.Get<Trader>().HasGift);
    }

    [Fact]
    public void The_gift_is_taken_once_and_a_card_is_bought_after_a_look()
    {
        Purse.SoftCurrency.Value = 500;
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("Gift");
        _player.Wait(1);
        // The received gift covers the shelf, so an empty spot is tapped until the first product
        // can be reached.
        while (!_player.CanTap("Product 1"))
        {
            _player.Tap(540, 300);
            _player.Wait(0.5f);
        }
        _player.Tap("Product 1");
        _player.Wait(1.5f);
        _player.Tap("BUY");
        _player.Wait(2);
        Assert.True(Purse.SoftCurrency.Value < 500);
        Assert.True(_player.Sees("YOU RECEIVED"));
    }

    /// <summary>The player has bought the offer without short breaks. So no break covers the button, which would catch the second click.</summary>
    [Fact]
    public void The_trader_hands_over_his_gift_before_he_leaves_and_a_double_click_calls_him_once()
    {
        _player.Get<OffersStorageIndexData>().Purchases.Add(new() { Id = "NoAds" });
        _player.Open.OfType<MainScreen>().First().GoTo<ShopScreen>();
        _player.Wait(1.5f);
        var (calls, trader) = (_player.Get<ShopStateData>(), _player.Get<Trader>());

        _player.Tap("Call");
        _player.Wait(1);
        // One second after the tap the call isn't counted yet and the old gift is gone: it is
        // handed over first. Once its display is tapped away, the count is 1 and a new gift is
        // there.
        Assert.Equal((0, false), (calls.RefreshTimeInDay, trader.HasGift));
        while (!_player.CanTap("Call"))
        {
            _player.Tap(540, 300);
            _player.Wait(0.5f);
        }
        Assert.Equal((1, true), (calls.RefreshTimeInDay, trader.HasGift));

        // Takes the new gift away beforehand, so the next call has nothing to hand over and both
        // taps can land on the button.
        _player.Get<PurchaseService>().Buy(trader.GetGift());
        _player.Wait(1);
        // No wait separates the taps. The count must go from 1 to 2, not to 3.
        _player.Tap("Call");
        _player.Tap("Call");
        Assert.Equal(2, calls.RefreshTimeInDay);
    }

    [Fact]
    public void Whatever_stands_on_a_shelf_costs_its_price_and_gives_what_it_shows()
    {
        // Finds all towers and grants plenty of currency, rating and hero cards, so that no
        // purchase fails for lack of means.
        foreach (var tower in _player.Get<CharactersStateData>().CharacterStates) tower.Found = true;
        _player.Get<InventoryItemsService>().ApplyReward(
            [
                new(EInventoryType.RatingPoints, 400), new(EInventoryType.SoftCurrency, 20_000), new(EInventoryType.HardCurrency, 20_000),
                new(ECustomCurrency.Chip, 800), .. Enumerable.Range(1, 8).Select(static hero => new InventoryItem(EInventoryType.UnblockHeroCard, 1, hero)),
            ],
            "test");
        _player.Open.OfType<MainScreen>().First().GoTo<ShopScreen>();
        _player.Wait(1.5f);
        var (texts, names) = (_player.Get<LocalizationManager>(), new List<string>());
        // The tiles are copied into an array first, because a purchase may change the tree that is
        // being walked.
        foreach (var tile in _player.Open.OfType<ShopScreen>().Single().Object.GetInChildren<GoodsTile>().ToArray())
        {
            var goods = tile.Object.GetInChildren<Visual>().Select(static shown => shown.Look).OfType<GoodsLook>().Single();
            // A button without a price counts as "0", which matches the amount paid for free
            // goods. The wealth is read before the click, as the comparison needs both states.
            var (price, before) = (tile.Object.Find("Buy")!.Get<Button>()!.Look.Price ?? "0", Wealth.Of(_player));
            // Raises the click directly, so the tile needn't be scrolled into view.
            _player.Loop.Do(tile.Clicked.Raise);
            // A price that appears where the player has just tapped can't be pressed at once.
            _player.Wait(2.5f);
            foreach (var answer in new[] { "BUY", "Second answer" })
                if (_player.Sees(answer)) _player.Tap(answer);
            _player.Wait(0.1f);
            // Compares wealth kind by kind. If one kind rises by 600 and another falls by 20,
            // gained is 600 and paid is 20.
            var changes = Wealth.Of(_player).Select(now => now.Value - before[now.Key]).ToArray();
            var (gained, paid) = (changes.Where(static change => change > 0).Sum(), -changes.Where(static change => change < 0).Sum());
            // Both sides are written as whole sentences, so a failure names the tile along with
            // the expected and actual amounts.
            Assert.Equal(
                $"{tile.Object.Name} gives {goods.Count.TrimStart('×')} for {price}",
                $"{tile.Object.Name} gives {texts.Amount(gained)} for {texts.Amount(paid)}");
            names.Add(goods.Name.Length > 0 ? goods.Name : tile.Object.Name);
        }
        // Guards against an empty walk, in which the loop would check nothing and still pass.
        Assert.True(names.Count > 20);
        Assert.Distinct(names);
    }

    [Fact]
    public void Whoever_stays_in_the_shop_over_midnight_finds_what_each_day_brings()
    {
        // A Sunday.
        var clock = new TestClock(new(2026, 3, 8, 23, 59, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.RatingPoints, 3000)], "test");
        // Marks the free battery and the day's calls as used up, so midnight has something to give
        // back.
        var data = player.Get<ShopStateData>();
        (data.GotFreeBattery, data.RefreshTimeInDay) = (true, Trader.CallsADay);
        player.Open.OfType<MainScreen>().First().GoTo<ShopScreen>();
        player.Wait(1.5f);
        var power = player.Loop.Stage.Root.Find("AccumsPacksShopPanel 1")!.GetInChildren<Visual>().First(static visual => visual.Look is GoodsLook);
        var (legend, shown) =
            (player.Loop.Stage.Root.Find("Summon FirstLegend")!.Find("Picture")!.Get<Picture>()!, player.Get<LegendCardGenerationForMetaActivitySummon>());
        // The name is kept as text, because the picture object itself is expected to change.
        var last = shown.Of(ESummonTabCode.FirstLegend).TowerUpgradeSprite;
        Assert.Equal(("items/accumulator", last), (((GoodsLook)power.Look).Picture, legend.Name));

        // 23:59 becomes 00:01 on the next day. The views found before are read again without
        // reopening the shop, so they must refresh in place. The countdown then has just under 24
        // hours left.
        clock.Now += TimeSpan.FromMinutes(2);
        player.Wait(15);
        Assert.Equal(("items/battery", shown.Of(ESummonTabCode.FirstLegend).TowerUpgradeSprite), (((GoodsLook)power.Look).Picture, legend.Name));
        Assert.NotEqual(last, legend.Name);
        Assert.InRange(player.Loop.Stage.Root.Find("Call")!.Find("Tomorrow")!.Get<Countdown>()!.Left, TimeSpan.FromHours(23), TimeSpan.FromHours(24));
    }

    [Fact]
    public void When_the_premium_status_ends_the_trader_no_longer_offers_free_calls()
    {
        var clock = new TestClock(new(2026, 3, 8, 12, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.PremiumStatus, 1)], "test");
        player.Open.OfType<MainScreen>().First().GoTo<ShopScreen>();
        player.Wait(1.5f);
        var needsBreak = player.Loop.Stage.Root.Find("Needs a break")!;
        Assert.False(needsBreak.Active);

        // The status was granted for one day, so moving the clock by exactly that much must end it
        // while the shop stays open.
        clock.Now += TimeSpan.FromDays(1);
        player.Wait(1.5f);
        Assert.True(needsBreak.Active);
    }

    private sealed class Events(List<string> seen) : IAnalytics
    {
        public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters)
        {
            // Keeps the first parameter's value of impressions and taps and drops other events, so
            // the list holds plain names that can be counted.
            if (eventName is "impression" or "tap") seen.Add($"{parameters.First().Value}");
        }
    }
}
