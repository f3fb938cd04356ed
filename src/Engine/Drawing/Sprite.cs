using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A small artwork's place in an <see cref="Atlas"/>. Keep it: it stays right when the atlas is drawn anew.</summary>
public sealed class Sprite
{
    internal Sprite(Artwork artwork) => Artwork = artwork;

    public Artwork Artwork { get; }

    internal SKRectI Source { get; set; }

    /// <summary>The artwork's zero point, in pixels from the source's corner.</summary>
    internal SKPointI Origin { get; set; }
}
