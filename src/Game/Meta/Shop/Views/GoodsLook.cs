using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Shop.Views;

/// <summary>Draws an item on a shelf of the shop, without its button, in a frame in the colours of its rarity.</summary>
/// <param name="Name">The item's name. If empty, the picture is larger.</param>
public sealed record GoodsLook(string Picture, Tones Tones, string Count, string Name = "") : Look, IText
{
    public const float ButtonHeight = 60, ButtonEdge = 16;

    private const float NameHeight = 52;
    private static readonly Shade Off = new(Palette.Rgb(0x5A6FB4), Palette.Rgb(0x3A4A88));

    /// <summary>The usual amount, which is crossed out because there is more now. Empty for none.</summary>
    public string OldCount { get; init; } = "";

    /// <summary>Whether the item is free. It then glows.</summary>
    public bool IsFree { get; init; }

    /// <summary>Whether the item was taken or is locked. It is then drawn in grey.</summary>
    public bool IsOff { get; init; }

    /// <summary>Whether the cards are enough for the next level of their tower or hero. An arrow shows that.</summary>
    public bool CompletesLevel { get; init; }

    /// <summary>A word on the corner, such as "new". Null for none.</summary>
    public string? Sign { get; init; }

    string IText.Text => Name;

    protected override (float Sides, float Below) Overhang => (46, 56);

    private float Top => Name.Length > 0 ? NameHeight : 14;

    private float Middle => Top + (Height - Top - ButtonHeight - 26) / 2;

    private float PictureSize => Math.Min(Width - 40, Height - ButtonHeight - (Name.Length > 0 ? 74 : 40));

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, IsOff ? Palette.Navy : Tones);
        var box = new Box(0, 0, Width, Height, 30);
        if (IsFree) canvas.Shadow(box.Inflate(10), Palette.Rgb(0xFFF3A0).Fade(0.95f), 18);
        canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 9);
        canvas.Fill(box, new(tones.Shine, tones.Full), 6, Palette.Ink);
        PaintInside(painter, tones, box.Inflate(-9) with { Radius = 22 });

        // If there is an old amount, the picture is smaller and higher, so that the amount can be read.
        var hasOld = OldCount.Length > 0 && !IsOff;
        var (middle, size) = hasOld ? (Middle - 14, PictureSize * 0.8f) : (Middle, PictureSize);
        painter.Picture(Picture, Width / 2, middle, size, IsOff ? 0.75f : 1, IsOff ? Filters.Asleep : null);
        if (Name.Length > 0) Write(Name, Width / 2, 31, 29, IsOff ? Palette.SoftText : SKColors.White, TextAlign.Centre, Width - 28);
        Write(Count, Width - 20, Height - ButtonHeight - 42, Height > 285 ? 46 : 42, IsOff ? Palette.SoftText : Palette.Gold, TextAlign.Right, Width - 40);
        if (hasOld)
        {
            var y = Height - ButtonHeight - 40;
            using var now = new TextLayout(painter.Assets.Fonts, Count, Lettering.Loud(42));
            var style = Lettering.Value(30);
            using var old = new TextLayout(painter.Assets.Fonts, OldCount, style);
            var right = Width - 32 - now.Width;
            painter.Write(OldCount, right, y + 11, style, TextAlign.Right);
            // The line is slanted, so that the digits can still be read.
            canvas.Line(right - old.Width - 3, y + 9, right + 3, y - 9, 3, Palette.Red.Full);
        }
        if (CompletesLevel && !IsOff) painter.Picture("ui/up-arrow", 42, Height - ButtonHeight - 44, 60);
        if (Sign is not null && !IsOff) CornerSign.Paint(painter, Sign, Width + 8, Top + 26, side: 1, most: Width / 2);

        void Write(string text, float x, float y, float size, Shade colour, TextAlign align, float most)
        {
            if (text.Length > 0) painter.Write(text, x, y + 0.36f * size, Lettering.Loud(size, colour), align, most);
        }
    }

    private void PaintInside(Painter painter, Tones tones, Box inside)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, IsOff ? Off : tones.Face);
        if (!IsOff)
        {
            canvas.Rays(Width / 2, Middle, Width * 0.8f, 12, SKColors.White.Fade(0.3f), 0.13f);
            canvas.Glow(Width / 2, Middle, Width * 0.42f, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        }
        canvas.Oval(Width / 2, Middle + PictureSize * 0.46f, PictureSize * 0.38f, 13, tones.Lip.Fade(0.35f));
        if (Name.Length > 0)
        {
            canvas.Fill(new Box(0, 0, Width, NameHeight), tones.Lip.Fade(0.92f));
            canvas.Fill(new Box(0, NameHeight - 1, Width, 4), SKColors.White.Fade(0.3f));
        }
        var foot = IsOff ? ButtonHeight + 20 : ButtonHeight / 2 + 22;
        canvas.Fill(new Box(0, Height - foot, Width, foot), tones.Lip.Fade(0.92f));
        canvas.Restore();
    }
}
