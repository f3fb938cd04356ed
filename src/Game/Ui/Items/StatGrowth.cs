namespace Corvane.Ui.Items;

/// <summary>How a new level has changed one value of a card.</summary>
/// <param name="Picture">The name of the value's picture in the content folder.</param>
public sealed record StatGrowth(string Picture, string Label, float Before, float After)
{
    /// <summary>The value that the card will have some levels later. The bar is full there.</summary>
    public required float Goal { private get; init; }

    /// <summary>Turns the value into a text for the player.</summary>
    public required Func<float, string> Format { get; init; }

    /// <summary>How far the bar is filled at this value, from 0 to 1. This also works for values that shrink.</summary>
    public float GetShare(float value) => value == Goal ? 1 : Math.Clamp(Math.Min(value, Goal) / Math.Max(value, Goal), 0, 1);
}
