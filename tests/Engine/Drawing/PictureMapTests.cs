/*
 * Splits a picture into pieces and checks that drawing only these gives the same pixels as drawing
 * the whole. The test paints a panel on a transparent ground, draws it both ways over lime and
 * compares every byte, once for each order of the colour channels.
 */
using Corvane.Engine.Drawing;
using SkiaSharp;
using Xunit;

namespace Corvane.Tests.Engine.Drawing;

public sealed class PictureMapTests
{
    /// <summary>
    /// 397 is a prime, so no grid of equal tiles fits the height and the last row is cut.
    /// </summary>
    private const int Width = 501, Height = 397;

    [Theory]
    [InlineData(SKColorType.Bgra8888)]
    [InlineData(SKColorType.Rgba8888)]
    public void A_picture_in_pieces_looks_as_painted_over_whatever_is_behind_it(SKColorType colours)
    {
        using var picture = Paint(colours, SKColors.Transparent, PaintPanel);
        var pieces = new PictureMap(picture).Split();

        using var expected = Paint(colours, SKColors.Lime, canvas => canvas.DrawImage(picture, 0, 0, new SKSamplingOptions(SKFilterMode.Nearest)));
        using var drawn = Paint(colours, SKColors.Lime, canvas =>
        {
            // Src replaces what is behind instead of blending with it. A piece wrongly reported as
            // opaque would erase the lime and show up as an error.
            using var copy = new SKPaint { BlendMode = SKBlendMode.Src, Color = SKColors.White };
            foreach (var (place, filling) in pieces.Parts)
                canvas.DrawImage(picture, place, place, new SKSamplingOptions(SKFilterMode.Nearest), filling == Filling.Opaque ? copy : null);
        });

        Assert.Equal(0, FindWorstError(expected, drawn));
        Assert.Equal([Filling.Mixed, Filling.Opaque], pieces.Parts.Select(static part => part.Filling).Distinct().Order());
        // The panel covers about 73 percent of the picture. Staying below 80 means that most of
        // the empty part above it is left out.
        Assert.InRange(pieces.Parts.Sum(static part => part.Place.Width * part.Place.Height), 1, Width * Height * 0.8);
    }

    /// <summary>Paints a panel with a colour gradient and a rectangle of noise on it. Above the panel, the picture stays transparent.</summary>
    private static void PaintPanel(SKCanvas canvas)
    {
        using var run = SKShader.CreateLinearGradient(new(0, 100), new(300, Height), [new(0xFF3060C0), new(0xFF1A2E80)], SKShaderTileMode.Clamp);
        using var noise = SKShader.CreatePerlinNoiseTurbulence(0.3f, 0.3f, 2, 1);
        using var paint = new SKPaint { IsAntialias = true, Shader = run };
        canvas.DrawRoundRect(SKRect.Create(10, 100, Width - 10, Height - 100), 30, 30, paint);
        // SrcATop keeps the alpha of the grey below, so the noise changes the colours but leaves
        // the rectangle opaque.
        paint.Shader = SKShader.CreateCompose(SKShader.CreateColor(SKColors.Gray), noise, SKBlendMode.SrcATop);
        canvas.DrawRect(SKRect.Create(60, 150, 170, 180), paint);
    }

    private static SKImage Paint(SKColorType colours, SKColor ground, Action<SKCanvas> paint)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Width, Height, colours, SKAlphaType.Premul));
        surface.Canvas.Clear(ground);
        paint(surface.Canvas);
        return surface.Snapshot();
    }

    private static int FindWorstError(SKImage one, SKImage other)
    {
        using var pixels = one.PeekPixels();
        using var others = other.PeekPixels();
        var worst = 0;
        foreach (var (a, b) in pixels.GetPixelSpan<byte>().ToArray().Zip(others.GetPixelSpan<byte>().ToArray())) worst = Math.Max(worst, Math.Abs(a - b));
        return worst;
    }
}
