using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Meta.Summon.Views;

/// <summary>
/// Draws the machine that summons cards: two power cells beside a plate. Sparks jump from the cells, and without a pause while they are used up.
/// </summary>
public sealed class SummonMachine : Behaviour, IDraw
{
    private const float SecondsBetween = 0.8f, StrikeSeconds = 0.25f, DrainSeconds = 1.1f;

    /// <summary>Where the sparks begin at the cells, and where they end at the card.</summary>
    private static readonly (float X, float Y, float ToX, float ToY)[] Ways =
    [
        (166, 716, 350, 560),
        (170, 720, 350, 660),
        (914, 716, 730, 560),
        (910, 720, 730, 660),
    ];

    private Artwork _ground = new SummonGroundLook(ERarityType.Legendary), _cell = new PictureArt("", 0);
    private double _drainsSince = double.NegativeInfinity;

    /// <summary>How long the cells take to be used up, in seconds.</summary>
    public static float Seconds => DrainSeconds;

    public void Show(string cell, ERarityType rarity) => (_cell, _ground) = (new PictureArt(cell, 240), new SummonGroundLook(rarity));

    /// <summary>Starts the animation in which the cells are used up.</summary>
    public void Drain() => _drainsSince = Stage.Clock.RealTime;

    /// <summary>Ends the animation that <see cref="Drain"/> has started.</summary>
    public void Stop() => _drainsSince = double.NegativeInfinity;

    public void Draw(Painter painter)
    {
        var now = Stage.Clock.RealTime;
        var drained = (float)Math.Min(1, (now - _drainsSince) / DrainSeconds);
        var isDraining = _drainsSince > double.NegativeInfinity && drained < 1;
        painter.Draw(_ground);
        foreach (var (x, angle) in (ReadOnlySpan<(float, float)>)[(180, -4), (900, 4)])
        {
            painter.Canvas.Save();
            painter.Canvas.Translate(x, 836 + (isDraining ? 4 * now.Swing(70) : 0));
            painter.Canvas.RotateDegrees(angle);
            var size = isDraining ? 1 - 0.14f * Ease.InOutSine(drained) : 1;
            painter.Canvas.Scale(x > 540 ? -size : size, size);
            painter.Draw(_cell);
            painter.Canvas.Restore();
        }
        if (isDraining || now % SecondsBetween < StrikeSeconds)
            foreach (var (x, y, toX, toY) in Ways) Lightning.Draw(painter, x, y, toX, toY, (float)(now % 1000), isDraining ? 1.3f : 0.9f);
    }
}

/// <summary>Draws the parts of the machine that don't move: the plates below cells and card, and the light above them.</summary>
internal sealed record SummonGroundLook(ERarityType Rarity) : Artwork
{
    private static readonly Shade CellPlate = new(Palette.Rgb(0x7FD8FF), Palette.Rgb(0x2F7BE8)), CellSide = new(Palette.Rgb(0x33458C), Palette.Rgb(0x1F2858));
    private static readonly Shade CardSide = new(Palette.Rgb(0x4D66BC), Palette.Rgb(0x2B3772));

    public override SKRect Measure(Assets assets) => new(0, 100, 1080, 1240);

    public override void Paint(Painter painter)
    {
        var (canvas, tones) = (painter.Canvas, Palette.Of(Rarity));
        canvas.Glow(540, 700, 560, tones.Light.Fade(0.8f), tones.Light.WithAlpha(0));
        PaintPlate(canvas, 180, 946, 140, 34, 50, CellPlate, CellSide);
        PaintPlate(canvas, 900, 946, 140, 34, 50, CellPlate, CellSide);
        PaintPlate(canvas, 540, 1010, 330, 66, 64, new(tones.Shine, tones.Full), CardSide);
        canvas.Save();
        canvas.Translate(300, 1096);
        painter.Draw(new StripesLook { Width = 480, Height = 22 });
        canvas.Restore();
    }

    private static void PaintPlate(SKCanvas canvas, float x, float y, float radiusX, float radiusY, float height, Shade top, Shade side)
    {
        canvas.Shadow(Box.Centred(x, y + height + 20, radiusX * 2, radiusY * 2, radiusY), Palette.Ink.Fade(0.5f), 18);
        canvas.Oval(x, y + height, radiusX + 7, radiusY + 7, Palette.Ink);
        canvas.Fill(new Box(x - radiusX - 7, y, 2 * radiusX + 14, height), Palette.Ink);
        canvas.Oval(x, y + height, radiusX, radiusY, side);
        canvas.Fill(new Box(x - radiusX, y, 2 * radiusX, height), side.Top);
        canvas.Oval(x, y, radiusX + 6, radiusY + 6, Palette.Ink);
        canvas.Oval(x, y, radiusX, radiusY, top);
        canvas.OvalLine(x, y, radiusX - 14, radiusY - 8, 5, SKColors.White.Fade(0.5f));
    }
}

/// <summary>Draws the sky behind the machine.</summary>
internal sealed record SummonSkyLook(Shade Sky) : Look
{
    public override bool IsOpaque => true;

    public override bool IsSoft => true;

    protected override (float Sides, float Below) Overhang => (0, 0);

    public override void Paint(Painter painter) => painter.Canvas.Fill(new Box(0, 0, Width, Height), Sky);
}
