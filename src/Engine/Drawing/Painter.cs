using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>What a widget draws with. The canvas is in the widget's own units, y down from its top left corner.</summary>
public sealed class Painter(Assets assets)
{
    public Assets Assets { get; } = assets;

    public Surface Surface { get; private set; } = null!;

    public SKCanvas Canvas => Surface.Canvas;

    /// <summary>Pixels for one unit of the 1080 × 1920 canvas: images are baked at this scale.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>How opaque everything drawn now should be, from the alphas of all parents.</summary>
    public float Alpha { get; set; } = 1;

    public void Begin(Surface surface, float scale) => (Surface, Scale, Alpha) = (surface, scale, 1);
}
