using Corvane.Data;
using Corvane.Meta.Menu;
using Corvane.Meta.Rewards;
using Corvane.Meta.Rewards.Sources;
using Corvane.Meta.Shop.Views;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Shop;

/// <summary>Leads the player to the shelf of the shop that sells an item, and back to where he was.</summary>
public sealed class WayToShop(
    Screens screens, Func<IEnumerable<ShopSection>> createShelves, InventoryItemScreenService itemScreens, LocalizationManager texts)
    : IItemSource, IWayToMore
{
    public int Order => 10;

    private IEnumerable<ShopSection> Shelves => createShelves().Where(static shelf => shelf.IsShown).OrderBy(static shelf => shelf.Order);

    /// <summary>Returns each shelf twice: once with what it sells, and once with what it gives for free.</summary>
    public IEnumerable<ItemPlace> FindPlaces()
    {
        var shelves = Shelves.ToArray();
        return shelves.Select(shelf => PlaceOf(shelf, shelf.Goods) with { IsForSale = true }).Concat(shelves.Select(shelf => PlaceOf(shelf, shelf.Gifts)));
    }

    /// <summary>
    /// Opens the shelf for an item that the player has tapped, even if it is sold out. If no shelf has the item, opens the item's info.
    /// </summary>
    public void Go(InventoryItem wanted)
    {
        if (Shelves.FirstOrDefault(shelf => shelf.Helps(wanted)) is { } shelf) Go(screens, shelf);
        else itemScreens.Explain(wanted);
    }

    private ItemPlace PlaceOf(ShopSection shelf, IEnumerable<InventoryItem> goods) =>
        new(texts.GetLocalization("BUTTON_TO_SHOP", "Ui"), "ui/tab-shop", Palette.Green, goods, screens => Go(screens, shelf));

    /// <summary>Opens the shop at the shelf, with a button that leads back.</summary>
    private static Task Go(Screens screens, ShopSection shelf)
    {
        if (screens.Screen<MainScreen>() is not { } menu) return Task.CompletedTask;
        var back = menu.Tab != EMenuTab.Shop || menu.IsCovered ? menu.GetWayBack() : null;
        menu.GoTo<ShopScreen>(shop => shop.Show(shelf.GetType(), back));
        return Task.CompletedTask;
    }
}
