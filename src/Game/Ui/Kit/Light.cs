using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>Draws turning rays of light that fade outwards, behind something that the player should admire.</summary>
public sealed class Rays(SKColor colour, int count = 16) : Behaviour, IDraw
{
    private TurningRays? _rays;

    public float DegreesPerSecond { get; init; } = 6;

    /// <summary>The length of the rays, which are cut off at the edges of their object. If 0, they are as long as fits into it.</summary>
    public float Radius { get; init; }

    public void Draw(Painter painter)
    {
        var radius = Radius > 0 ? Radius : Math.Min(Rect.Width, Rect.Height) / 2;
        if (Radius > 0) painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        if (_rays?.Radius != radius) _rays = new(radius, count, fades: true);
        _rays.Draw(painter, Rect.Width / 2, Rect.Height / 2, colour.Fade(painter.Alpha), Stage.Clock.RealTime.Lap(360 / DegreesPerSecond));
    }
}

/// <summary>Rays of light around the origin.</summary>
public sealed record RaysLook(SKColor Colour, int Count, float Radius) : Artwork
{
    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius);

    public override void Paint(Painter painter) => painter.Canvas.Rays(0, 0, Radius, Count, Colour);
}

/// <summary>A soft light around the origin.</summary>
public sealed record GlowLook(SKColor Colour, float Radius) : Artwork
{
    public override bool IsSoft => true;

    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius);

    public override void Paint(Painter painter) => painter.Canvas.Glow(0, 0, Radius, Colour);
}
