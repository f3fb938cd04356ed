using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Tutorial.Menu;

/// <summary>A step of the tutorial in the menu, in which the player has to tap something.</summary>
/// <param name="Find">Returns the object to tap. Null while it isn't visible.</param>
/// <param name="IsDone">
/// Returns whether the goal of the step is reached. Also true if there is nothing left to do, so that the player can't get stuck.
/// </param>
internal sealed record MenuStep(ETutorialStep Id, Func<SceneObject?> Find, Func<bool> IsDone)
{
    public SpeechPlace Speech { get; init; }

    /// <summary>
    /// Whether the coach speaks right above the target, for targets that aren't always in the same place. If false, he speaks at
    /// <see cref="Speech"/>.
    /// </summary>
    public bool SpeaksAbove { get; init; }

    /// <summary>Where the finger points, as a share of the target's size from its upper left corner. Null for no finger.</summary>
    public Vector2? Finger { get; init; }

    public EFingerSide Side { get; init; }

    public float Padding { get; init; } = 14;

    public float Radius { get; init; } = 48;

    /// <summary>Returns whether something else covers the target, such as a received reward. The screen isn't darkened then.</summary>
    public Func<bool> IsLookingElsewhere { get; init; } = static () => false;

    /// <summary>The step to go back to if the target has disappeared for good.</summary>
    public ETutorialStep Back { get; init; }

    /// <summary>Called when the step begins.</summary>
    public Action? Begin { get; init; }
}
