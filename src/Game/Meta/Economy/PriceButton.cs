using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;
using R3;

namespace Corvane.Meta.Economy;

/// <summary>Succeeds when its price could be paid, and always knows whether it can be.</summary>
public sealed class PriceButton(Button button, InventoryItem price, InventoryItemsService items, PlayerCurrencyData money, ItemPictures pictures, Screens screens)
    : BuyButton(button, pictures)
{
    /// <summary>What the player pays for, for the analytics.</summary>
    public string Placement { get; init; } = "";

    /// <summary>A click does nothing while it is off, though the button looks as usual.</summary>
    public bool SilentInteractable { get; set; } = true;

    public bool IsEnough => items.HasItem(price);

    public void UpdateState() => UpdateState(IsEnough, price);

    protected override void OnStart()
    {
        base.OnStart();
        Keep(money.SoftCurrency.Merge(money.HardCurrency).Subscribe(_ => UpdateState()));
    }

    protected override void OnClick()
    {
        if (!SilentInteractable) return;
        if (items.TrySpend(price, Placement)) EmitSuccessfully();
        else Stage.Errors.Forget(nameof(PriceButton), screens.ShowScreenOnMainLayer<NotEnoughResourcesScreen>(
            screen => screen.Initialize(price.InventoryType, isShopOpen: false)));
    }
}
