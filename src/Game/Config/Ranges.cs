using Corvane.Engine.Chance;

namespace Corvane.Config;

/// <summary>A range of whole numbers. It includes both bounds.</summary>
public readonly record struct IntRange(int Min, int Max)
{
    public bool Contains(int value) => value >= Min && value <= Max;

    public int Draw(Random random) => random.Next(Min, Max + 1);
}

public readonly record struct FloatRange(float Min, float Max)
{
    public float Draw(Random random) => random.Range(Min, Max);
}
