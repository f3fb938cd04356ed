using System.Text;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>One line of text, shaped once and then drawn as often as needed.</summary>
public sealed class TextLine : IDisposable
{
    private readonly record struct Part(int Start, int End, Fonts.Face Face, bool RunsLeft);

    private readonly List<(SKTextBlob Blob, float X)> _runs = [];

    /// <param name="wordGap">As <see cref="TextStyle.WordGap"/>.</param>
    public TextLine(Fonts fonts, string text, string font, float size, float wordGap = 0)
    {
        // Several threads paint texts, and fonts are opened when they are first needed.
        lock (fonts.Shaping)
        {
            var parts = Split(text, fonts, font);
            foreach (var part in parts) Add(text.AsSpan(part.Start, part.End - part.Start), part, size, wordGap * size);
        }
    }

    public float Width { get; private set; }

    /// <summary>The number of characters that are in none of the fonts.</summary>
    public int Missing { get; private set; }

    /// <param name="x">The line's left end.</param>
    /// <param name="y">The baseline.</param>
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint)
    {
        foreach (var (blob, start) in _runs) canvas.DrawText(blob, x + start, y, paint);
    }

    /// <summary>Draws the line with the colours and the outline of a style. The outline is thicker at the lower edge of the letters.</summary>
    public void Draw(SKCanvas canvas, float x, float y, TextStyle style, float size)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        if (style.Outline > 0)
        {
            var outline = style.Outline * size / style.Size;
            (paint.Style, paint.StrokeWidth, paint.Color) = (SKPaintStyle.Stroke, outline, style.OutlineColour);
            Draw(canvas, x, y + outline * 0.45f, paint);
            Draw(canvas, x, y, paint);
            paint.Style = SKPaintStyle.Fill;
        }
        paint.Color = style.Colour.Top;
        if (style.Colour.Top != style.Colour.Bottom)
            paint.Shader = SKShader.CreateLinearGradient(new(0, y - size * 0.72f), new(0, y), [style.Colour.Top, style.Colour.Bottom], SKShaderTileMode.Clamp);
        Draw(canvas, x, y, paint);
        paint.Shader?.Dispose();
    }

    public void Dispose()
    {
        foreach (var (blob, _) in _runs) blob.Dispose();
        _runs.Clear();
    }

    /// <summary>
    /// Splits a text into parts of one font and one direction. If a font has all letters, it is used for the whole line, since a mixture of
    /// typefaces looks bad.
    /// </summary>
    private List<Part> Split(string text, Fonts fonts, string font)
    {
        var runes = text.EnumerateRunes().ToArray();
        var chain = fonts.Chain(font);
        if (!Array.TrueForAll(runes, rune => StaysWithTheOneBefore(rune) || Array.Exists(chain, face => face.Has(rune.Value))))
            chain = fonts.Chain(font, hasForeign: true);
        var whole = Array.Find(chain, face => Array.TrueForAll(runes, rune => StaysWithTheOneBefore(rune) || face.Has(rune.Value)));
        var isFromRight = Array.Exists(runes, IsFromRight) && !Array.Exists(runes, static rune => Rune.IsLetter(rune) && !IsFromRight(rune));
        var parts = new List<Part>();
        var position = 0;
        for (var i = 0; i < runes.Length; i++)
        {
            var rune = runes[i];
            var before = parts.Count > 0 ? parts[^1] : default;
            var face = whole;
            if (face is null && before.Face is not null && StaysWithTheOneBefore(rune)) face = before.Face;
            face ??= Array.Find(chain, candidate => candidate.Has(rune.Value));
            if (face is null) (face, Missing) = (chain[0], Missing + 1);

            var end = position + rune.Utf16SequenceLength;
            // Digits are read from left to right in any language.
            var runsLeft = isFromRight ? !Rune.IsDigit(rune) : IsFromRight(rune);
            if (before.Face == face && before.RunsLeft == runsLeft) parts[^1] = before with { End = end };
            else parts.Add(new(position, end, face, runsLeft));
            position = end;
        }
        if (isFromRight) parts.Reverse();
        return parts;
    }

    /// <summary>
    /// Whether a character belongs to the one before it, such as an accent, or isn't visible, such as a space. Its font needn't have it.
    /// </summary>
    private static bool StaysWithTheOneBefore(Rune rune) =>
        Rune.IsWhiteSpace(rune) || rune.Value is (>= 0x200B and <= 0x200D) or (>= 0xFE00 and <= 0xFE0F) or (>= 0x300 and <= 0x36F);

    /// <summary>Whether a letter is written from right to left. None of the game's texts has such letters, but the name of a player may.</summary>
    private static bool IsFromRight(Rune rune) =>
        !Rune.IsDigit(rune) && rune.Value is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC);

    private void Add(ReadOnlySpan<char> text, Part part, float size, float wordGap)
    {
        using var font = part.Face.At(size);
        var shape = part.Face.Shape(text, part.RunsLeft, font);
        var gaps = 0f;
        if (shape.Codepoints.Length > 0)
        {
            for (var i = 0; i < shape.Points.Length; i++)
            {
                shape.Points[i].X += gaps;
                if (text[(int)shape.Clusters[i]] == ' ') gaps += wordGap;
            }
            using var builder = new SKTextBlobBuilder();
            builder.AddPositionedRun(Array.ConvertAll(shape.Codepoints, static glyph => (ushort)glyph), font, shape.Points);
            _runs.Add((builder.Build()!, Width));
        }
        Width += shape.Width + gaps;
    }
}
