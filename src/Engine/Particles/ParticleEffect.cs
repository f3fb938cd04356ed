using SkiaSharp;

namespace Corvane.Engine.Particles;

/// <summary>
/// The description of a particle effect: how long it takes and of which particles it consists. It can be played any number of times.
/// </summary>
public sealed class ParticleEffect(float seconds, params ParticleLayer[] layers)
{
    public float Seconds { get; } = seconds;

    public ParticleLayer[] Layers { get; } = layers;

    /// <summary>If another burst of the same effect is nearer than this, no new one is started. In canvas units; 0 if there is no limit.</summary>
    public float LeastDistance { get; init; }
}

/// <summary>A number of similar particles of an effect. Sizes and distances are in canvas units.</summary>
/// <param name="Picture">The name of a picture in the content folder.</param>
/// <param name="Count">How many particles there are. A single one doesn't fly away, but stays in the middle.</param>
/// <param name="From">The size of a particle at its start.</param>
/// <param name="To">The size of a particle at its end.</param>
public sealed record ParticleLayer(string Picture, int Count, float From, float To)
{
    /// <summary>How far the particles fly.</summary>
    public float Travel { get; init; }

    /// <summary>The angle over which the particles spread, in degrees. 360 is a full circle.</summary>
    public float Arc { get; init; }

    /// <summary>The direction in which the particles fly, in degrees clockwise from the top. It is the middle of the <see cref="Arc"/>.</summary>
    public float Direction { get; init; }

    /// <summary>How far the particles sink during their life. They rise if it is less than 0.</summary>
    public float Fall { get; init; }

    /// <summary>Whether the particles add light to what is behind them, instead of covering it.</summary>
    public bool Shines { get; init; }

    /// <summary>Whether each particle is turned so that its upper end points to where it flies.</summary>
    public bool PointsAhead { get; init; }

    /// <summary>Colours for white pictures, which the particles take in turn. If there are none, the picture keeps its own.</summary>
    public SKColor[] Colours { get; init; } = [];
}
