using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Activities.Race;

public sealed class MetaGameRaceOfChampionsConfig : MetaGameActivityConfig
{
    public required DayOfWeek StartDayOfWeek { get; init; }

    [Limits(0, 23)]
    public required int StartHour { get; init; }

    [Limits(1, 168)]
    public required int Hours { get; init; }

    /// <summary>Pass points that the finish is away.</summary>
    [Limits(1)]
    public required int Goal { get; init; }

    /// <summary>So many rivals get on at a time.</summary>
    [Limits(0, 10)]
    public required IntRange HowMany { get; init; }

    [Limits(1)]
    public required int EachMinutes { get; init; }

    /// <summary>By place, the first one at the top.</summary>
    public required IReadOnlyList<IReadOnlyList<InventoryItem>> Rewards { get; init; }

    /// <summary>Each rival follows one of them, and no two the same.</summary>
    public required IReadOnlyList<WeightCurve> MaxPointCurves { get; init; }

    /// <summary>The race that runs at a moment, or the last one before it.</summary>
    public DateTime StartBefore(DateTime moment) => moment.LastOf(StartDayOfWeek, StartHour);
}

/// <param name="Curve">Points by time, from 0 at the start of the race to 1 at its end.</param>
public sealed record WeightCurve(int Id, float Weight, Curve Curve) : IWeightedRandom;
