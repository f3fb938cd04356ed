using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>
/// A graphics driver compiles a program for each new kind of stroke. This draws all that the game has, one in each frame and
/// cut down to a pixel: else the first reward or the first hint would stand still for it.
/// </summary>
internal sealed class FirstStrokes(Assets assets) : Behaviour, IDraw
{
    private const int Sprites = 8, Pictures = 4, Shapes = 9;
    private const float Size = 40;

    /// <summary>What covers all behind it is drawn in another way.</summary>
    private static readonly SKColor Solid = Palette.Ink, Thin = Palette.Ink.WithAlpha(99);

    private static readonly SKPaint Empty = new() { BlendMode = SKBlendMode.Clear };

    private readonly Atlas _atlas = new(assets);
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly Painter _aside = new(assets);
    private readonly TurningRays _rays = new(Size, 3);
    private int _frame;

    public bool IsOver => _frame >= 2 * (Sprites + Pictures + 2 * Shapes);

    /// <summary>
    /// Pictures, and all frames while the window changes its size, have other pixels than the window. For the driver, the same
    /// strokes are new ones there: they get a frame of their own.
    /// </summary>
    public void Draw(Painter painter)
    {
        var kind = _frame++ / 2;
        // Elsewhere each time, else the frame would take it for the same.
        if (_frame % 2 > 0) Draw(painter, kind, Size * (kind + 1));
        else if (painter.Surface.Gpu is not null) DrawAside(painter.Surface, painter.Scale, kind);
    }

    protected override void OnDestroyed()
    {
        _atlas.Dispose();
        _aside.Clear();
    }

    private void DrawAside(Surface window, float scale, int kind)
    {
        var side = (int)(Size * 3 * scale);
        using var picture = window.CreateSimilar(side, side);
        picture.Canvas.Scale(scale);
        _aside.Begin(window with { Canvas = picture.Canvas, Width = side, Height = side }, scale);
        _aside.Draw(new Patch(kind % 2 > 0 ? Solid : Thin));
        Draw(_aside, kind, Size);
        window.Settle();
    }

    private void Draw(Painter painter, int kind, float x)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.ClipRect(SKRect.Create(x, Size, 1 / painter.Scale, 1 / painter.Scale));
        if (kind < Sprites) DrawSprite(painter, x, shines: kind % 2 > 0, isSmooth: kind / 2 % 2 > 0, isTinted: kind / 4 > 0);
        else if (kind < Sprites + Pictures) DrawPicture(painter, x, isTurned: kind % 2 > 0, isPale: kind - Sprites > 1);
        else DrawShape(painter, Box.Circle(x, Size, Size / 2), (kind - Sprites - Pictures) / 2, kind % 2 > 0 ? Solid : Thin);
        canvas.Restore();
    }

    private void DrawSprite(Painter painter, float x, bool shines, bool isSmooth, bool isTinted)
    {
        var (batch, sprite) = (new SpriteBatch(_atlas), _atlas.Get(new Nothing()));
        batch.Begin(painter, shines);
        batch.Add(sprite, x, Size, isSmooth ? 0.7f : 1, 0, isTinted ? Palette.Ink : null);
        batch.End();
    }

    private static void DrawPicture(Painter painter, float x, bool isTurned, bool isPale)
    {
        painter.Canvas.Translate(x, Size);
        if (isTurned) painter.Canvas.RotateDegrees(-18);
        painter.Picture("ui/finger", 0, 0, Size, isPale ? 0.5f : 1);
    }

    private void DrawShape(Painter painter, Box place, int kind, SKColor colour)
    {
        var canvas = painter.Stroke(place);
        (_paint.Style, _paint.StrokeWidth, _paint.Color) = (kind == 0 ? SKPaintStyle.Stroke : SKPaintStyle.Fill, 4, colour);
        switch (kind)
        {
            case 0 or 1: canvas.DrawCircle(place.CentreX, place.CentreY, Size / 2, _paint); break;
            case 2: canvas.DrawArc(place, -90, 200, true, _paint); break;
            case 3: canvas.DrawRoundRect(place, 8, 8, _paint); break;
            case 4: canvas.DrawArc(place, -90, 100, true, _paint); break;
            case 5: canvas.DrawRect(place, _paint); break;
            case 6: canvas.DrawRect(place, Empty); break;
            case 7: _rays.Draw(painter, place.CentreX, place.CentreY, colour, 0.1f); break;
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
