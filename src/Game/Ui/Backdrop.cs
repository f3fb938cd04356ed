using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui;

/// <summary>Lets what lies behind a popup sink into a dark blur. It shows the moment in which the popup appeared.</summary>
internal sealed class Backdrop : Behaviour, IDraw
{
    /// <summary>A blurred picture needs few pixels.</summary>
    private const float Size = 0.25f;

    private const float Blur = 9;

    private static readonly SKColor Colour = new(0x0B, 0x0E, 0x2E, 168);
    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly SKPaint _paint = new();
    private SKImage? _behind;

    /// <summary>Call it before the popup can be seen.</summary>
    public void Remember() => _behind = Stage.Painter.TakePicture(Size, Blur);

    public void Draw(Painter painter)
    {
        var field = SKRect.Create(Rect.Width, Rect.Height);
        _paint.Color = SKColors.White.Fade(painter.Alpha);
        if (_behind is not null) painter.Canvas.DrawImage(_behind, field, Smooth, _paint);
        _paint.Color = Colour.Fade(painter.Alpha);
        painter.Canvas.DrawRect(field, _paint);
    }

    protected override void OnDestroyed() => _behind?.Dispose();
}
