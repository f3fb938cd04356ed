/*
 * Builds a fixed head with the tabs and a scrolling list with the pages of the chosen group.
 * Refresh empties the list and folds each page anew, at the start, on a new tab and when the panel
 * reports another scene. A page object is created only when its fold first opens, and its lines
 * are composed again whenever it raises Changed. Which folds are open is read from and written to
 * the DevPanel, so it outlasts both the list and this view.
 */
using Corvane.Engine.Input;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Panel;

/// <summary>The open panel: a tab for each group, and below it the group's pages, which unfold.</summary>
internal sealed class DevPanelView(DevPanel panel) : PointerArea
{
    /// <summary>The width of the panel in canvas units. Beside it, the game can still be seen.</summary>
    public const float Width = 945;

    private readonly SceneObject _pages = new("Content", Rect.Top(0))
    {
        new Column { Spacing = 18, Stretches = true, FitsContent = true, Padding = new((Width - Lines.Width) / 2, 20) },
    };

    public void Refresh()
    {
        // The old page objects go with their lines, so whatever a page keeps in its own fields
        // starts afresh.
        _pages.Clear();
        var pages = DevPanel.Pages.Where(page => page.Place.Group == panel.Group && panel.CanShow(page.Place)).ToArray();
        foreach (var (type, place) in pages) _pages.Add(Fold(type, place, isAlone: pages.Length == 1));
        if (pages.Length == 0) _pages.Add(Lines.Note(static () => "Here is something only in a battle."));
    }

    protected override void OnAwake()
    {
        const int columns = 4;
        var groups = DevPanel.Pages.Select(static page => page.Place.Group).Distinct().Select(static group => ($"{group}", group)).ToArray();
        // Rounds the rows of tabs up: 5 groups in 4 columns give (5 + 3) / 4 = 2 rows, so the head
        // is 120 + 2 * 82 = 284 high. The 82 is the step between rows in Lines, a cell of 60 and a
        // gap of 22, and has to change with it.
        var head = 120 + (groups.Length + columns - 1) / columns * 82;
        Object.Add(Parts.Show(Rect.Fill(), new FlatLook(Palette.DarkPanel.Fade(0.96f))));
        Object.Add(new SceneObject("Head", Rect.Top(head, 20, (Width - Lines.Width) / 2))
        {
            new Column { Spacing = 18, Stretches = true },
            Lines.Buttons(("Close", () => panel.IsVisible = false), ("Disable", panel.Disable)),
            Lines.Choice(columns, () => panel.Group, Choose, groups),
        });
        Object.Add(new SceneObject("List", Rect.Fill(top: head)) { new ScrollView(), _pages });
        Object.Find("List")!.Clips = true;
        Refresh();
    }

    private void Choose(EDevGroup group)
    {
        // Comes first, because Refresh picks the pages by the panel's group.
        panel.Group = group;
        Refresh();
    }

    private SceneObject Fold(Type type, DevPageAttribute place, bool isAlone)
    {
        var (body, isMade) = (new SceneObject(place.Title + " page", Rect.Top(0)) { new Column { Spacing = 14, Stretches = true, FitsContent = true } }, false);
        body.Active = false;
        // Unfold flips the state, so the body must be inactive before this call. A page alone in
        // its tab opens without having been unfolded before.
        if (isAlone || panel.Open.Contains(type)) Unfold();
        return new("Fold", Rect.Top(0))
        {
            new Column { Spacing = 18, Stretches = true, FitsContent = true },
            new SceneObject(place.Title, Rect.Top(64))
            {
                new Button(new(place.Title) { Tones = Palette.Navy, Lip = 8, TextSize = 36 }, Unfold),
            },
            body,
        };

        void Unfold()
        {
            body.Active = !body.Active;
            if (body.Active) panel.Open.Add(type);
            else panel.Open.Remove(type);
            // Runs on the first unfolding only. Later clicks just show or hide the body, and the
            // page keeps its state.
            if (!isMade) Fill(panel.Create(type));
            isMade = true;
        }

        void Fill(DevPage page)
        {
            page.Changed += () => Compose(page);
            Compose(page);
        }

        void Compose(DevPage page)
        {
            // Compose returns a full set of lines each time, so without clearing they would pile
            // up.
            body.Clear();
            foreach (var line in page.Compose()) body.Add(line);
        }
    }
}
