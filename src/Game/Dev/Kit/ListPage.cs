/*
 * Shows a long list whose rows are made by Row.Create and given their contents by Fill. The list
 * asks for the count and for the height of each index, and calls Show for an index that it needs,
 * which takes a row and fills it. A row knows nothing of its index beyond what Fill writes.
 */
using Corvane.Engine.Layout;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;

namespace Corvane.Dev.Kit;

/// <summary>The page of the widget kit with a list of a thousand rows, of which only those in sight exist.</summary>
internal static class ListPage
{
    private const int Count = 1000;
    private static readonly string[] Towers = ["21-electrician", "12-marine", "06-iceman", "10-mouthpiece", "24-cop", "43-clown", "49-punk"];

    /// <summary>
    /// The bottom margin of 178 equals the BarHeight of KitScreen, which keeps the rows clear of
    /// the tabs.
    /// </summary>
    public static SceneObject Create() => new("List", Rect.Fill(bottom: 178))
    {
        Notes.Heading("A LIST OF 1,000 ROWS", 20),
        new SceneObject("Rows", Rect.Fill(top: 80))
        {
            new SceneObject("Content", Rect.Top(0)),
            new VirtualList
            {
                Count = static () => Count,
                SizeOf = static index => index % 10 == 0 ? 170 : 118,
                Spacing = 22,
                Padding = new(30, 20),
                Show = static (index, list) => list.Take<Row>(Row.Create).Fill(index),
            },
        },
    };

    private sealed class Row : Behaviour
    {
        private readonly Label _place = new("", Lettering.Loud(40)), _name = new("", Lettering.Loud(36)) { Align = TextAlign.Left };
        private readonly Label _rating = new("", Lettering.Loud(36, Palette.YellowText)) { Align = TextAlign.Right };
        private readonly Visual _avatar = new(new AvatarLook("")), _panel = new(new PanelLook { HasShadow = false });

        public static SceneObject Create()
        {
            // The row is made first, so that its labels and visuals can be placed among the
            // children while Fill still reaches them through fields.
            var row = new Row();
            return new("Row", Rect.Top(118))
            {
                row,
                row._panel,
                new SceneObject("Line", new() { AnchorMin = new(0, 0.5f), AnchorMax = new(1, 0.5f), SizeDelta = new(0, 90) })
                {
                    new SceneObject("Place", Rect.At(20, 0, 100, 90)) { row._place },
                    new SceneObject("Avatar", Rect.At(140, 0, 90, 90)) { row._avatar },
                    new SceneObject("Name", Rect.At(256, 0, 420, 90)) { row._name },
                    new SceneObject("Rating", Rect.At(690, 0, 300, 90)) { row._rating },
                },
            };
        }

        /// <summary>
        /// Sets everything that depends on the index, so a row that showed another index before
        /// keeps nothing of it. Index 8 becomes "Survivor 9" with the rating 6,952 (in the digit
        /// grouping of the culture) and the picture 8 % 7 = 1, "12-marine".
        /// </summary>
        public void Fill(int index)
        {
            Object.Name = $"Row {index + 1}";
            _place.Text = $"{index + 1}";
            _name.Text = $"Survivor {index + 1}";
            _rating.Text = $"{7000 - index * 6:N0}";
            _avatar.Look = new AvatarLook("towers/" + Towers[index % Towers.Length]);
            // Every tenth row, from index 0, is yellow. SizeOf uses the same test to make it 170
            // high instead of 118, so change both together.
            _panel.Look = new PanelLook(index % 10 == 0 ? Palette.Yellow.Face : Palette.Panel) { HasShadow = false };
        }
    }
}
