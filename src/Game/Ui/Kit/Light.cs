using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Turning rays with a glow in their middle, behind whatever is to be admired.</summary>
public sealed class Rays(SKColor colour, int count = 16) : Behaviour, IDraw
{
    private TurningRays? _rays;

    public float DegreesPerSecond { get; init; } = 6;

    /// <summary>Rays that are longer than their object has room for are cut at its edges. 0 lets them fit.</summary>
    public float Radius { get; init; }

    public void Draw(Painter painter)
    {
        var radius = Radius > 0 ? Radius : Math.Min(Rect.Width, Rect.Height) / 2;
        if (Radius > 0) painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        if (_rays?.Radius != radius) _rays = new(radius, count, fades: true);
        _rays.Draw(painter, Rect.Width / 2, Rect.Height / 2, colour.Fade(painter.Alpha), Stage.Clock.RealTime.Lap(360 / DegreesPerSecond));
    }
}

public sealed record RaysLook(SKColor Colour, int Count, float Radius) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius);

    public override void Paint(Painter painter) => painter.Canvas.Rays(0, 0, Radius, Count, Colour);
}

/// <summary>Soft light round its zero point.</summary>
public sealed record GlowLook(SKColor Colour, float Radius) : Artwork
{
    public override bool IsSoft => true;

    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius);

    public override void Paint(Painter painter) => painter.Canvas.Glow(0, 0, Radius, Colour);
}
