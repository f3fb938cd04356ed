using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Tutorial.Menu;

/// <summary>One step of the first walk through the menu: something to tap, and what comes of it.</summary>
/// <param name="Find">What is to be tapped; null as long as it isn't there.</param>
/// <param name="IsDone">Also true when there is nothing left to do, so that no step can stand in the way.</param>
internal sealed record MenuStep(ETutorialStep Id, Func<SceneObject?> Find, Func<bool> IsDone)
{
    public SpeechPlace Speech { get; init; }

    /// <summary>The coach speaks right above the target, which isn't always in the same place.</summary>
    public bool SpeaksAbove { get; init; }

    /// <summary>A share of the target, from its upper left corner.</summary>
    public Vector2? Finger { get; init; }

    public EFingerSide Side { get; init; }

    public float Padding { get; init; } = 14;

    public float Radius { get; init; } = 48;

    /// <summary>Things lie over the target: the player looks at them without the dark.</summary>
    public Func<bool> IsLookingElsewhere { get; init; } = static () => false;

    /// <summary>Leads there again when the target has gone.</summary>
    public ETutorialStep Back { get; init; }

    public Action? Begin { get; init; }
}
