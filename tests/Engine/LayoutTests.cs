/*
 * Lays out panels, grids and scrolling lists in a real game loop and compares the resulting places
 * with sums worked out by hand. The window is as large as the canvas, so pointer pixels and canvas
 * units are the same length. Changes to the scene take effect with the next Step, which is why one
 * stands between each change and its check. Seen turns places into distances from the upper left
 * corner.
 */
using System.Numerics;
using Corvane.Engine.Drawing;
using Corvane.Engine.Frame;
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Engine;

public sealed class LayoutTests
{
    private readonly GameLoop _loop = new(new TestLog(), new Assets(Content.Folder), throwOnError: true);

    public LayoutTests() => _loop.Resize(1080, 1920);

    [Fact]
    public void A_panel_grows_with_its_rows_and_the_flexible_part_takes_what_is_left()
    {
        var (icon, text, price) = (Box("icon", 80, 80), Box("text", 10, 40, new LayoutElement { MinWidth = 50, Flexible = 1 }), Box("price", 120, 60));
        var hidden = Box("hidden", 500, 500);
        hidden.Active = false;
        var panel = new SceneObject("panel", Rect.Top(10, y: 100, sides: 240))
        {
            new Column { Padding = new(20, 30), Spacing = 10, Stretches = true, FitsContent = true },
            new SceneObject("row", Rect.Centre(0, 100)) { new Row { Spacing = 5 }, icon, text, price },
            hidden,
            Box("footer", 10, 50),
        };
        _loop.Stage.Root.Add(panel);
        _loop.Step(0.02f);

        // The width is 1080 - 2 * 240 = 600. The inactive box counts neither with its height nor
        // with a spacing.
        Assert.Equal(new(600, 30 + 100 + 10 + 50 + 30), panel.Rect!.Size);
        // The panel begins at 240, 100 and the padding adds 20, 30. The row is 100 high and
        // centres the icon of 80, which adds 10 more: 260, 140.
        Assert.Equal((260, 140, 80, 80), Seen(icon));
        // The text begins after the icon and a spacing, 260 + 80 + 5 = 345, and takes the 350 that
        // the padding, the two other boxes and two spacings leave.
        Assert.Equal((345, 160, 600 - 40 - 80 - 120 - 10, 40), Seen(text));
        Assert.Equal((700, 150, 120, 60), Seen(price));

        hidden.Active = true;
        panel.Rect.Width = 700; // round the same middle
        _loop.Step(0.02f);
        Assert.Equal((700, 30 + 100 + 10 + 500 + 10 + 50 + 30), (panel.Rect.Width, panel.Rect.Height));
        // Only the flexible text takes the 100 that the panel gained: 350 becomes 450.
        Assert.Equal(660 - 80 - 120 - 10, text.Rect!.Width);
    }

    [Fact]
    public void A_grid_fills_its_rows_and_fits_its_height()
    {
        var cards = Enumerable.Range(0, 5).Select(static i => Box($"card {i}", 1, 1)).ToArray();
        var grid = new SceneObject("grid", Rect.Top(0, sides: 365)) { new Grid { Cell = new(100, 80), Spacing = new(10, 20), FitsContent = true }, cards };
        _loop.Stage.Root.Add(grid);
        _loop.Step(0.02f);

        // The grid is 1080 - 2 * 365 = 350 wide. Three cells take 320, a fourth would need 430, so
        // card 3 opens the second row at 80 + 20 = 100. The three columns are centred with 15 left
        // on either side, hence 365 + 15 = 380.
        Assert.Equal((380, 100, 100, 80), Seen(cards[3]));
        Assert.Equal(180, grid.Rect!.Height);
    }

    [Fact]
    public void A_list_of_a_thousand_rows_makes_only_what_is_seen_and_keeps_it()
    {
        var (made, shown) = (0, new List<int>());
        var list = new VirtualList
        {
            Count = static () => 1000,
            SizeOf = static index => 50 + index % 3 * 25,
            Show = (index, list) => list.Take<Row>(Create).Object.Name = $"row {index}",
            Spacing = 10,
        };
        // The cast gives both branches a common type; Remove needs the lambda because it returns a
        // bool.
        list.VisibilityChanged += (index, _, visible) => (visible ? shown.Add : (Action<int>)(gone => shown.Remove(gone)))(index);
        _loop.Stage.Root.Add(new SceneObject("list", Rect.At(0, 0, 400, 600)) { list, new SceneObject("content", Rect.Top(0)) });
        _loop.Step(0.02f);
        Assert.Equal((0, 60, 400, 75), Seen(list.CellAt(1)!));

        list.JumpToIndex(700);
        _loop.Step(0.02f);
        var row = list.CellAt(700)!;
        // A jump brings the middle of the row to the middle of the view, 300 of 600.
        Assert.Equal(("row 700", 300f), (row.Name, Seen(row).Y + row.Rect!.Height / 2));

        list.Offset += 30;
        list.Reload();
        _loop.Step(0.02f);
        Assert.Same(row, list.CellAt(700));
        // Counts rows created since the start. The jump by hundreds of rows must reuse those that
        // left the view.
        Assert.InRange(made, 8, 15);
        Assert.Equal(shown.Order(), Enumerable.Range(shown.Min(), shown.Count));

        list.NormalizedPosition = 0;
        _loop.Step(0.02f);
        // Position 0 is the end of the list: the last row touches the lower edge.
        Assert.Equal(600, Seen(list.CellAt(999)!).Y + list.CellAt(999)!.Rect!.Height);

        // The list jumps near the row and only scrolls the rest: rows that rush past would flicker.
        list.JumpToIndex(0, seconds: 1);
        _loop.Step(0.02f);
        // The end lies at an offset of 84365: 74975 of rows and 9990 of spacing, less the view of
        // 600. One frame later the list must already be within 500 of the start.
        Assert.InRange(list.Offset, 1, 500);

        SceneObject Create()
        {
            made++;
            return new("new", Rect.Centre(10, 10)) { new Row() };
        }
    }

    [Fact]
    public void A_thrown_list_runs_on_and_comes_back_from_beyond_its_end()
    {
        var view = new ScrollView();
        _loop.Stage.Root.Add(new SceneObject("view", Rect.At(0, 0, 400, 600)) { view, new SceneObject("content", Rect.Top(3000)) });
        _loop.Step(0.02f);

        Drag(500, 300);
        var released = view.Offset;
        // The hand moved by 200 within ten frames; a small part of the way may be lost before the
        // drag takes hold.
        Assert.InRange(released, 150, 200);
        Steps(100);
        // The content can scroll by 3000 - 600 = 2400 at most.
        Assert.InRange(view.Offset, released + 50, 2400);

        view.NormalizedPosition = 1;
        Drag(100, 500, keep: true);
        // Beyond the start the content follows the hand only partly: 400 of movement give 100 to
        // 300. It stays there while the pointer is down and returns to 0 after the release.
        Assert.InRange(view.Offset, -300, -100);
        _loop.PointerUp(new(100, 500));
        Steps(60);
        Assert.Equal(0, view.Offset);

        _loop.Wheel(new(100, 100), -1);
        Steps(60);
        Assert.Equal(220, view.Offset);

        // Content that fits into the view doesn't follow the hand at all.
        view.Content.Rect!.Height = 500;
        // Gives the offset of 220 left by the wheel time to return to 0 before the next drag.
        Steps(60);
        Drag(100, 500, keep: true);
        Assert.Equal(0, view.Offset);

        void Drag(float from, float to, bool keep = false)
        {
            _loop.PointerDown(new(100, from));
            for (var i = 1; i <= 10; i++)
            {
                _loop.PointerMove(new(100, float.Lerp(from, to, i / 10f)));
                _loop.Step(0.02f);
            }
            if (!keep) _loop.PointerUp(new(100, to));
        }
    }

    private void Steps(int count)
    {
        for (var i = 0; i < count; i++) _loop.Step(0.02f);
    }

    private static SceneObject Box(string name, float width, float height, LayoutElement? wish = null) =>
        wish is null ? new(name, Rect.Centre(width, height)) : new(name, Rect.Centre(width, height)) { wish };

    /// <summary>The place and size of an object in canvas units. The place is its upper left corner, measured from that of the canvas.</summary>
    private static (float X, float Y, float Width, float Height) Seen(SceneObject item)
    {
        var corner = Vector2.Transform(Vector2.Zero, item.Rect!.ToRoot);
        // The stage counts upwards from its lower edge, so a corner at 1780 lies 1920 - 1780 = 140
        // below the top.
        return (corner.X, Stage.CanvasSize.Y - corner.Y, item.Rect.Width, item.Rect.Height);
    }
}
