using System.Collections.Concurrent;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Tests.Ui;

/// <summary>Where an artwork hides what is behind it. Few pixels are enough for that.</summary>
internal sealed class Stencil(SKBitmap pixels, SKPoint corner)
{
    private const float Scale = 0.25f;
    private const int Columns = 24, Rows = 4, Opaque = 160;

    /// <summary>They look alike in all languages and all games that run side by side.</summary>
    private static readonly ConcurrentDictionary<Artwork, Stencil> All = new();

    public static Stencil Of(Artwork artwork, SKRect bounds, Assets assets) => All.GetOrAdd(artwork, _ =>
    {
        var pixels = new SKBitmap(
            Math.Max(1, (int)(bounds.Width * Scale)), Math.Max(1, (int)(bounds.Height * Scale)), SKColorType.Bgra8888, SKAlphaType.Premul);
        using var canvas = new SKCanvas(pixels);
        canvas.Clear();
        canvas.Scale(Scale);
        canvas.Translate(-bounds.Left, -bounds.Top);
        var painter = new Painter(assets, static (part, painter) => part.Paint(painter));
        painter.Begin(new(canvas, pixels.Width, pixels.Height, SKColorType.Bgra8888, null), Scale);
        artwork.Paint(painter);
        return new(pixels, bounds.Location);
    });

    /// <summary>The share of a place on the screen that lies behind it.</summary>
    public float Hide(SKRect place, SKMatrix toScreen)
    {
        if (!toScreen.TryInvert(out var back)) return 0;
        var hidden = 0;
        for (var i = 0; i < Columns * Rows; i++)
        {
            var point =
                back.MapPoint(place.Left + (i % Columns + 0.5f) / Columns * place.Width, place.Top + (i / Columns + 0.5f) / Rows * place.Height) - corner;
            var (x, y) = ((int)MathF.Floor(point.X * Scale), (int)MathF.Floor(point.Y * Scale));
            if (x >= 0 && y >= 0 && x < pixels.Width && y < pixels.Height && pixels.GetPixel(x, y).Alpha > Opaque) hidden++;
        }
        return hidden / (float)(Columns * Rows);
    }
}
