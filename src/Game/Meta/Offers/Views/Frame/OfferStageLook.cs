using Corvane.Engine.Drawing;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>Draws the background of an offer's stage, with round corners. Each kind of offer has its own.</summary>
public abstract record OfferStageLook : Look
{
    internal const float Radius = 38;

    public sealed override void Paint(Painter painter)
    {
        var (canvas, box) = (painter.Canvas, new Box(0, 0, Width, Height, Radius));
        canvas.Fill(box.Inflate(6), Palette.Ink);
        canvas.Save();
        canvas.Clip(box);
        PaintInside(painter);
        canvas.Restore();
        canvas.Line(box, 5, new(SKColors.White.Fade(0.6f), SKColors.White.WithAlpha(0)), 160);
    }

    /// <summary>Paints the stage between its round corners.</summary>
    protected abstract void PaintInside(Painter painter);

    protected void PaintGround(SKCanvas canvas, Shade shade) => canvas.Fill(new Box(0, 0, Width, Height), shade);
}

/// <summary>A background with light and rays in one colour, for any offer.</summary>
public sealed record BrightStageLook(Tones Tones) : OfferStageLook
{
    protected override void PaintInside(Painter painter)
    {
        PaintGround(painter.Canvas, Tones.Face);
        painter.Canvas.Rays(Width / 2, Height * 0.5f, Width * 0.7f, 18, SKColors.White.Fade(0.34f));
        painter.Canvas.Glow(Width / 2, Height * 0.5f, Height * 0.62f, SKColors.White.Fade(0.7f), SKColors.White.WithAlpha(0));
    }
}

/// <summary>Draws the band along the lower edge of a stage, behind a name or a sentence.</summary>
public sealed record NameBandLook(Tones Tones) : Look
{
    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Clip(new Box(0, -Height, Width, 2 * Height, OfferStageLook.Radius));
        canvas.Fill(new Box(0, 0, Width, Height), Tones.Lip);
        canvas.Fill(new Box(0, 0, Width, 5), SKColors.White.Fade(0.4f));
        canvas.Restore();
    }
}
