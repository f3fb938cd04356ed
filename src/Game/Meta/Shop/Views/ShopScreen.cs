using Corvane.Data.Records.Shop;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Shop.Trading;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Shop.Views;

/// <summary>The shop, a tab of the menu. It opens the page with the most to take.</summary>
[MenuTab(EMenuTab.Shop, News = typeof(ShopTabNews))]
public sealed class ShopScreen(IEnumerable<BaseShopTabController> foundPages, ShopTutorialData guidance, Trader trader, MenuFlow flow) : Screen
{
    private const float TopBar = 150, TabsHeight = 92, Footer = 178;

    private readonly BaseShopTabController[] _pages = [.. foundPages.OrderBy(static page => page.Order)];
    private ShopTabs? _tabs;
    private SceneObject _back = null!;
    private Action? _comeBack;
    private bool _showsHelp;

    /// <summary>Shows a certain shelf to a player who is looking for something.</summary>
    /// <param name="shelf">The type of the <see cref="ShopSection"/>.</param>
    /// <param name="comeBack">Leads the player back to where he was. Null if there is no such button.</param>
    public void Show(Type shelf, Action? comeBack)
    {
        (_comeBack, _showsHelp) = (comeBack, true);
        _back.Active = comeBack is not null;
        var products = _pages.OfType<ProductsShopTabController>().First();
        Open(products);
        products.ScrollTo(shelf);
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        yield return new("Ground", Rect.Fill()) { new MenuGround("ui/tab-shop") };
        var top = TopBar + (_pages.Length > 1 ? TabsHeight + 20 : 0);
        foreach (var page in _pages) yield return new(page.GetType().Name, Rect.Fill(top: top, bottom: Footer)) { page };
        if (_pages.Length > 1)
        {
            _tabs = new(_pages, [.. _pages.Select(page => Text(page.Name).ToUpper(Texts))], Open);
            yield return new("Shop tabs", Rect.Top(TabsHeight, 160, 24)) { _tabs };
        }
        _back = Parts.Button(
            Rect.Bottom(84, Footer + 24, 380), new(Text("BUTTON_BACK").ToUpper(Texts)) { Tones = Palette.Blue, Lip = 10 }, () => _comeBack?.Invoke());
        _back.Active = false;
        yield return _back;
        // If no page has anything to take, this is the last one.
        Open(_pages.OrderBy(static page => (page.News.Ready, page.News.New, page.News.ForBreak)).Last());
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (trader is { HasGift: true, HasEverGiven: false }
            && guidance is { CanShowGiftCharacterCardProductTutorial: true, HasGiftCharacterCardProductTutorialCompleted: false })
            Forget(ShowGift());
    }

    private async Task ShowGift()
    {
        // Waits until the goods have fallen onto their shelf. If the player is looking for something else, the gift is pointed out on his next visit.
        if (await Stage.Waits.Seconds(0.8f, this)
            || _showsHelp
            || flow.IsCovered
            || !trader.HasGift
            || Object.Find("Gift") is not { ActiveInHierarchy: true } gift
            || gift.Get<GoodsTile>() is not { } tile) return;
        await Screens.ShowScreenOnTopLayer<GiftCardHint>(hint => hint.Initialize(tile));
    }

    private void Open(BaseShopTabController page)
    {
        foreach (var other in _pages) other.Object.Active = other == page;
        _tabs?.Choose(page);
    }
}
