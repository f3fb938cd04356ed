using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Scene;

/// <summary>Makes blurred images of recorded frames.</summary>
internal static class StagePictures
{
    /// <summary>
    /// The scale at which a frame is blurred, and the greatest width of the result in pixels. The frame's width is a multiple of the
    /// result's, since an image that is enlarged by a whole number is drawn much faster.
    /// </summary>
    private const float Reduced = 0.25f, MostWidth = 720;

    /// <summary>The least blur in pixels of the reduced frame. With less, these pixels could be seen. So a small window is reduced less.</summary>
    private const float LeastBlur = 1.1f;

    /// <summary>Makes a small, blurred image of a frame, with a translucent colour drawn over it.</summary>
    /// <param name="field">The part of the frame that the image shows, in pixels.</param>
    /// <param name="sigma">The standard deviation of the blur, in pixels of the frame.</param>
    public static async Task<SKImage> TakeBlurred(Surface surface, SKPicture frame, SKRect field, float sigma, SKColor veil, TaskScheduler? helpers)
    {
        var scale = Math.Clamp(LeastBlur / sigma, Reduced, 1);
        using var small = TakeSmall(surface, frame, field, scale);
        var divisor = MathF.Ceiling(field.Width / MostWidth);
        var size = new SKSizeI((int)(field.Width / divisor), (int)(field.Height / divisor));
        if (surface is { Gpu: not null, IsSoftware: false }) return Blur(small, sigma * scale, veil, size, surface.CreateSimilar);
        // Software OpenGL blurs much more slowly than the processor does in memory, where a helper thread can do it.
        using var pixels = small.ToRasterImage();
        if (helpers is null) return surface.HandOver(Blur(pixels, sigma * scale, veil, size, Create));
        return surface.HandOver(await Task.Factory.StartNew(
            () => Blur(pixels, sigma * scale, veil, size, Create), CancellationToken.None, TaskCreationOptions.None, helpers));

        SKSurface Create(int width, int height) => SKSurface.Create(new SKImageInfo(width, height, surface.ColorType, SKAlphaType.Premul));
    }

    private static SKImage TakeSmall(Surface surface, SKPicture frame, SKRect field, float scale)
    {
        using var picture = surface.CreateSimilar((int)(field.Width * scale), (int)(field.Height * scale));
        picture.Canvas.Scale(scale);
        picture.Canvas.Translate(-field.Left, -field.Top);
        picture.Canvas.DrawPicture(frame);
        return surface.Finish(picture);
    }

    private static SKImage Blur(SKImage picture, float sigma, SKColor veil, SKSizeI size, Func<int, int, SKSurface> create)
    {
        using var surface = create(picture.Width, picture.Height);
        using var filter = SKImageFilter.CreateBlur(sigma, sigma, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter };
        surface.Canvas.DrawImage(picture, 0, 0, SKSamplingOptions.Default, paint);
        surface.Canvas.DrawColor(veil, SKBlendMode.SrcATop);
        using var blurred = surface.Snapshot();
        using var larger = create(size.Width, size.Height);
        larger.Canvas.DrawImage(blurred, SKRect.Create(size.Width, size.Height), new SKSamplingOptions(SKFilterMode.Linear));
        return larger.Snapshot();
    }
}
