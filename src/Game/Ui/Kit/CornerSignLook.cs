using Corvane.Engine.Drawing;

namespace Corvane.Ui.Kit;

/// <summary>A <see cref="CornerSign"/> by itself, for a thing whose own look has none. Its rectangle is that of the thing.</summary>
public sealed record CornerSignLook(string Word) : Look
{
    protected override (float Sides, float Below) Overhang => (30, 20);

    // The sign is no wider than the thing: beside a neighbour it would be cut.
    public override void Paint(Painter painter) => CornerSign.Paint(painter, Word, Width + 4, 8, side: 1, most: Width);
}
