using Corvane.Data;
using Corvane.Data.Records.Offers;
using Corvane.Meta.Economy;
using Corvane.Meta.Offers;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Offers;

public sealed class OfferScreenTests : IDisposable
{
    private readonly Player _player = Player.InMenu();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void What_runs_stands_in_the_shop_and_can_be_taken_there()
    {
        _player.Get<InventoryItemsService>().ApplyReward([new(EInventoryType.HardCurrency, 900)], "test");
        var (offers, config) = (_player.Get<OffersService>(), _player.Get<OffersConfig>());
        foreach (var id in new[] { "PackUltraBenefit", "PackStepToGreatness", "NoAds" }) offers.Begin(config.Offers.First(offer => offer.Id == id));
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("OFFERS");
        _player.Wait(1);
        _player.Picture("offers-tab");
        _player.Tap("Open PackStepToGreatness");
        _player.Wait(1.5f);
        _player.Tap("Take PackStepToGreatness");
        _player.Wait(2);

        Assert.Equal("PackStepToGreatness", Assert.Single(_player.Get<OffersStorageIndexData>().Purchases).Id);
        Assert.True(_player.Sees("YOU RECEIVED"));
        Assert.False(_player.Sees("Open PackStepToGreatness"));
    }

    [Fact]
    public void Its_button_on_the_battle_tab_opens_it_again()
    {
        var (offers, config) = (_player.Get<OffersService>(), _player.Get<OffersConfig>());
        offers.Begin(config.Offers.First(static offer => offer.Id == "PackUltraBenefit"));
        _player.Tap("CardsScreen");
        _player.Wait(1);
        _player.Tap("MainBattleScreen");
        _player.Wait(1);
        _player.Picture("offers-widget");
        _player.Tap("Offer 1");
        _player.Wait(1.5f);
        _player.Picture("offers-popup");
        Assert.True(_player.CanTap("Take PackUltraBenefit"));
    }
}
