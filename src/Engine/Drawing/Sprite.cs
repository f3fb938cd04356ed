using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A small artwork's place in an <see cref="Atlas"/>. Keep it: it stays right when the atlas is drawn anew.</summary>
public sealed class Sprite
{
    internal Sprite(Artwork artwork) => Artwork = artwork;

    public Artwork Artwork { get; }

    /// <summary>None until it is painted. What is long and full of air has several, side by side.</summary>
    internal SpritePart[] Parts { get; set; } = [];
}

/// <param name="Source">Its place in the atlas.</param>
/// <param name="Origin">The artwork's zero point, in pixels from the source's corner.</param>
internal readonly record struct SpritePart(SKRectI Source, SKPointI Origin);
