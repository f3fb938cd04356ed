namespace Corvane.Engine.Input;

/// <summary>What an area does with taps that go on from something else: see <see cref="TapRow"/>.</summary>
public enum EStrayTaps
{
    Taken,

    /// <summary>The first ones are refused. Whoever still taps on means it.</summary>
    Doubted,

    Refused,
}
