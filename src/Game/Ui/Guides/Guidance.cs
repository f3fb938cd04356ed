using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Guides;

/// <summary>A hole in the dark that a tutorial lays over the screen. What is shown there stays bright.</summary>
/// <param name="Target">The object that is seen through the hole.</param>
/// <param name="Padding">The free space around the object, in canvas units.</param>
/// <param name="Least">The least width and height of the hole, in canvas units.</param>
public sealed record Hole(SceneObject Target, float Padding, float Radius, float Least = 0);

/// <summary>One step of a tutorial: what the coach says, what is highlighted, and what the player can touch.</summary>
public sealed record Guidance
{
    public string Text { get; init; } = "";

    public SpeechPlace Speech { get; init; }

    /// <summary>The names of pictures beside the coach's text, of the things that it is about.</summary>
    public IReadOnlyList<string> Pictures { get; init; } = [];

    /// <summary>The seconds before the coach appears.</summary>
    public float SpeechDelay { get; init; }

    /// <summary>
    /// Whether all but the <see cref="Holes"/> is dark and can't be touched. If false, the player sees the whole game and can play on.
    /// </summary>
    public bool IsDark { get; init; } = true;

    public float FadeSeconds { get; init; } = 0.25f;

    public IReadOnlyList<Hole> Holes { get; init; } = [];

    /// <summary>Whether a tap anywhere leads to the next step. Then nothing else can be touched.</summary>
    public bool WaitsForTap { get; init; }

    /// <summary>Whether a tap on the dark leads to the next step, too. The holes can be touched all the same.</summary>
    public bool MayBeLeft { get; init; }

    /// <summary>
    /// Where a finger is shown that taps at the first hole's target: a share of its size, from its upper left corner. Null for no finger.
    /// </summary>
    public Vector2? Finger { get; init; }

    public EFingerSide FingerSide { get; init; }

    /// <summary>Whether a finger is shown that drags the first hole's target onto the second's.</summary>
    public bool ShowsDrag { get; init; }

    /// <summary>The objects above which arrows are shown.</summary>
    public IReadOnlyList<SceneObject> Arrows { get; init; } = [];
}
