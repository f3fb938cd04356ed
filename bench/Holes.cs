using System.Runtime.InteropServices;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Bench;

/// <summary>
/// Finds frames in which something is missing. It draws the same moment once more, waits until all images are painted, and compares the
/// two.
/// </summary>
internal sealed class Holes(Stage stage) : IDisposable
{
    /// <summary>By how much a pixel has to differ, as the sum of its three colours. Smoothed edges may differ by less.</summary>
    private const int Visible = 90;

    /// <summary>If more than one pixel in so many differs, something is missing. That is about the size of two letters.</summary>
    private const int LeastShare = 10_000;

    private readonly StagePainter _whole = new(stage);
    private SKSurface? _expected;
    private uint[] _shown = [], _wanted = [];

    /// <summary>The folder for pictures of incomplete frames, from the environment variable HOLES. Null if none are saved.</summary>
    public static string? Folder { get; } = Environment.GetEnvironmentVariable("HOLES");

    /// <summary>Whether something is missing in a frame.</summary>
    /// <param name="surface">The surface that still shows the frame.</param>
    public bool Find(Surface surface)
    {
        var size = new SKSizeI(surface.Width, surface.Height);
        if (_expected?.Canvas.DeviceClipBounds.Size != size)
        {
            _expected?.Dispose();
            _expected = surface.CreateSimilar(size.Width, size.Height);
            _whole.Resize(size.Width, size.Height);
            _shown = new uint[size.Width * size.Height];
            _wanted = new uint[size.Width * size.Height];
        }
        Read(surface.Canvas.Surface!, surface, _shown);
        _whole.Draw(surface with { Canvas = _expected.Canvas });
        // Drawn twice, as the sprites that were asked for last are only on the atlas's next image.
        _whole.Draw(surface with { Canvas = _expected.Canvas });
        Read(_expected, surface, _wanted);
        return CountWrong() > _shown.Length / LeastShare;
    }

    public void Save(string name, Surface surface)
    {
        if (Folder is null) return;
        Directory.CreateDirectory(Folder);
        Write("shown", _shown);
        Write("wanted", _wanted);

        void Write(string which, uint[] pixels)
        {
            using var image = SKImage.FromPixelCopy(
                new SKImageInfo(surface.Width, surface.Height, surface.ColorType, SKAlphaType.Opaque), MemoryMarshal.AsBytes(pixels.AsSpan()));
            using var data = image.Encode(SKEncodedImageFormat.Jpeg, 80);
            using var file = File.Create(Path.Combine(Folder!, $"{name}-{which}.jpg"));
            data.SaveTo(file);
        }
    }

    public void Dispose()
    {
        _expected?.Dispose();
        _whole.Dispose();
    }

    private static unsafe void Read(SKSurface from, Surface surface, uint[] pixels)
    {
        fixed (uint* first = pixels) from.ReadPixels(
            new(surface.Width, surface.Height, surface.ColorType, SKAlphaType.Premul), (nint)first, surface.Width * sizeof(uint), 0, 0);
    }

    private int CountWrong()
    {
        ReadOnlySpan<uint> shown = _shown, wanted = _wanted;
        var count = 0;
        while (shown.CommonPrefixLength(wanted) is var same && same < shown.Length)
        {
            if (Distance(shown[same], wanted[same]) > Visible) count++;
            shown = shown[(same + 1)..];
            wanted = wanted[(same + 1)..];
        }
        return count;
    }

    private static int Distance(uint one, uint other) => Part(one, other, 0) + Part(one, other, 8) + Part(one, other, 16);

    private static int Part(uint one, uint other, int shift) => Math.Abs((int)(one >> shift & 0xFF) - (int)(other >> shift & 0xFF));
}
