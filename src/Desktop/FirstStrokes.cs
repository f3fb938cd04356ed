using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>
/// A graphics driver compiles a program for each new kind of stroke. This draws all that the game has, one in each frame and
/// too faint to be seen: else the first reward or the first hint would stand still for it.
/// </summary>
internal sealed class FirstStrokes(Assets assets) : Behaviour, IDraw
{
    private const int Sprites = 8;
    private const float Size = 40;

    /// <summary>As good as nothing.</summary>
    private static readonly SKColor Faint = SKColors.Black.WithAlpha(1);

    private readonly Atlas _atlas = new(assets);
    private readonly SKPaint _paint = new() { IsAntialias = true, Color = Faint };
    private readonly Painter _aside = new(assets);
    private int _frame;

    public bool IsOver => _frame > Sprites + 4;

    public void Draw(Painter painter)
    {
        // Elsewhere each time, else the frame would take it for the same.
        var (kind, x) = (_frame++, Size * _frame);
        Draw(painter, kind, x);
        if (painter.Surface.Gpu is not null) DrawAside(painter.Surface, painter.Scale, kind);
    }

    protected override void OnDestroyed()
    {
        _atlas.Dispose();
        _aside.Clear();
    }

    /// <summary>
    /// Pictures, and all frames while the window changes its size, have other pixels than the window. For the driver, the same
    /// strokes are new ones there.
    /// </summary>
    private void DrawAside(Surface window, float scale, int kind)
    {
        var side = (int)(Size * 3 * scale);
        using var picture = window.CreateSimilar(side, side);
        picture.Canvas.Scale(scale);
        _aside.Begin(window with { Canvas = picture.Canvas, Width = side, Height = side }, scale);
        _aside.Draw(new Patch(kind % 2 > 0 ? Palette.Ink : Faint));
        Draw(_aside, kind, Size);
        window.Settle();
    }

    private void Draw(Painter painter, int kind, float x)
    {
        if (kind < Sprites) DrawSprite(painter, x, shines: kind % 2 > 0, isSmooth: kind / 2 % 2 > 0, isTinted: kind / 4 > 0);
        else DrawShape(painter, Box.Circle(x, Size, Size / 2), kind - Sprites);
    }

    private void DrawSprite(Painter painter, float x, bool shines, bool isSmooth, bool isTinted)
    {
        var (batch, sprite) = (new SpriteBatch(_atlas), _atlas.Get(new Nothing()));
        batch.Begin(painter, shines);
        batch.Add(sprite, x, Size, isSmooth ? 0.7f : 1, 0, isTinted ? Palette.Ink : null);
        batch.End();
    }

    private void DrawShape(Painter painter, Box place, int kind)
    {
        var canvas = painter.Stroke(place);
        (_paint.Style, _paint.StrokeWidth) = (kind == 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill, 4);
        switch (kind)
        {
            case 0 or 1: canvas.DrawCircle(place.CentreX, place.CentreY, Size / 2, _paint); break;
            case 2: canvas.DrawArc(place, -90, 200, true, _paint); break;
            case 3: canvas.DrawRoundRect(place, 8, 8, _paint); break;
            default:
                using (var hole = new SKRoundRect(place, 8))
                {
                    canvas.ClipRoundRect(hole, SKClipOperation.Difference, antialias: true);
                    canvas.DrawRect(SKRect.Inflate(place, 4, 4), _paint);
                }
                break;
        }
    }

    private sealed record Patch(SKColor Colour) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(0, 0, Size, Size);

        public override void Paint(Painter painter) => painter.Canvas.DrawColor(Colour);
    }

    private sealed record Nothing : Artwork
    {
        public override SKRect Measure(Assets assets) => new(0, 0, 8, 8);

        public override void Paint(Painter painter) { }
    }
}
