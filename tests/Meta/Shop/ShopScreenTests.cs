using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Shop;

public sealed class ShopScreenTests : IDisposable
{
    private readonly Player _player = Player.InMenu();

    private PlayerCurrencyData Purse => _player.Get<PlayerCurrencyData>();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void Who_lacks_gold_for_a_level_is_led_to_the_gold_and_back_to_his_card()
    {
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
        Assert.Equal((600, 80), (Purse.SoftCurrency.Value, Purse.HardCurrency.Value));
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
        Assert.True(Purse.SoftCurrency.Value < 600);
    }

    [Fact]
    public void The_gift_is_taken_once_and_a_card_is_bought_after_a_look()
    {
        Purse.SoftCurrency.Value = 500;
        _player.Tap("ShopScreen");
        _player.Wait(1.5f);
        _player.Tap("Gift");
        _player.Wait(1);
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
}
