namespace Corvane.Engine.Layout;

/// <summary>The margins between the edges of a rectangle and its content.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    /// <param name="sides">The margins on the left and on the right.</param>
    /// <param name="ends">The margins at the top and at the bottom.</param>
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }
}
