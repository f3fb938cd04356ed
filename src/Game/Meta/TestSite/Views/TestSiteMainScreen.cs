using Corvane.Data;
using Corvane.Data.Saves;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Meta.Activities;
using Corvane.Meta.Menu;
using Corvane.Ui;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.TestSite.Views;

/// <summary>The screen of the test site, with two tabs: the week's track, where battles are started, and the shop.</summary>
public sealed class TestSiteMainScreen(
    TestSiteActivityController activity,
    TestSiteConfig config,
    SceneDataTransfer transfer,
    MetaGameActivities activities,
    TestSiteCounters counters,
    TestSitePass pass,
    TestSiteShop goods,
    TestSiteTrackPage track,
    TestSiteShopPage shop,
    LocalStorage storage) : Screen, IActivityScreen
{
    public const float BarHeight = 178;

    private (FooterGroupButtonUI Button, SceneObject Page, SceneObject News)[] _tabs = [];
    private int _first;

    void IActivityScreen.Initialize(IMetaGameActivityController activity)
    {
    }

    protected override IEnumerable<SceneObject> Compose()
    {
        activities.BringUpToDate();
        // The screen closes when the test site does.
        Ends = pass.EndTime;
        _tabs = [CreateTab("items/test-site-point", "TRACK", track, pass), CreateTab("ui/tab-shop", "SHOP", shop, goods)];
        var bar = new SceneObject("Tabs", Rect.Bottom(BarHeight)) { new Visual(new TabBarLook()), new Row { Stretches = true } };
        foreach (var tab in _tabs) bar.Add(tab.Button.Object);
        // An arrow on the left in place of the usual cross on the right, because it leads back to the events tab.
        var back = Parts.Show(Rect.At(16, 8, 60, 60), new GlyphLook("arrow-right", SKColors.White) { Outline = 5 });
        back.Transform.LocalScale = new(-1, 1, 1);
        return
        [
            new("Ground", Rect.Fill()) { new MenuGround("ui/target"), new Engine.Input.PointerArea() },
            .. _tabs.Select(static tab => tab.Page),
            new("Close", Rect.At(24, 24, 92, 80)) { new Button(new() { Tones = Palette.Blue, Lip = 9, Radius = 28 }, () => Close()), back },
            new("Counters", Rect.At(184, 34, 640, 58)) { counters },
            new("Rules", Rect.At(862, 24, 92, 80)) { new Button(new() { Picture = "ui/quests", Tones = Palette.Blue, Lip = 9, Radius = 28 }, ShowRules) },
            new("Info", Rect.At(966, 24, 92, 80)) { new Button(ButtonLook.Info with { Radius = 28 }, Explain) },
            bar,
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        transfer.TestSiteScreenRequest = false;
        Choose(_first);
        if (!activity.JoinData.HasVisitActivityScreen)
        {
            activity.JoinData.HasVisitActivityScreen = true;
            storage.Save(activity.Record);
        }
        if (!activity.JoinData.ShowedTutorial) Explain();
    }

    protected override void OnEscape() => Close();

    private (FooterGroupButtonUI Button, SceneObject Page, SceneObject News) CreateTab(string picture, string name, Behaviour page, INews news)
    {
        var (face, size) = (new Tab(picture, Texts.GetLocalization(name, "TestSite").ToUpper(Texts)), new LayoutElement { Flexible = 1 });
        var (button, marker) = (new FooterGroupButtonUI(face, size), new SceneObject("News", Rect.At(200, 28, 140, 80)) { new NewsMarker(news) });
        button.Init(BarHeight);
        face.Clicked += () => Choose(name == "TRACK" ? 0 : 1);
        _ = new SceneObject($"{name} tab", Rect.At(0, 0, 540, BarHeight)) { face, size, button, marker };
        return (button, new(name, Rect.Fill(bottom: BarHeight)) { page }, marker);
    }

    private void Choose(int index)
    {
        Analytics.LogTapTab(index == 0 ? "ts_main" : "ts_shop");
        // If the player leaves for the other shop and comes back, the screen opens with the same tab.
        Initializer = screen => ((TestSiteMainScreen)screen)._first = index;
        foreach (var (i, tab) in _tabs.Index())
        {
            tab.Button.SelectActive(i == index);
            tab.Page.Active = i == index;
            // The selected tab needs no badge.
            tab.News.Active = i != index;
        }
    }

    private void Explain() => OpenAbove<ImageInfoScreen>(screen => screen.Initialize(activity));

    private void ShowRules()
    {
        var variant = config.GetVariant(activity.CurrentMode);
        OpenAbove<NoticeScreen>(notice => notice.Initialize(
            Texts.GetLocalization(variant.NameKey), Texts.GetLocalization(variant.DescriptionKey), variant.Picture));
    }
}

/// <summary>Opens the test site in the menu when the player comes back from one of its battles, unless it has closed by then.</summary>
public sealed class ToTestSiteScreenRedirector(SceneDataTransfer transfer, TestSiteActivityController activity, Screens screens) : Menu.Flow.IMenuNews
{
    public int Order => 31;

    public bool IsDue => transfer.TestSiteScreenRequest && activity.IsActive;

    public Task Show()
    {
        screens.Screen<MainScreen>()?.GoTo(EMenuTab.Events);
        return screens.ShowScreenOnMainLayer<TestSiteMainScreen>();
    }

    public void Miss() => transfer.TestSiteScreenRequest = false;
}
