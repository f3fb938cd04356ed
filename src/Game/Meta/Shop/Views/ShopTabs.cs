/*
 * Shows equally wide tabs, one per page, and passes a tapped page to the open callback. The bar
 * doesn't mark the tab itself: ShopScreen.Open switches the pages and then calls Choose. Pages,
 * names and faces belong together by index, so their order must match.
 */
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Shop.Views;

/// <summary>The tab bar of the shop, with a badge on each tab.</summary>
public sealed class ShopTabs(IReadOnlyList<BaseShopTabController> pages, IReadOnlyList<string> names, Action<BaseShopTabController> open) : Behaviour
{
    /// <summary>
    /// Created with the object rather than in OnAwake, so that Choose can already be called before
    /// the bar is built.
    /// </summary>
    private readonly Visual[] _faces = [.. pages.Select((page, i) => new Visual(new ShopTabLook(names[i], page.Picture)))];

    public void Choose(BaseShopTabController page)
    {
        foreach (var (i, face) in _faces.Index()) face.Look = ((ShopTabLook)face.Look) with { IsChosen = pages[i] == page };
    }

    protected override void OnAwake()
    {
        const float edge = 10;
        // A bar 1000 wide with two tabs gives each 490, and the second starts at 500.
        var width = (Rect.Width - 2 * edge) / pages.Count;
        Object.Add(new Visual(new PanelLook(Palette.DarkPanel) { Radius = 34 }));
        foreach (var (i, page) in pages.Index())
        {
            Object.Add(new SceneObject(names[i], Rect.At(edge + i * width, 0, width, Rect.Height))
            {
                new PointerArea(() => open(page)),
                _faces[i],
                new SceneObject("News", Rect.Fill(right: 14, top: 12)) { new NewsMarker(page.News) { Tones = Palette.Green } },
            });
        }
    }

    private sealed record ShopTabLook(string Text, string Picture) : Look, IText
    {
        public bool IsChosen { get; init; }

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            if (IsChosen)
            {
                var face = new Box(2, 12, Width - 4, Height - 24, 26);
                canvas.Fill(face, new(Palette.Rgb(0x7FD4FF), Palette.Rgb(0x2A78E4)), 4, Palette.Ink);
                canvas.Line(face, 5, new(SKColors.White.Fade(0.86f), SKColors.White.WithAlpha(0)), 60);
            }
            var style = Lettering.Loud(42, IsChosen ? SKColors.White : Palette.SoftText);
            using var text = new TextLayout(painter.Assets.Fonts, Text, style);
            // Centres picture and text as one group, in which the text starts 74 from the left.
            // With a width of 490 and a text of 200, the group starts at 108, the text at 182, and
            // 108 stay free on the right.
            var left = Width / 2 - (text.Width + 74) / 2;
            painter.Picture(Picture, left + 30, Height / 2, IsChosen ? 70 : 60, IsChosen ? 1 : 0.8f);
            painter.Write(Text, left + 74, Height / 2 + 16, style, TextAlign.Left);
        }
    }
}
