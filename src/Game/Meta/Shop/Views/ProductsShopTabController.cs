using Corvane.Ui.Widgets;
using Corvane.Services.Analytics;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Ui;
using Corvane.Ui.Items;

namespace Corvane.Meta.Shop.Views;

/// <summary>The page of the shop with the trader and all shelves below him.</summary>
public sealed class ProductsShopTabController(
    IEnumerable<ShopSection> foundShelves, Trader trader, DailyPower power, HeroPacks heroes, ShopNews news, Screens screens,
    AnalyticsHelper analytics) : BaseShopTabController
{
    private readonly ShopSection[] _shelves = [.. foundShelves.OrderBy(static shelf => shelf.Order)];
    private readonly ScrollView _scroll = new();
    private Type? _wanted;

    public override int Order => 0;

    public override string Name => "PRODUCTS_TAB";

    public override string Picture => "ui/tab-shop";

    public override INews News => news;

    /// <summary>Scrolls to the shelf of the given type.</summary>
    public void ScrollTo(Type shelf)
    {
        _wanted = shelf;
        if (IsWorking) Forget(Scroll());
    }

    protected override void OnAwake()
    {
        trader.BringUpToDate();
        power.BringUpToDate();
        heroes.BringUpToDate();
        // The list ends with a free space, because the button that leads back can cover its lower part.
        var list = new SceneObject("Shelves", Rect.Top(0)) { new Column { FitsContent = true, Align = 0, Padding = new(0, 24, 0, 130) } };
        foreach (var shelf in _shelves.Where(static shelf => shelf.IsShown))
            list.Add(new SceneObject(shelf.GetType().Name, Rect.At(0, 0, 1080, shelf.Height)) { shelf });
        Object.Add(new SceneObject("Products", Rect.Fill()) { _scroll, new ScrollImpressionManager(_scroll, analytics), list });
        Keep(screens.OnClosedScreen.Listen(Refresh));
    }

    protected override void OnStart() => Forget(Scroll());

    /// <summary>Updates all shelves after another screen was closed, because the player may have more or less money than before.</summary>
    private void Refresh(Type closed)
    {
        foreach (var shelf in _shelves.Where(static shelf => shelf.IsWorking)) shelf.Refresh();
    }

    private async Task Scroll()
    {
        // The shelves get their positions within two frames.
        if (_wanted is not { } wanted || await Stage.Waits.Frames(2, this)) return;
        _wanted = null;
        if (Array.Find(_shelves, shelf => shelf.IsWorking && shelf.GetType() == wanted) is { } found) _scroll.Centre(found.Object, 0.5f);
    }
}
