using SkiaSharp;

namespace Corvane.Engine.Drawing;

/// <summary>A canvas of pixels and what an image needs to know to be drawn on it fast.</summary>
/// <param name="Gpu">The graphics context that images are baked in; null on a plain surface in memory.</param>
public sealed record Surface(SKCanvas Canvas, int Width, int Height, SKColorType ColorType, GRContext? Gpu);
