using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>The button that upgrades all towers of a kind in the middle of a battle.</summary>
public sealed record UpgradeLook : FaceLook
{
    private const float DesignWidth = 200;

    /// <param name="price">Null at the highest level.</param>
    public UpgradeLook(string picture, ERarityType rarity, int level, string? price)
    {
        (Picture, Rarity, Level, Price) = (picture, rarity, level, price);
        (Tones, Lip, Radius) = (Palette.Of(rarity), 8, 28);
    }

    public string Picture { get; init; }

    public ERarityType Rarity { get; init; }

    public int Level { get; init; }

    public string? Price { get; init; }

    /// <summary>The card keeps its rarity, whether it can be upgraded or not.</summary>
    protected override Tones Colours => Tones;

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Tones);
        canvas.Fill(Face, new(tones.Shine, tones.Full));
        var unit = Width / DesignWidth;
        var inside = Face.Inflate(-8 * unit) with { Radius = 22 * unit };
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, tones.Face);
        canvas.Glow(Width / 2, 72 * unit, 90 * unit, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        var isDark = Price is not null && (!IsAffordable || IsDisabled);
        painter.Picture(Picture, Width / 2, 74 * unit, 140 * unit, 1, isDark ? Filters.NotAffordable : null);
        canvas.Restore();

        canvas.Fill(new Box(8, 8, 66, 36, 14), Palette.Ink);
        painter.Write($"L.{Level}", 41, 35, Lettering.Value(27, SKColors.White));
        PaintPrice(painter, new(14, Height - 60, Width - 28, 48, 20), tones);
    }

    private void PaintPrice(Painter painter, Box field, Tones tones)
    {
        if (Price is null)
        {
            painter.Canvas.Fill(field, tones.Lip);
            painter.Write("MAX", field.CentreX, field.CentreY + 14, Lettering.Loud(38, Palette.YellowText));
            return;
        }
        var isLit = IsAffordable && !IsDisabled;
        painter.Canvas.Fill(field.Inflate(4), Palette.Ink);
        painter.Canvas.Fill(field, (isLit ? Palette.Green : Palette.Grey).Face);
        painter.Canvas.Fill(new Box(field.X + 6, field.Y + 4, field.Width - 12, 16, 8), SKColors.White.Fade(0.35f));
        painter.Picture("items/mana", field.X + 36, field.CentreY - 1, 46);
        var colour = isLit ? SKColors.White : Palette.Rgb(0xFFD0CC);
        painter.Write(Price, field.CentreX + 20, field.CentreY + 13, Lettering.Loud(38, colour), TextAlign.Centre, field.Width - 70);
    }
}

/// <summary>One of the opponent's towers, small in the corner of the battle.</summary>
public sealed record SmallCardLook(string Picture, ERarityType Rarity, int Level) : Look
{
    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
        var box = new Box(0, 0, Width, Height, 16);
        canvas.Fill(box.Inflate(5), Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        canvas.Fill(box, tones.Face);
        canvas.Fill(new Box(4, 4, Width - 8, Height * 0.4f, 13), SKColors.White.Fade(0.24f));
        painter.Picture(Picture, Width / 2, Height * 0.4f, Width * 0.86f);
        canvas.Fill(new Box(0, Height - 30, Width, 30), tones.Lip);
        canvas.Restore();
        painter.Write($"L.{Level}", Width / 2, Height - 6, Lettering.Value(25, SKColors.White));
    }
}
