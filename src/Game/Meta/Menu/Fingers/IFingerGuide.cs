using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Menu.Fingers;

/// <summary>
/// Chooses what a finger in the menu points at, to show the player the way to something. The menu finds each class that implements this.
/// </summary>
public interface IFingerGuide
{
    /// <summary>Only one guide points at a time: the one with the lowest number that has something to show.</summary>
    int Order { get; }

    /// <summary>What the player should tap now. Null if he needs no help. Called a few times a second.</summary>
    FingerHint? Choose();
}

/// <summary>A hint for the finger in the menu.</summary>
/// <param name="Target">What the finger points at. As long as something covers it, there is no finger.</param>
/// <param name="OnSeen">Called when the finger has pointed there for its whole time.</param>
public sealed record FingerHint(SceneObject Target, Action OnSeen)
{
    /// <summary>The seconds without any tap before the finger appears.</summary>
    public float Delay { get; init; } = 0.3f;

    /// <summary>Where the finger points, as a share of the target's size from its upper left corner.</summary>
    public Vector2 Tip { get; init; } = new(0.6f, 0.85f);

    public EFingerSide Side { get; init; }
}
