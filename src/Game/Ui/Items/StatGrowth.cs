namespace Corvane.Ui.Items;

/// <summary>How a level has changed one value of a card.</summary>
/// <param name="Picture">Of the value, in the content folder.</param>
public sealed record StatGrowth(string Picture, string Label, float Before, float After)
{
    /// <summary>What the value will be some levels later.</summary>
    public required float Goal { private get; init; }

    /// <summary>As the player reads it.</summary>
    public required Func<float, string> Format { get; init; }

    /// <summary>How far a value is on its way to the goal, from 0 to 1. Some values shrink.</summary>
    public float GetShare(float value) => value == Goal ? 1 : Math.Clamp(Math.Min(value, Goal) / Math.Max(value, Goal), 0, 1);
}
