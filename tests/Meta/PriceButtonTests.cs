/*
 * Puts a button with a price of 30 gold on the stage of a test player and taps it twice through
 * the running loop, to see that both the purchase and the look of the button follow the balance.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class PriceButtonTests : IDisposable
{
    private readonly Player _player = new();

    public void Dispose() => _player.Dispose();

    [Fact]
    public void A_price_is_paid_once_and_its_button_knows_when_it_is_too_high()
    {
        var (button, bought) = (new Button(new("BUY")), 0);
        var items = _player.Get<InventoryItemsService>();
        var price = new PriceButton(
            button, new(EInventoryType.SoftCurrency, 30), items, _player.Get<PlayerCurrencyData>(), _player.Get<ItemPictures>(), _player.Get<Screens>());
        price.OnSuccessfully += () => bought++;
        _player.Loop.Stage.Root.Add(new SceneObject("Buy", Rect.At(300, 100, 400, 120)) { button, price });
        // 50 pays the price once. The first tap leaves 20, less than 30, so the look has to change
        // with that same tap, and the second one has to end in the message without raising
        // OnSuccessfully.
        items.ApplyReward([new(EInventoryType.SoftCurrency, 50)], "test");
        _player.Wait(0.1f);
        Assert.True(button.Look.IsAffordable);

        _player.Tap("BUY");
        Assert.Equal((1, false), (bought, button.Look.IsAffordable));

        _player.Tap("BUY");
        _player.Wait(1);
        Assert.Equal(1, bought);
        Assert.True(_player.Sees("NOT ENOUGH GOLD"));
    }
}
