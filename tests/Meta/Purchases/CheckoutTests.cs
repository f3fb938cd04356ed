/*
 * Buys through the screens of a game that stands in its menu, and judges each purchase by the
 * balances before and after it. One test pays straight from a price button, another goes through
 * the question that Checkout asks, and a theory opens five places where a tap may only lead to a
 * question. Time passes only where a test waits, so each tap on a new screen comes after a wait
 * that lets it appear.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Engine.Scene;
using Corvane.Meta.Breaks;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Views;
using Corvane.Meta.Shop;
using Corvane.Meta.Summon.Views;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Meta.Purchases;

public sealed class CheckoutTests : IDisposable
{
    private readonly Player _player = Player.InMenu();

    /// <summary>
    /// Looked up anew on each use, so an assertion reads the balance of that moment.
    /// </summary>
    private PlayerCurrencyData Purse => _player.Get<PlayerCurrencyData>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_price_button_pays_at_once_and_knows_when_it_is_too_dear()
    {
        var (button, bought) = (new Button(new("NOW")), 0);
        // Unlike a deal with a product name, this one carries its own price and goods, so the
        // numbers of the test don't depend on the shop's configuration.
        var price = new PriceButton(
            button, new("test", new InventoryItem(EInventoryType.HardCurrency, 1)) { Price = new(EInventoryType.SoftCurrency, 30) },
            _player.Get<PurchaseService>(), _player.Get<Checkout>());
        price.OnBought += _ => bought++;
        _player.Loop.Stage.Root.Add(new SceneObject("Now", Rect.At(300, 300, 400, 120)) { button, price });
        Give(50);
        _player.Wait(0.1f);
        Assert.True(button.Look.IsAffordable);

        // 50 - 30 leaves 20, so the look is compared directly after the tap, with no wait in
        // between.
        _player.Tap("NOW");
        Assert.Equal((1, false), (bought, button.Look.IsAffordable));

        _player.Tap("NOW");
        _player.Wait(1);
        Assert.Equal(1, bought);
        Assert.True(_player.Sees("NOT ENOUGH GOLD"));
    }

    [Fact]
    public void Who_looks_at_the_goods_buys_them_once()
    {
        Give(200);
        var deal = new Deal("test", new InventoryItem(EInventoryType.CharacterCard, 16, 21)) { Price = new(EInventoryType.SoftCurrency, 160) };
        // The answer is a task that is still open while the question is on the screen. It is kept
        // instead of awaited, because the test itself has to tap before it can complete.
        var answer = _player.Get<Checkout>().AskAndBuy(deal);
        _player.Wait(1.5f);
        _player.Picture("approve-buy");
        Assert.True(_player.Sees("×16"));

        _player.Tap("BUY");
        // A second tap right after the first, if the button still takes it, imitates a hasty
        // double tap. It must not disturb the purchase that is under way.
        if (_player.CanTap("BUY")) _player.Tap("BUY");
        _player.Wait(1);
        Assert.True(answer.Result.IsDone);
        // 200 - 160 = 40, so the price was taken exactly once.
        Assert.Equal(40, Purse.SoftCurrency.Value);
    }

    /// <summary>A single tap neither pays gems beside another price, nor ends a better offer.</summary>
    [Theory]
    [InlineData("talent")]
    [InlineData("several prices")]
    [InlineData("summon")]
    [InlineData("gem pack")]
    [InlineData("money box")]
    public void What_is_easily_regretted_is_asked_for(string what)
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 300)], "test");
        var button = Open(what);
        _player.Wait(1.5f);
        // Taken after the page is open, because opening it may change the player's state, as the
        // level set for the talent does. Only what the taps cause is compared.
        var before = Wealth.Of(_player);
        // The first round refuses and the second one accepts. The same button has to ask again
        // after a refusal.
        foreach (var answer in new[] { "Close", "Second answer" })
        {
            _player.Tap(button);
            _player.Wait(1.5f);
            _player.Picture($"asks-{what}");
            // The question is open but not yet answered. In the second round this also proves that
            // closing the first question cost nothing.
            Assert.Equal("", Wealth.Difference(before, Wealth.Of(_player)));
            _player.Tap(answer);
            _player.Wait(1);
        }
        // After the second answer something must have changed, otherwise the rounds above would
        // pass with a button that does nothing.
        Assert.NotEqual("", Wealth.Difference(before, Wealth.Of(_player)));
    }

    /// <summary>Opens a page. Returns the name of the button that is tapped there.</summary>
    private string Open(string what)
    {
        var screens = _player.Get<Screens>();
        // Each case leaves the page open and returns only a name, so the caller has to wait before
        // tapping it. The money box is the default case, so a misspelt name would open that offer
        // too.
        switch (what)
        {
            case "talent":
                _player.Get<CharactersStateData>().FindById(TowerIds.Boy).Level = 3;
                screens.ShowScreenOnMainLayer<CharacterScreen>(
                    screen => screen.Initialize(_player.Get<GameConfig>().TowersConfig.GetConfigByTowerId(TowerIds.Boy)));
                _player.Wait(1.2f);
                _player.Tap("Talents tab");
                return "For gems";
            case "several prices":
                screens.Open<OfferInterstitialFreeScreen>();
                return "InterstitialFreeBonus";
            case "summon":
                screens.ShowScreenOnMainLayer<MetaGameSummonScreen>(static screen => screen.Initialize(ESummonTabCode.FirstLegend));
                return "Summon 10";
            case "gem pack":
                _player.Tap("ShopScreen");
                return "GemPacksShopPanel 1";
            default:
                _player.Get<OfferScreens>().Open(
                    _player.Get<OffersService>().Begin(_player.Get<OffersConfig>().Offers.First(static offer => offer.Id == "CrystalsMoneyBox")));
                return "TAKE 30";
        }
    }

    /// <summary>
    /// Brings the balance to the given amount instead of adding to it: with 20 in the purse,
    /// Give(50) grants 30. The difference is negative when the purse holds more than that.
    /// </summary>
    private void Give(int gold) =>
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.SoftCurrency, gold - Purse.SoftCurrency.Value)], "test");
}
