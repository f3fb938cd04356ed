using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Tests.Playing;

/// <summary>An image in memory on which the game draws as in a window, so that a test can look at the pixels or save them.</summary>
public sealed class Canvas : IDisposable
{
    private readonly SKSurface _surface;

    public Canvas(int width, int height)
    {
        _surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Bgra8888, SKAlphaType.Premul));
        Surface = new(_surface.Canvas, width, height, SKColorType.Bgra8888, null);
    }

    public Surface Surface { get; }

    public void Save(string file)
    {
        using var image = _surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        png.SaveTo(stream);
    }

    public SKColor[] Pixels
    {
        get
        {
            using var image = _surface.Snapshot();
            using var bitmap = SKBitmap.FromImage(image);
            return bitmap.Pixels;
        }
    }

    public int CountPixels(Func<SKColor, bool> matches) => Pixels.Count(matches);

    public void Dispose() => _surface.Dispose();
}
