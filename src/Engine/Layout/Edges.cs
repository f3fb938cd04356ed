namespace Corvane.Engine.Layout;

/// <summary>The room between a rectangle's border and what lies in it.</summary>
public readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public Edges(float sides, float ends) : this(sides, ends, sides, ends) { }
}
