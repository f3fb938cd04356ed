using Corvane.Data.Features;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Desktop;

/// <summary>
/// Draws every kind of shape that the game uses, one in each frame and only a pixel of it. A graphics driver compiles a program for each
/// kind, and the game would otherwise stall at the first reward or the first hint.
/// </summary>
internal sealed class FirstStrokes : Behaviour, IDraw, IStartStep
{
    private const int Columns = 20;
    private const float Size = 40;

    /// <summary>Three kinds of scaling, as a driver needs different programs for them: a unit is a pixel, any other scale, and rotated.</summary>
    private static readonly SKMatrix Plain = SKMatrix.Identity, Scaled = SKMatrix.CreateScale(0.5f, 0.5f), Turned = SKMatrix.CreateRotationDegrees(-18);

    /// <summary>An opaque and a translucent colour, as a driver needs different programs for them.</summary>
    private static readonly SKColor Solid = Palette.Ink, Thin = Palette.Ink.WithAlpha(99);

    private static readonly SKPaint Empty = new() { BlendMode = SKBlendMode.Clear };

    /// <summary>How many seconds this waits at first, so that it doesn't slow down the menu, which is just opening.</summary>
    private const float Pause = 0.3f;

    private readonly Stage _stage;
    private readonly Atlas _atlas;
    private readonly SKPaint _fill = new() { IsAntialias = true }, _line = new() { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4 };
    /// <summary>Draws to images instead of the window.</summary>
    private readonly Painter _aside;
    private readonly TurningRays _rays = new(Size, 3);
    private readonly (SKMatrix Matrix, Action<Painter, float, float> Draw)[] _strokes;
    private int _frame;

    public FirstStrokes(Stage stage)
    {
        (_stage, _atlas, _aside) = (stage, new(), new(stage.Assets));
        _strokes = [.. Sprites(Plain), .. Sprites(Scaled), .. Copies(Scaled), .. Copies(Turned), .. Rays(), .. Shapes(Thin), .. Shapes(Solid), .. Dials()];
    }

    public ETurn Turn => ETurn.Last;

    void IStartStep.Start() => _stage.Errors.Forget(nameof(FirstStrokes), DrawAll());

    /// <summary>Draws all shapes. Each takes two frames: see <see cref="Draw(Painter)"/>.</summary>
    private async Task DrawAll()
    {
        await _stage.Waits.RealSeconds(Pause);
        // The graphics driver also takes a while for the first blur behind a popup.
        (await _stage.Painter.TakeBlurredImage(9, SKColors.Black))?.Dispose();
        _stage.Root.Add(new SceneObject("First strokes", Rect.Fill()) { this });
        for (var frame = 0; frame < 2 * _strokes.Length; frame++)
        {
            _frame = frame;
            if (await Stage.Waits.NextFrame(this)) return;
        }
        Object.Destroy();
    }

    /// <summary>
    /// Draws one shape: to the window in one frame, and to an image in the next. Images have other pixels than the window, so the driver
    /// needs other programs for them. While the window changes its size, whole frames are drawn to images, too.
    /// </summary>
    public void Draw(Painter painter)
    {
        var stroke = _frame / 2;
        // At another place each time. Otherwise, the frame would look the same as the last one and not be drawn.
        if (_frame % 2 == 0) Draw(painter, stroke, new(Size * (stroke % Columns + 1) * painter.Scale, Size * (stroke / Columns + 1) * painter.Scale));
        else if (painter.Surface.Gpu is not null) DrawAside(painter.Surface, painter.Scale, stroke);
    }

    protected override void OnDestroyed()
    {
        _atlas.Dispose();
        _aside.Clear();
    }

    private void DrawAside(Surface window, float scale, int stroke)
    {
        var side = (int)(Size * 3);
        using var picture = window.CreateSimilar(side, side);
        _aside.Begin(window with { Canvas = picture.Canvas, Width = side, Height = side }, scale);
        _aside.Draw(new Patch(stroke % 2 > 0 ? Solid : Thin));
        Draw(_aside, stroke, new(Size, Size));
        window.Settle();
    }

    private void Draw(Painter painter, int stroke, SKPoint pixel)
    {
        var ((matrix, draw), canvas) = (_strokes[stroke], painter.Canvas);
        canvas.Save();
        canvas.ResetMatrix();
        var (left, top) = (MathF.Round(pixel.X), MathF.Round(pixel.Y));
        canvas.ClipRect(SKRect.Create(left, top, 1, 1));
        canvas.SetMatrix(matrix);
        var place = matrix.Invert().MapPoint(left + 0.5f, top + 0.5f);
        draw(painter, place.X, place.Y);
        canvas.Restore();
    }

    private IEnumerable<(SKMatrix, Action<Painter, float, float>)> Sprites(SKMatrix matrix)
    {
        foreach (var shines in (bool[])[false, true])
            foreach (var isSoft in (bool[])[false, true])
                foreach (var tint in (SKColor?[])[null, Palette.Ink])
                    yield return (matrix, (painter, x, y) =>
                    {
                        var (batch, sprite) = (new SpriteBatch(_atlas), _atlas.Get(new Nothing(isSoft)));
                        batch.Begin(painter, shines);
                        batch.Add(sprite, x, y, tint: tint);
                        batch.End();
                    });
    }

    private static IEnumerable<(SKMatrix, Action<Painter, float, float>)> Copies(SKMatrix matrix)
    {
        foreach (var alpha in (float[])[1, 0.5f])
            yield return (matrix, (painter, x, y) => painter.DrawMoving(new Patch(Thin), new(x - Size / 2, y - Size / 2), 1, alpha));
    }

    private IEnumerable<(SKMatrix, Action<Painter, float, float>)> Rays()
    {
        foreach (var matrix in (SKMatrix[])[Plain, Scaled])
            foreach (var turn in (float[])[0, 0.1f])
                yield return (matrix, (painter, x, y) => _rays.Draw(painter, x, y, Thin, turn));
    }

    private IEnumerable<(SKMatrix, Action<Painter, float, float>)> Shapes(SKColor colour)
    {
        yield return (Scaled, Filled((canvas, place, paint) => canvas.DrawCircle(place.CentreX, place.CentreY, place.Width / 2, paint)));
        yield return (Scaled, Filled(static (canvas, place, paint) => canvas.DrawRoundRect(place, 8, 8, paint)));
        yield return (Scaled, Filled(static (canvas, place, paint) => canvas.DrawRect(place, paint)));
        yield return (Scaled, Filled(static (canvas, place, paint) => canvas.DrawRect(place.CentreX, place.CentreY, Size, Size, paint)));
        yield return (Scaled, Filled(static (canvas, place, _) => canvas.DrawRect(place, Empty)));
        yield return (Scaled, Filled(static (canvas, place, paint) =>
        {
            using var hole = new SKRoundRect(place, 8);
            canvas.ClipRoundRect(hole, SKClipOperation.Difference, antialias: true);
            canvas.DrawRect(SKRect.Inflate(place, 4, 4), paint);
        }));

        Action<Painter, float, float> Filled(Action<SKCanvas, Box, SKPaint> draw) => (painter, x, y) =>
        {
            var place = Box.Circle(x, y, Size / 2);
            _fill.Color = colour;
            draw(painter.Stroke(place), place, _fill);
        };
    }

    /// <summary>
    /// Rings and sectors in all combinations that the game uses. The driver draws successive ones in one step, with a program for each
    /// combination.
    /// </summary>
    private IEnumerable<(SKMatrix, Action<Painter, float, float>)> Dials()
    {
        foreach (var hasRing in (bool[])[false, true])
            foreach (var angles in (float[][])[[], [180], [100], [200], [100, 200]])
                foreach (var matrix in (SKMatrix[])[Scaled, Turned])
                    yield return (matrix, (painter, x, y) =>
                    {
                        var place = Box.Circle(x, y, Size / 2);
                        var canvas = painter.Stroke(place);
                        _line.Color = _fill.Color = Thin;
                        if (hasRing) canvas.DrawCircle(x, y, Size / 2, _line);
                        foreach (var angle in angles) canvas.DrawArc(place, -90, angle, true, _fill);
                    });
    }

    /// <summary>A square of one colour, which is drawn by copying its image.</summary>
    private sealed record Patch(SKColor Colour) : Artwork
    {
        public override SKRect Measure(Assets assets) => new(0, 0, Size, Size);

        public override void Paint(Painter painter) => painter.Canvas.DrawColor(Colour);
    }

    /// <summary>An empty sprite.</summary>
    private sealed record Nothing(bool IsSoftened) : Artwork
    {
        public override bool IsSoft => IsSoftened;

        public override SKRect Measure(Assets assets) => new(0, 0, 8, 8);

        public override void Paint(Painter painter) { }
    }
}
