using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Engine.Worlds;

/// <summary>A sprite at its object's place, turned and scaled with it.</summary>
public sealed class WorldSprite(Sprite? sprite = null) : Behaviour, IWorldDraw
{
    public Sprite? Sprite { get; set; } = sprite;

    /// <summary>Multiplies the sprite's colours.</summary>
    public SKColor Tint { get; set; } = SKColors.White;

    /// <summary>Adds its light to what is behind instead of covering it.</summary>
    public bool Shines { get; init; }

    public void Draw(WorldPainter painter)
    {
        if (Sprite is not null) painter.Draw(Sprite, Transform.World, Tint, Shines);
    }
}
