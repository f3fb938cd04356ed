using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Animation;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Activities.Race;

/// <summary>The settings of the race of champions.</summary>
public sealed class MetaGameRaceOfChampionsConfig : MetaGameActivityConfig
{
    public required DayOfWeek StartDayOfWeek { get; init; }

    /// <summary>The hour of the day at which a race starts, in local time.</summary>
    [Limits(0, 23)]
    public required int StartHour { get; init; }

    /// <summary>How long a race lasts.</summary>
    [Limits(1, 168)]
    public required int Hours { get; init; }

    /// <summary>The number of pass points from the start to the goal.</summary>
    [Limits(1)]
    public required int Goal { get; init; }

    /// <summary>How many of the rivals advance at a time.</summary>
    [Limits(0, 10)]
    public required IntRange HowMany { get; init; }

    /// <summary>After how many minutes some of the rivals advance again.</summary>
    [Limits(1)]
    public required int EachMinutes { get; init; }

    /// <summary>The rewards of each place, from the first one on.</summary>
    public required IReadOnlyList<IReadOnlyList<InventoryItem>> Rewards { get; init; }

    /// <summary>The curves by which the rivals advance. Each rival follows another one.</summary>
    public required IReadOnlyList<WeightCurve> MaxPointCurves { get; init; }

    /// <summary>When the race that runs at a moment has started. If none runs, when the last one before has.</summary>
    public DateTime StartBefore(DateTime moment) => moment.LastOf(StartDayOfWeek, StartHour);
}

/// <summary>A curve by which a rival advances in a race.</summary>
/// <param name="Curve">The points by time, from 0 at the start of the race to 1 at its end.</param>
public sealed record WeightCurve(int Id, float Weight, Curve Curve) : IWeightedRandom;
