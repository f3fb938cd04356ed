using Corvane.Engine.Chance;

namespace Corvane.Config;

/// <summary>How long the search for a rival takes, and what is read meanwhile.</summary>
/// <param name="CoopDelays">For a partner, on any day.</param>
/// <param name="Texts">One after the other; the last one stays.</param>
[Table("search")]
public sealed record SearchConfig(
    IReadOnlyList<DayRangeWithDelays> Delays,
    IReadOnlyList<DelayWeightData> DefaultDelays,
    IReadOnlyList<DelayWeightData> CoopDelays,
    IReadOnlyList<TextTimeData> Texts)
{
    /// <param name="gameDay">0 is the day of the first start. Where ranges overlap, the later one counts.</param>
    public IReadOnlyList<DelayWeightData> GetDelaysByGameDay(int gameDay) =>
        Delays.LastOrDefault(range => range.DayRange.Contains(gameDay))?.Delays ?? DefaultDelays;
}

public sealed record DayRangeWithDelays(IntRange DayRange, IReadOnlyList<DelayWeightData> Delays);

/// <param name="Delay">In seconds.</param>
public sealed record DelayWeightData(float Weight, FloatRange Delay) : IWeightedRandom;

/// <summary>A text by its key, and for how many seconds it stays.</summary>
public sealed record TextTimeData(float Time, string Text);
