using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Search;

/// <summary>Draws the line between the two sides of the search screen, which rises to the right.</summary>
internal static class SidesLine
{
    public const float Left = 1040, Right = 860;

    public static void Draw(SKCanvas canvas, float width)
    {
        canvas.Save();
        canvas.Translate(width / 2, (Left + Right) / 2);
        canvas.RotateRadians(MathF.Atan2(Right - Left, width));
        canvas.Fill(new Box(-700, -26, 1400, 52), Palette.Ink);
        StripesLook.Draw(canvas, new(-700, -18, 1400, 36));
        canvas.Restore();
    }
}

/// <summary>Draws the upper half of the search screen, the side of the rival or partner.</summary>
internal sealed record OtherSideLook(bool IsPartner) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 20);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(0, 0), new(Width, 0), new(Width, SidesLine.Right), new(0, SidesLine.Left)], true);
        using var side = builder.Detach();
        canvas.Save();
        canvas.ClipPath(side, SKClipOperation.Intersect, true);
        canvas.Fill(
            new Box(0, 0, Width, Height), IsPartner ? new(Palette.Rgb(0x5FD69A), Palette.Rgb(0x1B7C8C)) : new(Palette.Rgb(0xFF8B5A), Palette.Rgb(0xC8264A)));
        canvas.Rays(760, 420, 1200, 18, SKColors.White.Fade(0.22f), 0.1f);
        canvas.Glow(760, 440, 330, Palette.Rgb(0xFFD8A0).Fade(0.6f));
        canvas.Restore();
        SidesLine.Draw(canvas, Width);
    }
}

/// <summary>Draws the lower half of the search screen, the player's own side.</summary>
internal sealed record OwnSideLook : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(0, SidesLine.Left), new(Width, SidesLine.Right), new(Width, Height), new(0, Height)], true);
        using var side = builder.Detach();
        canvas.Fill(side, new(Palette.Rgb(0x5FC8FF), Palette.Rgb(0x2A4FC8)));
        canvas.Save();
        canvas.ClipPath(side, SKClipOperation.Intersect, true);
        canvas.Rays(310, 1440, 1200, 18, SKColors.White.Fade(0.24f), 0.1f);
        canvas.Glow(310, 1400, 360, Palette.Rgb(0xE8FBFF).Fade(0.7f));
        canvas.Oval(262, 1566, 190, 26, Palette.Ink.Fade(0.35f));
        canvas.Restore();
        SidesLine.Draw(canvas, Width);
    }
}

/// <summary>Draws a hero, or only his silhouette.</summary>
/// <param name="Shape">The filter that fills the silhouette with a colour. Null to draw the hero himself.</param>
internal sealed record FigureLook(string Picture, SKColorFilter? Shape = null) : Look
{
    // The colours of silhouettes: for a rival, a partner and the player himself.
    public static readonly SKColorFilter Rival = SKColorFilter.CreateBlendMode(Palette.Rgb(0x7A1638), SKBlendMode.SrcIn);
    public static readonly SKColorFilter Partner = SKColorFilter.CreateBlendMode(Palette.Rgb(0x0F4A5C), SKBlendMode.SrcIn);
    public static readonly SKColorFilter Own = SKColorFilter.CreateBlendMode(Palette.Rgb(0x1B2F7E), SKBlendMode.SrcIn);

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter) => painter.Picture(Picture, Width / 2, Height / 2, Width, 1, Shape);
}

/// <summary>Draws the sign between the two players: "VS", or the sign of co-op for partners.</summary>
internal sealed record VersusLook(bool ArePartners) : Look
{
    protected override (float Sides, float Below) Overhang => (110, 110);

    public override void Paint(Painter painter)
    {
        painter.Canvas.Glow(Width / 2, Height / 2, Height * 0.9f, Palette.Rgb(0xFFF3A0).Fade(0.9f));
        if (ArePartners) painter.Picture("ui/coop", Width / 2, Height / 2, Height);
        else painter.Write("VS", Width / 2, Height / 2 + 76, Lettering.Loud(230, new Shade(Palette.Rgb(0xFFF8C0), Palette.Rgb(0xFFA012))));
    }
}
