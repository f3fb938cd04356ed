using SkiaSharp;

namespace Corvane.Engine.Particles;

/// <summary>What an effect looks like from its first moment to its last. A particle's place follows from its number and age alone.</summary>
public sealed class ParticleEffect(float seconds, params ParticleLayer[] layers)
{
    public float Seconds { get; } = seconds;

    public ParticleLayer[] Layers { get; } = layers;

    /// <summary>While it plays, no other of its kind begins so near, in units of the canvas.</summary>
    public float Room { get; init; }
}

/// <summary>Some particles of the same kind. Sizes and ways are in units of the canvas.</summary>
/// <param name="Picture">Of the content folder.</param>
/// <param name="From">Their size at birth.</param>
/// <param name="To">Their size at the end.</param>
public sealed record ParticleLayer(string Picture, int Count, float From, float To)
{
    public float Travel { get; init; }

    /// <summary>The angle into which they spread, in degrees.</summary>
    public float Arc { get; init; }

    /// <summary>The middle of the arc in degrees, with the clock from the top.</summary>
    public float Direction { get; init; }

    /// <summary>How far they sink in their life; less than 0 rises.</summary>
    public float Fall { get; init; }

    /// <summary>Whether they add light.</summary>
    public bool Shines { get; init; }

    /// <summary>Whether their upper end shows where they fly.</summary>
    public bool PointsAhead { get; init; }

    /// <summary>White pictures take these colours in turn; none leaves a picture as it is.</summary>
    public SKColor[] Colours { get; init; } = [];
}
