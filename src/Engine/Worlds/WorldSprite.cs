using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>A small artwork at its object's place, turned and scaled with it.</summary>
public sealed class WorldSprite(Artwork? artwork = null) : Behaviour, IWorldDraw
{
    private Artwork? _artwork = artwork;
    private Sprite? _sprite;

    /// <summary>For pictures that change often, keep the artworks: comparing them is quick only when they are the same.</summary>
    public Artwork? Artwork
    {
        get => _artwork;
        set
        {
            if (ReferenceEquals(_artwork, value)) return;
            (_artwork, _sprite) = (value, null);
        }
    }

    /// <summary>Multiplies the artwork's colours.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Adds its light to what is behind instead of covering it.</summary>
    public bool Shines { get; init; }

    public void Prepare(Atlas atlas)
    {
        if (_artwork is not null) _sprite ??= atlas.Get(_artwork);
    }

    public void Draw(WorldPainter painter)
    {
        if (_sprite is not null) painter.Draw(_sprite, Transform.World, Tint, Shines);
    }
}
