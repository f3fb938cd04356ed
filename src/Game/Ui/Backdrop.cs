using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui;

/// <summary>Darkens what lies behind a popup.</summary>
public sealed class Backdrop : Behaviour, IDraw
{
    private readonly SKPaint _paint = new();

    public SKColor Colour { get; init; } = new(0x0B, 0x0E, 0x2E, 168);

    public void Draw(Painter painter)
    {
        _paint.Color = Colour.WithAlpha((byte)(Colour.Alpha * painter.Alpha));
        painter.Canvas.DrawRect(0, 0, Rect.Width, Rect.Height, _paint);
    }
}
