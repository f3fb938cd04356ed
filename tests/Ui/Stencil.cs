using System.Collections.Concurrent;
using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Tests.Ui;

/// <summary>A coarse image of an artwork, which tells where the artwork hides what is behind it.</summary>
internal sealed class Stencil(SKBitmap pixels, SKPoint corner)
{
    private const float Scale = 0.25f;
    // The grid of points that are checked in a place, and the alpha above which a pixel hides what is behind it.
    private const int Columns = 24, Rows = 4, Opaque = 160;

    /// <summary>All stencils so far. Tests that run in parallel share them, since equal artworks look alike in all games and languages.</summary>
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

    /// <summary>Returns which share of a place on the screen the artwork hides, from 0 to 1.</summary>
    /// <param name="toScreen">The matrix with which the artwork is drawn on the screen.</param>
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
