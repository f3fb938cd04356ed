/*
 * Holds all pages of the kit at once and shows one by making it active and the others inactive.
 * Compose builds them through Add, which pairs each page with a tab whose click leads to Select.
 * The sample popup is opened from the widgets page, and its result ends up in Answer.
 */
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Dev.Kit;

/// <summary>The pages of the widget kit, in the order of their tabs.</summary>
public enum EKitPage
{
    /// <summary>
    /// The value of a member is the index of its page in the list, so order matters here.
    /// </summary>
    Widgets,
    Guides,
    Figures,
    List,
    Text,
    Crowd,
}

/// <summary>The widget kit: shows every widget in every state, for developers who change one.</summary>
public sealed class KitScreen(GuidesPage guides) : Screen
{
    private const float BarHeight = 178;

    private readonly List<(FooterGroupButtonUI Tab, SceneObject Page)> _pages = [];
    private readonly SceneObject _tabs = new("Tabs", Rect.Bottom(BarHeight)) { new Visual(new TabBarLook()), new Row { Stretches = true } };

    /// <summary>The result of the popup that was closed last. Null before the first one.</summary>
    public ClosingResult? Answer { get; private set; }

    protected override IEnumerable<SceneObject> Compose()
    {
        // Add appends, so these calls must keep the order of EKitPage; otherwise a tab would open
        // the wrong page.
        Add(EKitPage.Widgets, "ui/deck", WidgetsPage.Create(OpenPopup));
        Add(EKitPage.Guides, "ui/speech", new("Guides", Rect.Fill()) { guides });
        Add(EKitPage.Figures, "ui/tab-battle", FiguresPage.Create());
        Add(EKitPage.List, "ui/statistics", ListPage.Create());
        Add(EKitPage.Text, "ui/language", LanguagesPage.Create());
        Add(EKitPage.Crowd, "ui/wave", CrowdPage.Create());
        // Only after all pages are added, because a page that came later would stay active beside
        // the chosen one.
        Select(EKitPage.Widgets);
        // The ground is first and the tabs last, so that the pages lie between them.
        return [new("Ground", Rect.Fill()) { new MenuGround("ui/settings") }, .. _pages.Select(static page => page.Page), _tabs];
    }

    public void Select(EKitPage chosen)
    {
        for (var i = 0; i < _pages.Count; i++)
        {
            _pages[i].Tab.SelectActive(i == (int)chosen);
            _pages[i].Page.Active = i == (int)chosen;
        }
    }

    private void Add(EKitPage which, string picture, SceneObject page)
    {
        var name = $"{which}".ToUpperInvariant();
        var (button, element) = (new Tab(picture, name), new LayoutElement());
        var tab = new FooterGroupButtonUI(button, element) { CoefficientScaleForActive = 1.4f };
        tab.Init(BarHeight);
        button.Clicked += () => Select(which);
        _tabs.Add(new SceneObject(name, Rect.Fill()) { button, element, tab });
        _pages.Add((tab, page));
    }

    private void OpenPopup() => Forget(Ask());

    private async Task Ask() => Answer = await OpenSubScreen<KitPopup>();
}
