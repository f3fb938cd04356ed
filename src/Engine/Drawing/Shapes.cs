using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>
/// Extension methods that draw simple shapes. They create new paints and shaders each time, so they are for painting artworks and too slow
/// for each frame.
/// </summary>
public static class Shapes
{
    public static void Fill(this SKCanvas canvas, Box box, Shade shade)
    {
        using var paint = Paint(shade, box.Y, box.Bottom);
        canvas.DrawRoundRect(box, box.Radius, box.Radius, paint);
    }

    /// <param name="outline">How far the outline reaches beyond the box.</param>
    public static void Fill(this SKCanvas canvas, Box box, Shade shade, float outline, SKColor outlineColour)
    {
        canvas.Fill(box.Inflate(outline), outlineColour);
        canvas.Fill(box, shade);
    }

    /// <summary>Draws a line along the edge of a box, on the inside.</summary>
    /// <param name="height">The height at which the gradient has reached its lower colour. 0 for the height of the box.</param>
    public static void Line(this SKCanvas canvas, Box box, float width, Shade shade, float height = 0)
    {
        using var paint = Paint(shade, box.Y, box.Y + (height > 0 ? height : box.Height));
        paint.Style = SKPaintStyle.Stroke;
        paint.StrokeWidth = width;
        var middle = box.Inflate(-width / 2);
        canvas.DrawRoundRect(middle, middle.Radius, middle.Radius, paint);
    }

    public static void Shadow(this SKCanvas canvas, Box box, SKColor colour, float blur)
    {
        using var paint = Paint(colour, 0, 0);
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur);
        paint.MaskFilter = filter;
        canvas.DrawRoundRect(box, box.Radius, box.Radius, paint);
    }

    public static void Oval(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, Shade shade)
    {
        using var paint = Paint(shade, y - radiusY, y + radiusY);
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    public static void OvalLine(this SKCanvas canvas, float x, float y, float radiusX, float radiusY, float width, SKColor colour)
    {
        using var paint = Stroke(colour, width);
        canvas.DrawOval(x, y, radiusX, radiusY, paint);
    }

    /// <summary>Draws a round light.</summary>
    /// <param name="colours">The colours from the middle to the rim. A single one fades towards the rim.</param>
    public static void Glow(this SKCanvas canvas, float x, float y, float radius, params ReadOnlySpan<SKColor> colours)
    {
        var steps = colours.Length > 1 ? colours.ToArray() : [colours[0], colours[0].Fade(0.45f), colours[0].WithAlpha(0)];
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius, steps, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawCircle(x, y, radius, paint);
    }

    /// <summary>Draws rays of light round a point, which fade towards the rim. The gaps between them are as wide as the rays.</summary>
    /// <param name="turn">By how much the rays are rotated, in radians.</param>
    public static void Rays(this SKCanvas canvas, float x, float y, float radius, int count, SKColor colour, float turn = 0)
    {
        using var path = Wedges(x, y, radius, count, turn);
        using var shader = SKShader.CreateRadialGradient(new(x, y), radius, [colour, colour.WithAlpha(0)], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(path, paint);
    }

    /// <param name="turn">By how much the wedges are rotated, in radians.</param>
    private static SKPath Wedges(float x, float y, float radius, int count, float turn = 0)
    {
        using var builder = new SKPathBuilder();
        for (var i = 0; i < count; i++)
        {
            builder.MoveTo(x, y);
            for (var side = 0; side < 2; side++)
            {
                var (sine, cosine) = MathF.SinCos(turn + (i + 0.5f * side) * MathF.Tau / count);
                builder.LineTo(x + cosine * radius, y + sine * radius);
            }
            builder.Close();
        }
        return builder.Detach();
    }

    public static void Fill(this SKCanvas canvas, ReadOnlySpan<SKPoint> corners, Shade shade, float outline = 0, SKColor outlineColour = default)
    {
        using var builder = new SKPathBuilder();
        builder.AddPoly(corners, true);
        using var path = builder.Detach();
        canvas.Fill(path, shade, outline, outlineColour);
    }

    /// <param name="outline">How far the outline reaches beyond the path.</param>
    public static void Fill(this SKCanvas canvas, SKPath path, Shade shade, float outline = 0, SKColor outlineColour = default)
    {
        if (outline > 0)
        {
            using var stroke = Stroke(outlineColour, 2 * outline);
            stroke.Style = SKPaintStyle.StrokeAndFill;
            canvas.DrawPath(path, stroke);
        }
        var bounds = path.Bounds;
        using var paint = Paint(shade, bounds.Top, bounds.Bottom);
        canvas.DrawPath(path, paint);
    }

    public static void Line(this SKCanvas canvas, float x0, float y0, float x1, float y1, float width, SKColor colour)
    {
        using var paint = Stroke(colour, width);
        canvas.DrawLine(x0, y0, x1, y1, paint);
    }

    /// <summary>Limits drawing to the inside of a box, until the canvas is restored.</summary>
    public static void Clip(this SKCanvas canvas, Box box)
    {
        using var shape = new SKRoundRect(box, box.Radius);
        canvas.ClipRoundRect(shape, SKClipOperation.Intersect, true);
    }

    private static SKPaint Stroke(SKColor colour, float width) => new()
    {
        IsAntialias = true,
        Color = colour,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = width,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };

    private static SKPaint Paint(Shade shade, float top, float bottom)
    {
        // The paint keeps the shader alive. Its own colour is opaque, since a translucent one would fade the shader.
        if (shade.Top == shade.Bottom) return new() { IsAntialias = true, Color = shade.Top };
        using var shader = SKShader.CreateLinearGradient(new(0, top), new(0, bottom), [shade.Top, shade.Bottom], SKShaderTileMode.Clamp);
        return new() { IsAntialias = true, Color = SKColors.White, Shader = shader };
    }
}
