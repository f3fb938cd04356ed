using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A finished artwork, still in the game's own memory.</summary>
/// <param name="Area">What it covers, in its own pixels, seen from the artwork's zero point.</param>
/// <param name="Pieces">What has to be drawn of it.</param>
internal sealed record Painting(SKImage Image, SKRectI Area, PicturePieces Pieces) : IDisposable
{
    public static Painting Of(Artwork artwork, float scale, Surface surface, Assets assets)
    {
        var area = artwork.MeasurePixels(assets, scale);
        var image = surface.Paint(artwork, area, scale, new(assets, bakery: null));
        return new(image, area, new PictureMap(image).Split());
    }

    public void Dispose() => Image.Dispose();
}
