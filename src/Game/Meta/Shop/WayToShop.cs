using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Shop.Views;
using Corvane.Ui;

namespace Corvane.Meta.Shop;

/// <summary>From whatever costs too much to the shelf that has more, and back again.</summary>
public sealed class WayToShop(Screens screens, Func<IEnumerable<ShopSection>> createShelves, PlayerCurrencyData money, CurrencyService currencies)
{
    /// <param name="price">What the player can't pay.</param>
    /// <param name="comeBack">Opens again what he comes from; for popups whose owner waits for what the player does there.</param>
    public async Task Offer(InventoryItem price, Action<MainScreen>? comeBack = null)
    {
        var menu = screens.Screen<MainScreen>();
        if (menu is not null && InfoCurrencySourcePopup.HasSource(price))
        {
            await screens.ShowScreenOnMainLayer<InfoCurrencySourcePopup>(popup => popup.Initialize(price));
            return;
        }
        var hasMore = menu is not null && createShelves().Any(shelf => shelf.IsShown && shelf.Helps(price));
        var answer = await screens.ShowScreenOnMainLayer<NotEnoughResourcesScreen>(
            screen => screen.Initialize(new(price) { Count = price.Count - GetOwned(price) }, hasMore));
        if (answer is ClosingResult.OpenShopWithSoftPacks or ClosingResult.OpenShopWithHardPacks) Go(price, comeBack);
    }

    /// <summary>Straight to the shelf, for a player who wants more of something.</summary>
    public void Go(InventoryItem wanted, Action<MainScreen>? comeBack = null)
    {
        if (screens.Screen<MainScreen>() is not { } menu) return;
        var back = comeBack is not null ? () => comeBack(menu) : menu.Tab != EMenuTab.Shop || menu.IsCovered ? menu.GetWayBack() : null;
        menu.GoTo<ShopScreen>(shop => shop.ShowHelp(wanted, back));
    }

    private int GetOwned(InventoryItem price) => price.InventoryType switch
    {
        EInventoryType.SoftCurrency => money.SoftCurrency.Value,
        EInventoryType.HardCurrency => money.HardCurrency.Value,
        EInventoryType.CustomCurrency => currencies.GetCurrencyCount((ECustomCurrency)price.SubType),
        _ => 0,
    };
}
