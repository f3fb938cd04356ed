namespace Corvane.Engine.Particles;

/// <summary>
/// A particle effect that was started by a <see cref="ParticleField"/>. After the effect's end it can still be used, which does nothing.
/// </summary>
public readonly record struct Burst
{
    internal int Index { get; init; }

    internal uint Life { get; init; }
}
