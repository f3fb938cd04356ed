using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A small artwork in an <see cref="Atlas"/>. It can be kept and used until the atlas is disposed of.</summary>
public sealed class Sprite
{
    internal Sprite(Artwork artwork) => Artwork = artwork;

    public Artwork Artwork { get; }

    /// <summary>The artwork's rectangle in the image of the atlas, in pixels.</summary>
    internal SKRectI Source { get; set; }

    /// <summary>The artwork's zero point, in pixels from the upper left corner of <see cref="Source"/>.</summary>
    internal SKPointI Origin { get; set; }
}
