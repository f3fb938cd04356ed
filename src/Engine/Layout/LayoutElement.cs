using Corvane.Engine.Scene;

namespace Corvane.Engine.Layout;

/// <summary>What an object asks of the row or column it stands in.</summary>
public sealed class LayoutElement : Behaviour
{
    public float MinWidth { get; init; }

    public float MinHeight { get; init; }

    /// <summary>Its part of the length that the others leave free: twice as much as one with half the number.</summary>
    public float Flexible { get; init; }

    /// <summary>The layout passes it over.</summary>
    public bool Ignored { get; init; }
}
