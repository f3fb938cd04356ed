using Corvane.Engine.Drawing;
using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>
/// Draws short texts that change all the time, such as the numbers of damage. Their letters are sprites of an atlas. For other texts,
/// <see cref="TextArt"/> is better, as it shapes a text as a whole.
/// </summary>
public sealed class SpriteText(Atlas atlas, Fonts fonts, TextStyle style)
{
    private readonly record struct Letter(Sprite Outline, Sprite Fill, float Width);

    private readonly Dictionary<char, Letter> _letters = [];

    /// <summary>Adds letters to the atlas in advance. A letter that is first needed in the middle of a frame would delay that frame.</summary>
    public SpriteText With(string letters)
    {
        foreach (var letter in letters) Get(letter);
        return this;
    }

    public float Measure(ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var letter in text) width += Get(letter).Width;
        return width;
    }

    /// <summary>Draws a text with the sprites of its letters.</summary>
    /// <param name="x">The middle of the text.</param>
    /// <param name="y">The middle between the baseline and the top of the capitals.</param>
    public void Draw(SpriteBatch batch, ReadOnlySpan<char> text, float x, float y, float scale = 1, float alpha = 1)
    {
        var left = x - Measure(text) * scale / 2;
        // The text is moved to the nearest pixel as a whole. If each letter were, the letters would tremble.
        if (scale == 1) (left, y) = batch.ToPixel(left, y);
        // All outlines are drawn before all letters, since each would otherwise cover a part of the letter before it.
        // While the text fades, the outlines are seen through the letters and look dirty, so they fade faster.
        if (style.Outline > 0) Draw(batch, text, left, y, scale, alpha * alpha, isOutline: true);
        Draw(batch, text, left, y, scale, alpha, isOutline: false);
    }

    private void Draw(SpriteBatch batch, ReadOnlySpan<char> text, float x, float y, float scale, float alpha, bool isOutline)
    {
        foreach (var character in text)
        {
            var letter = Get(character);
            batch.Add(isOutline ? letter.Outline : letter.Fill, x, y, scale, alpha: alpha);
            x += letter.Width * scale;
        }
    }

    private Letter Get(char character)
    {
        if (_letters.TryGetValue(character, out var letter)) return letter;
        using var line = new TextLine(fonts, character.ToString(), style.Font, style.Size);
        var outline = style with { Colour = SKColors.Transparent };
        var fill = style with { Outline = 0 };
        return _letters[character] = new(
            atlas.Get(new LetterLook(character, outline, line.Width)), atlas.Get(new LetterLook(character, fill, line.Width)), line.Width);
    }

    /// <summary>An artwork of one letter. Its zero point is at the letter's left end, in the middle of a capital's height.</summary>
    private sealed record LetterLook(char Letter, TextStyle Style, float LetterWidth) : Artwork
    {
        public override SKRect Measure(Assets assets)
        {
            var air = Style.Outline + 2;
            return new(-air, -0.45f * Style.Size - air, LetterWidth + air, 0.6f * Style.Size + air);
        }

        public override void Paint(Painter painter) => painter.Write(Letter.ToString(), 0, 0.36f * Style.Size, Style, TextAlign.Left);
    }
}
