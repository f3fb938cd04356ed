using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Guides;

/// <summary>What stays bright in the dark: something that is shown, with some air round it.</summary>
/// <param name="Least">How wide and high the hole is at least.</param>
public sealed record Hole(SceneObject Target, float Padding, float Radius, float Least = 0);

/// <summary>What the player is told, shown and let do at one moment.</summary>
public sealed record Guidance
{
    public string Text { get; init; } = "";

    public SpeechPlace Speech { get; init; }

    /// <summary>Of what the coach speaks about.</summary>
    public IReadOnlyList<string> Pictures { get; init; } = [];

    /// <summary>Before the coach speaks.</summary>
    public float SpeechDelay { get; init; }

    /// <summary>Everything but the holes is dark, and only they can be touched. Otherwise the game is seen and goes on.</summary>
    public bool IsDark { get; init; } = true;

    public float FadeSeconds { get; init; } = 0.25f;

    public IReadOnlyList<Hole> Holes { get; init; } = [];

    /// <summary>A tap anywhere leads on, and nothing else can be touched.</summary>
    public bool WaitsForTap { get; init; }

    /// <summary>What is bright can be touched, and a tap into the dark leads on, too.</summary>
    public bool MayBeLeft { get; init; }

    /// <summary>The finger taps at this share of the first hole's target, from its upper left corner.</summary>
    public Vector2? Finger { get; init; }

    public EFingerSide FingerSide { get; init; }

    /// <summary>The finger drags the first hole's target onto the second's.</summary>
    public bool ShowsDrag { get; init; }

    /// <summary>Above these, arrows bob.</summary>
    public IReadOnlyList<SceneObject> Arrows { get; init; } = [];
}
