using Corvane.Data;
using Corvane.Engine.Drawing;
using Corvane.Engine.Text;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A tower's card. It is always painted in its own size and shown larger or smaller as a whole.</summary>
/// <param name="Picture">Of the content folder, as in "towers/21-electrician".</param>
public sealed record CardLook(string Picture, ERarityType Rarity, int Level = 1) : Artwork
{
    public const float Width = 243, Height = 318;

    private const float Radius = 30, Middle = Width / 2, Foot = 238;

    /// <summary>Cards owned and cards needed for the next level; without them only the level is shown.</summary>
    public (int Owned, int Needed)? Progress { get; init; }

    /// <summary>The picture of its faction's shield.</summary>
    public string? Shield { get; init; }

    /// <summary>For a card that was not found yet: where it comes from.</summary>
    public string? Source { get; init; }

    public bool IsNew { get; init; }

    internal bool IsFull => Progress is { } progress && progress.Owned >= progress.Needed;

    private bool IsFound => Source is null;

    public override SKRect Measure(Assets assets) => new(-28, -28, Width + 28, Height + 40);

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
        var box = new Box(0, 0, Width, Height, Radius);
        canvas.Shadow(box.Lower(12), Palette.Ink.Fade(0.43f), 9);
        canvas.Fill(box.Inflate(6), Palette.Ink);
        canvas.Fill(box, new(tones.Shine, tones.Full));

        var inside = box.Inflate(-10) with { Radius = 23 };
        canvas.Save();
        canvas.Clip(inside);
        canvas.Fill(inside, tones.Face);
        PaintPicture(painter, tones);
        canvas.Fill(new Box(0, Foot, Width, Height - Foot), tones.Lip.Fade(0.92f));
        canvas.Fill(new Box(0, Foot, Width, 4), SKColors.White.Fade(0.35f));
        canvas.Restore();

        PaintFoot(painter, tones);
        if (Shield is not null) painter.Picture(Shield, 36, 38, 56);
        if (IsNew) PaintNew(painter);
    }

    private void PaintPicture(Painter painter, Tones tones)
    {
        var canvas = painter.Canvas;
        canvas.Rays(Middle, 130, 230, 12, SKColors.White.Fade(0.3f), 0.13f);
        canvas.Glow(Middle, 125, 130, SKColors.White.Fade(0.67f), SKColors.White.WithAlpha(0));
        canvas.Oval(Middle, 216, 74, 17, tones.Lip.Fade(0.35f));
        if (IsFound)
        {
            painter.Picture(Picture, Middle, 126, 196);
            return;
        }
        canvas.Fill(new Box(0, 0, Width, Height), Palette.Ink.Fade(0.38f));
        painter.Picture(Picture, Middle, 126, 190, 1, Filters.NotFound);
    }

    private void PaintFoot(Painter painter, Tones tones)
    {
        if (!IsFound)
        {
            painter.Write(Source!, Middle, 287, Lettering.Loud(30), TextAlign.Centre, Width - 44);
            painter.Picture("ui/lock", Width - 44, 206, 62);
            return;
        }
        if (Progress is not { } progress)
        {
            painter.Write($"Lv. {Level}", Middle, 289, Lettering.Loud(34));
            return;
        }
        var pill = Box.Centred(Middle, Foot, 88, 28, 14);
        painter.Canvas.Fill(pill.Inflate(4), Palette.Ink);
        painter.Canvas.Fill(pill, tones.Lip);
        painter.Write($"Lv. {Level}", Middle, 247, Lettering.Value(24, SKColors.White));
        PaintBar(painter, new(30, 262, Width - 60, 30, 15), progress.Owned, progress.Needed);
    }

    private void PaintBar(Painter painter, Box bar, int owned, int needed)
    {
        var track = new BarTrackLook { Width = bar.Width, Height = bar.Height };
        painter.Draw(track, bar.X, bar.Y);
        if (owned > 0)
        {
            var filled = Math.Max(bar.Height, bar.Width * Math.Min(1, owned / (float)Math.Max(1, needed)));
            painter.Draw(new BarFillLook(IsFull ? Palette.Green : Palette.Blue) { Width = filled, Height = bar.Height }, bar.X, bar.Y);
        }
        painter.Write($"{owned}/{needed}", bar.CentreX, bar.CentreY + 9, Lettering.Loud(25));
    }

    private static void PaintNew(Painter painter)
    {
        painter.Canvas.Save();
        painter.Canvas.Translate(Width - 34, 16);
        painter.Canvas.RotateDegrees(8);
        painter.Canvas.Fill(Box.Centred(0, 0, 92, 44, 22), Palette.Ink);
        painter.Canvas.Fill(Box.Centred(0, 0, 82, 34, 17), Palette.Orange.Face);
        painter.Write("NEW", 0, 10, Lettering.Loud(27));
        painter.Canvas.Restore();
    }
}
