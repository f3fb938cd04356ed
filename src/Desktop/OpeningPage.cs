/*
 * Fills its rectangle with a vertical gradient whenever it is drawn, and logs taps with a running
 * number.
 */
using Corvane.Engine;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>The menu's sky, and an answer to every tap.</summary>
internal sealed class OpeningPage(ILogger logger) : Behaviour, IDraw
{
    private int _taps;

    public void Tap() => logger.Print($"tap {++_taps}");

    public void Draw(Painter painter)
    {
        // Made anew at each draw, since the gradient ends at the rectangle's current height.
        using var shader = SKShader.CreateLinearGradient(
            default, new(0, Rect.Height), [new(0xFF3E6FE0), new(0xFF2A2F8F)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader };
        painter.Canvas.DrawRect(0, 0, Rect.Width, Rect.Height, paint);
    }
}
