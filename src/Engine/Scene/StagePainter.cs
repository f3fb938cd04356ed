using System.Numerics;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>Draws the stage's canvas in the middle of a surface, as large as it fits.</summary>
public sealed class StagePainter(Stage stage)
{
    private readonly Painter _painter = new(stage.Assets);
    private Matrix3x2 _toPixels = Matrix3x2.Identity;
    private Surface? _surface;

    private SKRect Field => SKRect.Create(_toPixels.M31, _toPixels.M32 - Stage.CanvasSize.Y * _toPixels.M11,
        Stage.CanvasSize.X * _toPixels.M11, Stage.CanvasSize.Y * _toPixels.M11);

    /// <summary>Takes the size of the surface that is drawn on and touched.</summary>
    public void Resize(int width, int height)
    {
        var scale = Math.Min(width / Stage.CanvasSize.X, height / Stage.CanvasSize.Y);
        _toPixels = new(scale, 0, 0, -scale, (width - Stage.CanvasSize.X * scale) / 2, (height + Stage.CanvasSize.Y * scale) / 2);
    }

    /// <summary>The place on the stage that is seen at a pixel of the surface.</summary>
    public Vector2 ToStage(Vector2 pixel) =>
        Matrix3x2.Invert(_toPixels, out var inverse) ? Vector2.Transform(pixel, inverse) : Vector2.Zero;

    public void Draw(Surface surface)
    {
        _surface = surface;
        surface.Canvas.Clear(SKColors.Black);
        surface.Canvas.Save();
        // Whatever flies out of the canvas would smear over the bars beside it.
        surface.Canvas.ClipRect(Field);
        DrawAll(surface, _toPixels.M11);
        surface.Canvas.Restore();
    }

    /// <summary>The canvas as it would be drawn now; nothing before the first frame. The caller disposes of it.</summary>
    /// <param name="size">As a share of the size in which the canvas is seen.</param>
    /// <param name="blur">In units of the canvas.</param>
    public SKImage? TakePicture(float size = 1, float blur = 0)
    {
        if (_surface is null) return null;
        var (field, toPixels) = (Field, _toPixels);
        var (width, height) = ((int)(field.Width * size), (int)(field.Height * size));
        using var target = _surface.CreateSimilar(width, height);
        _toPixels *= Matrix3x2.CreateTranslation(-field.Left, -field.Top) * Matrix3x2.CreateScale(size);
        using var paint = new SKPaint();
        using var filter = blur > 0 ? SKImageFilter.CreateBlur(blur * _toPixels.M11, blur * _toPixels.M11, SKShaderTileMode.Clamp) : null;
        paint.ImageFilter = filter;
        target.Canvas.SaveLayer(paint);
        DrawAll(_surface with { Canvas = target.Canvas, Width = width, Height = height }, toPixels.M11);
        target.Canvas.Restore();
        _toPixels = toPixels;
        return target.Snapshot();
    }

    /// <param name="scale">The one that images are baked for: that of the screen, also for a smaller picture.</param>
    private void DrawAll(Surface surface, float scale)
    {
        _painter.Begin(surface, scale);
        Draw(stage.Root, 1);
    }

    private void Draw(SceneObject item, float alpha)
    {
        alpha *= item.Alpha;
        if (item.Rect is not { } rect || !item.ActiveInHierarchy || alpha <= 0) return;

        var canvas = _painter.Canvas;
        var matrix = rect.ToRoot * _toPixels;
        var drawing = new SKMatrix(matrix.M11, matrix.M21, matrix.M31, matrix.M12, matrix.M22, matrix.M32, 0, 0, 1);
        for (var i = 0; i < item.Behaviours.Count; i++)
        {
            if (item.Behaviours[i] is not IDraw drawn || !item.Behaviours[i].IsWorking) continue;
            canvas.SetMatrix(drawing);
            _painter.Alpha = alpha;
            Draw(drawn);
        }

        if (item.Clips)
        {
            canvas.Save();
            canvas.SetMatrix(drawing);
            canvas.ClipRect(new(0, 0, rect.Width, rect.Height));
        }
        for (var i = 0; i < item.Children.Count; i++) Draw(item.Children[i], alpha);
        if (item.Clips) canvas.Restore();
    }

    private void Draw(IDraw drawn)
    {
        var saves = _painter.Canvas.Save();
        try
        {
            drawn.Draw(_painter);
        }
        catch (Exception exception) when (!stage.Errors.ThrowOn)
        {
            stage.Errors.Report($"{drawn.GetType().Name} -> Draw", exception);
        }
        _painter.Canvas.RestoreToCount(saves);
    }
}
