using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A finished artwork that no page keeps yet.</summary>
/// <param name="Area">What it covers, in its own pixels, seen from the artwork's zero point.</param>
internal sealed record Painting(SKImage Image, SKRectI Area, PicturePieces Pieces, float Scale) : IDisposable
{
    /// <summary>Pixels of a large picture, and of the coarse one that can stand for it.</summary>
    private const int Large = 100_000, Few = 50_000;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>Stands for a ground that is needed at once while it is painted again.</summary>
    public Painting? Coarse { get; private set; }

    /// <summary>The scale at which a large artwork is quickly painted; nothing if that wouldn't be quicker.</summary>
    public static float? CoarseScale(Artwork artwork, float scale, Assets assets)
    {
        var area = artwork.MeasurePixels(assets, scale);
        var size = area.Width * area.Height;
        return size > Large ? scale * MathF.Sqrt(Few / (float)size) : null;
    }

    public static Painting Of(Artwork artwork, float scale, Surface surface, Assets assets)
    {
        var area = artwork.MeasurePixels(assets, scale);
        var image = surface.Paint(artwork, area, scale, new(assets, Painter.InFull));
        return new(image, area, new PictureMap(image).Split(), scale);
    }

    public void Dispose()
    {
        Coarse?.Dispose();
        Image.Dispose();
    }

    public Painting Copy()
    {
        using var pixels = Image.PeekPixels();
        return this with { Image = SKImage.FromPixelCopy(pixels) };
    }

    /// <summary>Keeps one with fewer pixels, too, if it is large.</summary>
    public Painting AddCoarse(Artwork artwork, Assets assets)
    {
        if (CoarseScale(artwork, Scale, assets) is { } scale) Coarse = Reduce(artwork, scale, assets);
        return this;
    }

    private Painting Reduce(Artwork artwork, float scale, Assets assets)
    {
        var area = artwork.MeasurePixels(assets, scale);
        using var memory = SKSurface.Create(new SKImageInfo(area.Width, area.Height, Image.ColorType, SKAlphaType.Premul));
        memory.Canvas.Translate(-area.Left, -area.Top);
        memory.Canvas.Scale(scale / Scale);
        memory.Canvas.DrawImage(Image, Area.Left, Area.Top, Smooth);
        var image = memory.Snapshot();
        return new(image, area, new PictureMap(image).Split(), scale);
    }
}
