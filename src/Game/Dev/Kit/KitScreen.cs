using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Widgets;

namespace Corvane.Dev.Kit;

/// <summary>Every widget in every state, for the eye of whoever changes one.</summary>
public sealed class KitScreen(GuidesPage guides) : Screen
{
    private const float BarHeight = 178;

    private readonly List<(FooterGroupButtonUI Tab, SceneObject Page)> _pages = [];
    private readonly SceneObject _tabs = new("Tabs", Rect.Bottom(BarHeight)) { new Visual(new TabBarLook()), new Row { Stretches = true } };

    /// <summary>What closed the last popup.</summary>
    public ClosingResult? Answer { get; private set; }

    protected override IEnumerable<SceneObject> Compose()
    {
        Add("ui/deck", "WIDGETS", WidgetsPage.Create(OpenPopup));
        Add("ui/speech", "GUIDES", new("Guides", Rect.Fill()) { guides });
        Add("ui/tab-battle", "FIGURES", FiguresPage.Create());
        Add("ui/statistics", "LIST", ListPage.Create());
        Add("ui/language", "TEXT", LanguagesPage.Create());
        Add("ui/wave", "CROWD", CrowdPage.Create());
        Select(0);
        return [new("Ground", Rect.Fill()) { new MenuGround("ui/settings") }, .. _pages.Select(static page => page.Page), _tabs];
    }

    /// <summary>Goes to the page whose tab has that name.</summary>
    public void Select(string name)
    {
        var index = _pages.FindIndex(page => page.Page.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        if (index < 0) throw new ArgumentException($"The kit has no page {name}.");
        Select(index);
    }

    private void Add(string picture, string name, SceneObject page)
    {
        var index = _pages.Count;
        var (button, element) = (new Tab(picture, name), new LayoutElement());
        var tab = new FooterGroupButtonUI(button, element) { CoefficientScaleForActive = 1.4f };
        tab.Init(BarHeight);
        button.Clicked += () => Select(index);
        _tabs.Add(new SceneObject(name, Rect.Fill()) { button, element, tab });
        _pages.Add((tab, page));
    }

    private void Select(int chosen)
    {
        for (var i = 0; i < _pages.Count; i++)
        {
            _pages[i].Tab.SelectActive(i == chosen);
            _pages[i].Page.Active = i == chosen;
        }
    }

    private void OpenPopup() => Stage.Errors.Forget("Kit popup", Ask());

    private async Task Ask() => Answer = await OpenSubScreen<KitPopup>();
}
