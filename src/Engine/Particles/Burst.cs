namespace Corvane.Engine.Particles;

/// <summary>An effect that was started. It is safe to use after its end, when it does nothing.</summary>
public readonly record struct Burst
{
    internal int Index { get; init; }

    internal uint Life { get; init; }
}
