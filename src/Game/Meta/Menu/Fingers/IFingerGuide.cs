using System.Numerics;
using Corvane.Engine.Scene;
using Corvane.Ui.Guides;

namespace Corvane.Meta.Menu.Fingers;

/// <summary>Shows the player the way to something in the menu. The menu finds it by its type.</summary>
public interface IFingerGuide
{
    /// <summary>Only one of them points at a time: the lowest that has something to show.</summary>
    int Order { get; }

    /// <summary>What he should tap now; null when he needs no help. Asked a few times a second.</summary>
    FingerHint? Choose();
}

/// <param name="Target">Pointed at only while it can be touched.</param>
/// <param name="OnSeen">The finger was there for its whole time.</param>
public sealed record FingerHint(SceneObject Target, Action OnSeen)
{
    /// <summary>Before the finger comes, without a touch.</summary>
    public float Delay { get; init; } = 0.3f;

    /// <summary>A share of the target, from its upper left corner.</summary>
    public Vector2 Tip { get; init; } = new(0.6f, 0.85f);

    public EFingerSide Side { get; init; }
}
