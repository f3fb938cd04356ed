using System.Reflection;
using Autofac;
using Corvane.Data;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Settings;
using Corvane.Services.Analytics;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Menu;

/// <summary>The frame of the menu: the top bar, the tabs along the lower edge, and the screen of the selected tab.</summary>
public sealed class MainScreen(ScreenReplaceAnimator slide, TopBar topBar, SceneDataTransfer transfer, ILifetimeScope services) : Screen
{
    private const float BarHeight = 178, ChosenGrowth = 1.4f;

    private sealed record Page(EMenuTab Tab, FooterGroupButtonUI Button, Type Screen, string AnalyticsName)
    {
        public MenuTabAttribute Settings { get; } = Screen.GetCustomAttribute<MenuTabAttribute>()!;

        /// <summary>The tab's badge or lock. Null for none.</summary>
        public SceneObject? Sign { get; init; }
    }

    private Page[] _pages = [];
    private Page? _current;
    private Screen? _shown;
    private bool _opensLanguages;

    /// <summary>The selected tab.</summary>
    public EMenuTab Tab => _current!.Tab;

    /// <summary>Whether another screen lies over the selected tab.</summary>
    public bool IsCovered => OverTabs.Any();

    /// <summary>True, because the frame lies over the selected tab, which handles the Escape key itself.</summary>
    protected override bool LeavesEscapeToOthers => true;

    private IEnumerable<Screen> OverTabs => Screens.MainScreens.Where(screen => !screen.IsClosing && screen != this && screen != _shown);

    /// <summary>Selects a tab, wherever the player is in the menu. All screens over the tabs are closed.</summary>
    /// <param name="initialize">Called with the tab's screen before it opens.</param>
    public void GoTo<T>(Action<T>? initialize = null) where T : Screen =>
        GoTo(_pages.First(static page => page.Screen == typeof(T)), initialize is null ? null : screen => initialize((T)screen));

    public void GoTo(EMenuTab tab) => GoTo(_pages.First(page => page.Tab == tab));

    protected override IEnumerable<SceneObject> Compose()
    {
        _pages =
        [
            CreatePage(EMenuTab.Shop, "ui/tab-shop", "TAB_SHOP", "tab_shop"),
            CreatePage(EMenuTab.Cards, "ui/tab-cards", "TAB_COLLECTION", "tab_collection"),
            CreatePage(EMenuTab.Battle, "ui/tab-battle", "TAB_BATTLE", "tab_battle"),
            CreatePage(EMenuTab.Events, "ui/tab-events", "TAB_EVENTS", "tab_events"),
            CreatePage(EMenuTab.Clan, "ui/tab-clan", "TAB_CLAN", "tab_clan"),
        ];
        _pages.First(static page => page.Tab == EMenuTab.Events).Button.Object.Add(new MedalPlace());
        var bar = new SceneObject("Tabs", Rect.Bottom(BarHeight)) { new Visual(new TabBarLook()), new Row { Stretches = true } };
        foreach (var page in _pages) bar.Add(page.Button.Object);
        yield return bar;
        yield return new("Top bar", Rect.Top(140)) { topBar };
    }

    protected override void OnStart()
    {
        base.OnStart();
        slide.Frame = new(0, 0, 0, BarHeight);
        if (transfer.LastBattleResult != EBattleResultType.NONE) Analytics.LogWindow("main_after_battle", transfer.LastBattleResult);
        Choose(_pages.First(static page => page.Tab == EMenuTab.Battle));
        if (_opensLanguages) Forget(ReturnToLanguages());
        Keep(Texts.OnChanged.Listen(BeginAnew));
        // A popup keeps a picture of what is behind it. On this, a tab's screen that is still sliding would stay out of place.
        Keep(Screens.OnOpenedScreen.Listen(opened =>
        {
            if (opened != _current!.Screen) slide.Reset();
        }));
    }

    /// <summary>Remembers where the player is now: his tab, and all screens over it.</summary>
    /// <returns>An action that brings the player back there.</returns>
    public Action GetWayBack()
    {
        // Only the cards tab waits for the answers of its popups. Over other tabs, they are simply opened again.
        if (Tab == EMenuTab.Cards && OverTabs.OfType<IComesBack>().LastOrDefault() is { } waited) return () => waited.ComeBack(this);
        var page = _current!;
        var over = OverTabs.Select(static screen => (Type: screen.GetType(), screen.Initializer)).ToArray();
        return () =>
        {
            GoTo(page);
            Forget(Open());
        };

        async Task Open()
        {
            foreach (var (type, initialize) in over)
            {
                Forget(Screens.ShowScreenOnMainLayer(type, initialize));
                // Each is seen before the next one covers it.
                if (await Stage.Waits.Seconds(0.2f, this)) return;
            }
        }
    }

    public void CloseAllOverTabs() => Screens.CloseScreensOnMainLayerExceptType(_pages.Select(static page => page.Screen).Append(typeof(MainScreen)));

    private void GoTo(Page page, Action<Screen>? initialize = null) => Choose(page, initialize, CloseAllOverTabs);

    private Page CreatePage(EMenuTab tab, string picture, string name, string analyticsName)
    {
        var screen = MenuTabAttribute.ScreenOf(tab);
        var (face, size) = (new Tab(picture, Text(name).ToUpper(Texts)), new LayoutElement { Flexible = 1 });
        var button = new FooterGroupButtonUI(face, size) { CoefficientScaleForActive = ChosenGrowth };
        var item = new SceneObject(screen.Name, Rect.At(0, 0, 200, BarHeight)) { face, size, button };
        button.Init(BarHeight);
        var page = new Page(tab, button, screen, analyticsName);
        face.Clicked += () => Tap(page);
        SceneObject? sign = null;
        // If the badge throws an exception, the tab still works.
        Stage.Errors.Guard($"{screen.Name} -> news", () => sign = page.Settings switch
        {
            { IsLocked: true } => Parts.Picture(Rect.At(112, 82, 54, 54), "ui/lock"),
            { News: { } news } => new("News", Rect.At(52, 28, 98, 80)) { new NewsMarker((INews)services.Resolve(news)) { Tones = Palette.Green } },
            _ => null,
        });
        if (sign is not null) item.Add(sign);
        // Assigned to the variable, too, because the handler of taps uses it.
        return page = page with { Sign = sign };
    }

    /// <summary>
    /// Opens the menu anew after the language has changed. The list of languages opens again, in case the player can't read the one that he chose.
    /// </summary>
    private void BeginAnew()
    {
        Screens.CloseScreensOnMainLayer();
        Screens.Open<MainScreen>(static screen => screen._opensLanguages = true);
    }

    /// <summary>Opens the settings, and then the list of languages over them, which keeps a picture of what is behind it.</summary>
    private async Task ReturnToLanguages()
    {
        // The first popup also keeps such a picture, so the menu must be in its place.
        if (await Stage.Waits.EndOfFrame(this)) return;
        await Screens.ShowScreenOnMainLayer<SettingsScreen>(static settings =>
        {
            // Otherwise, the second tap of a slow double tap would press one of its buttons.
            settings.IsUnasked = true;
            settings.OnShowed += () => settings.OpenAbove<LanguagesScreen>();
        });
    }

    private void Tap(Page page)
    {
        Analytics.LogTapTab("footer", nameof(MainScreen), page.AnalyticsName);
        Choose(page);
    }

    /// <summary>Selects a tab, and slides its screen in.</summary>
    /// <param name="close">Closes the screens over the old tab. They slide out together with it.</param>
    private void Choose(Page page, Action<Screen>? initialize = null, Action? close = null)
    {
        Analytics.LogTapTab(page.Tab.AnalyticsName());
        var (last, isLeft) = (_shown, page.Tab < _current?.Tab);
        _current = page;
        foreach (var other in _pages)
        {
            other.Button.SelectActive(other == page);
            // The selected tab needs no badge, which would cover its name.
            if (other.Sign is { } sign) sign.Active = other != page;
        }
        topBar.OpenCustomCurrency(page.Settings.Currency);
        // The bars are left out of the picture of the old tab, because only the tabs' screens slide.
        Object.Alpha = 0;
        if (last is not null) slide.MakeTexture();
        Object.Alpha = 1;
        close?.Invoke();
        Forget(OpenSubScreen(page.Screen, screen =>
        {
            initialize?.Invoke(screen);
            _shown = screen;
            if (last is not null) slide.StartReplaceAnimation(screen, isLeft);
        }));
        last?.Close();
        Object.MoveToFront();
    }
}
