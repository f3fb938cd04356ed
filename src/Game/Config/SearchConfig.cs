using Corvane.Engine.Chance;

namespace Corvane.Config;

/// <summary>How long the search for a rival or partner takes, and the texts that the player reads meanwhile.</summary>
/// <param name="Delays">The possible delays of the search for a rival, by the player's game day.</param>
/// <param name="DefaultDelays">The possible delays on days for which <paramref name="Delays"/> has none.</param>
/// <param name="CoopDelays">The possible delays of the search for a partner, on any day.</param>
/// <param name="Texts">The texts in the order in which they follow each other. The last one stays.</param>
[Table("search")]
public sealed record SearchConfig(
    IReadOnlyList<DayRangeWithDelays> Delays,
    IReadOnlyList<DelayWeightData> DefaultDelays,
    IReadOnlyList<DelayWeightData> CoopDelays,
    IReadOnlyList<TextTimeData> Texts)
{
    /// <summary>Returns the delays from which that of the search for a rival is drawn.</summary>
    /// <param name="gameDay">The number of days since the player's first start, from 0. If several ranges contain it, the last one counts.</param>
    public IReadOnlyList<DelayWeightData> GetDelaysByGameDay(int gameDay) =>
        Delays.LastOrDefault(range => range.DayRange.Contains(gameDay))?.Delays ?? DefaultDelays;
}

/// <summary>The delays that are possible on some game days.</summary>
public sealed record DayRangeWithDelays(IntRange DayRange, IReadOnlyList<DelayWeightData> Delays);

/// <summary>A possible delay of the search.</summary>
/// <param name="Delay">The range of seconds from which the delay is drawn.</param>
public sealed record DelayWeightData(float Weight, FloatRange Delay) : IWeightedRandom;

/// <summary>A text of the search screen, by its key, and the number of seconds for which it is shown.</summary>
public sealed record TextTimeData(float Time, string Text);
