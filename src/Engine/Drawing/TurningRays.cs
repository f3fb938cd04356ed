using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>Rays in one plain colour, for light that turns: a turning image, or rays with a gradient, would cost far more in each frame.</summary>
public sealed class TurningRays(float radius, int count)
{
    private readonly SKPath _path = Shapes.Wedges(0, 0, radius, count);

    /// <param name="turn">As a share of a whole one.</param>
    public void Draw(SKCanvas canvas, float x, float y, SKColor colour, float turn)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour };
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(turn * 360);
        canvas.DrawPath(_path, paint);
        canvas.Restore();
    }
}
