using SkiaSharp;

namespace Corvane.Engine.Text;

/// <param name="Share">Of the size that it was meant to have.</param>
/// <param name="Lines">Where they stand on the canvas: the capitals, without what reaches below them.</param>
public sealed record DrawnText(string Text, float Share, IReadOnlyList<SKRect> Lines);
