using SkiaSharp;

namespace Corvane.Engine.Text;

/// <summary>A text that was drawn: see <see cref="Fonts.TextDrawn"/>.</summary>
/// <param name="Share">The text's size, as a share of the intended one: a text that doesn't fit is made smaller.</param>
/// <param name="Lines">The rectangle of each line on the canvas, from the baseline to the top of the capitals.</param>
public sealed record DrawnText(string Text, float Share, IReadOnlyList<SKRect> Lines);
