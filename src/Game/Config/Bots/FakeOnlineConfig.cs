using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Config.Bots;

/// <summary>How often rivals and partners behave like people with a life and a bad connection. Times are seconds of battle.</summary>
[Table("simulated-online")]
public sealed record FakeOnlineConfig
{
    /// <summary>0 is the day of the first start.</summary>
    public required int EnableFromDay { get; init; }

    // A sign tells of a weak connection.
    [Limits(0, 1)]
    public required float ChanceBadInternetUser { get; init; }
    [Limits(0, 1)]
    public required float ChanceBadInternetOpponent { get; init; }
    public required FloatRange BadInternetDelayFireTimeRange { get; init; }
    public required FloatRange BadInternetShowTimeRange { get; init; }
    [Limits(0, 1)]
    public required float RepeatChance { get; init; }

    /// <summary>So many battles after a disturbed one are quiet.</summary>
    public required int StartTriggerCountBattle { get; init; }

    /// <summary>That one of the later battles is disturbed.</summary>
    [Limits(0, 1)]
    public required float ChanceTrigger { get; init; }

    /// <summary>The same after <see cref="LoseCountBattle"/> defeats in a row.</summary>
    [Limits(0, 1)]
    public required float LoseChanceTrigger { get; init; }
    public required int LoseCountBattle { get; init; }

    /// <summary>The same after so many quiet battles. Beyond <see cref="StartTriggerCountBattle"/> it never counts.</summary>
    public required int AbsoluteTriggerCountBattle { get; init; }
    [Limits(0, 1)]
    public required float AbsoluteChanceTrigger { get; init; }

    /// <summary>That somebody gives up when all looks lost, by the hearts that he is behind.</summary>
    [Limits(0, 1)]
    public required IReadOnlyList<float> TiltDifferentHealthChance { get; init; }

    /// <summary>That he never does, although he would have.</summary>
    [Limits(0, 1)]
    public required float TiltStubbornChance { get; init; }
    [Limits(0.01)]
    public required float TiltEachCheckingWithoutBossTime { get; init; }
    [Limits(0.01)]
    public required float TiltEachCheckingWithBossTime { get; init; }

    // How far enemies must have come, as a share of the road, and how many more than on the other side.
    [Limits(0, 1)]
    public required float TiltMobsMorePathNormalize { get; init; }
    [Limits(0, 1)]
    public required float TiltBossMorePathNormalize { get; init; }
    public required int TiltDifferentUnitCount { get; init; }

    /// <summary>By how much a boss's share of health must be above his share of the road.</summary>
    public required float TiltLastHpOverPathDistanceDelta { get; init; }

    /// <summary>From the decision until he goes, and from there until the battle is over.</summary>
    public required float TiltAfterApproveDecideDelay { get; init; }
    public required float TiltGiveUpShowTime { get; init; }

    public required FloatRange DelayDisconnectFireTimeRange { get; init; }
    public required FloatRange DisconnectShowTimeRange { get; init; }
    public required int DisconnectRepeatWeight { get; init; }
    public required int DisconnectStopWeight { get; init; }
    public required int DisconnectLeaveWeight { get; init; }

    public required WeightedTime LeaveFromStart { get; init; }
    public required WeightedTime LeaveLater { get; init; }
    public required float LeaveAfterApproveDecideDelay { get; init; }

    public required WeightedTime AfkFromStart { get; init; }
    public required WeightedTime AfkLater { get; init; }
    public required FloatRange AfkSpanLength { get; init; }
    public required float AfkRepeatWeight { get; init; }
    public required float AfkEndWeight { get; init; }
}

public sealed record WeightedTime(float Weight, FloatRange Seconds) : IWeightedRandom;
