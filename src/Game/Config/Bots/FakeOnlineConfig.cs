using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Config.Bots;

/// <summary>How often bots act like real players in battle, who lose their connection, go away or give up. All times are in seconds.</summary>
[Table("simulated-online")]
public sealed record FakeOnlineConfig
{
    /// <summary>The first game day on which bots act like this. 0 is the day of the player's first start.</summary>
    public required int EnableFromDay { get; init; }

    // A sign can say that a side has a weak connection. It has no other effect.
    /// <summary>The chance that a sign says that the player has a weak connection.</summary>
    [Limits(0, 1)]
    public required float ChanceBadInternetUser { get; init; }
    /// <summary>The chance that a sign says that the other side has a weak connection.</summary>
    [Limits(0, 1)]
    public required float ChanceBadInternetOpponent { get; init; }
    /// <summary>How long it takes until the sign for a weak connection appears.</summary>
    public required FloatRange BadInternetDelayFireTimeRange { get; init; }
    /// <summary>How long the sign for a weak connection is shown.</summary>
    public required FloatRange BadInternetShowTimeRange { get; init; }
    /// <summary>The chance that the sign may come again after it was shown.</summary>
    [Limits(0, 1)]
    public required float RepeatChance { get; init; }

    /// <summary>
    /// How many battles without a disturbance follow a disturbed one. In a disturbed battle, the bot loses its connection, leaves, or stops
    /// playing for a while.
    /// </summary>
    public required int StartTriggerCountBattle { get; init; }

    /// <summary>The chance that a battle is disturbed, once <see cref="StartTriggerCountBattle"/> battles weren't.</summary>
    [Limits(0, 1)]
    public required float ChanceTrigger { get; init; }

    /// <summary>
    /// The chance that a battle is disturbed after <see cref="LoseCountBattle"/> or more defeats in a row. It replaces
    /// <see cref="ChanceTrigger"/>.
    /// </summary>
    [Limits(0, 1)]
    public required float LoseChanceTrigger { get; init; }
    /// <summary>The number of defeats in a row from which <see cref="LoseChanceTrigger"/> counts.</summary>
    public required int LoseCountBattle { get; init; }

    /// <summary>
    /// After so many battles without a disturbance, <see cref="AbsoluteChanceTrigger"/> takes the place of the other chances. The count
    /// stops at <see cref="StartTriggerCountBattle"/>, so that a higher number is never reached.
    /// </summary>
    public required int AbsoluteTriggerCountBattle { get; init; }
    /// <summary>The chance that a battle is disturbed after <see cref="AbsoluteTriggerCountBattle"/> battles without a disturbance.</summary>
    [Limits(0, 1)]
    public required float AbsoluteChanceTrigger { get; init; }

    /// <summary>The chance that a bot decides to give up when it is losing, by how many hearts fewer than the player it has.</summary>
    [Limits(0, 1)]
    public required IReadOnlyList<float> TiltDifferentHealthChance { get; init; }

    /// <summary>The chance that a bot that has decided to give up stays after all, until the end of the battle.</summary>
    [Limits(0, 1)]
    public required float TiltStubbornChance { get; init; }
    /// <summary>The time between two looks of the bot at whether it is losing, while there is no boss.</summary>
    [Limits(0.01)]
    public required float TiltEachCheckingWithoutBossTime { get; init; }
    /// <summary>The time between two looks of the bot at whether it is losing, while there is a boss.</summary>
    [Limits(0.01)]
    public required float TiltEachCheckingWithBossTime { get; init; }

    // What makes a bot think that it is losing: many enemies close to its house, or a boss.
    /// <summary>How much of the road an enemy must have walked, from 0 to 1, before the bot may give up.</summary>
    [Limits(0, 1)]
    public required float TiltMobsMorePathNormalize { get; init; }
    /// <summary>How much of the road a boss must have walked, from 0 to 1, before the bot may give up.</summary>
    [Limits(0, 1)]
    public required float TiltBossMorePathNormalize { get; init; }
    /// <summary>How many more enemies than the other side the bot must have before it may give up. Bosses don't count.</summary>
    public required int TiltDifferentUnitCount { get; init; }

    /// <summary>
    /// A bot only gives up because of a boss if the boss's share of health is at least so much greater than the share of the road that it
    /// has walked.
    /// </summary>
    public required float TiltLastHpOverPathDistanceDelta { get; init; }

    /// <summary>The time from the decision to give up until the bot gives up.</summary>
    public required float TiltAfterApproveDecideDelay { get; init; }
    /// <summary>The time from when the bot gives up or leaves until the battle is over.</summary>
    public required float TiltGiveUpShowTime { get; init; }

    /// <summary>How long it takes until the bot loses its connection.</summary>
    public required FloatRange DelayDisconnectFireTimeRange { get; init; }
    /// <summary>How long the bot has no connection.</summary>
    public required FloatRange DisconnectShowTimeRange { get; init; }
    /// <summary>How likely it is that the bot loses its connection once more, compared with the other two weights.</summary>
    public required int DisconnectRepeatWeight { get; init; }
    /// <summary>How likely it is that the bot keeps its connection for the rest of the battle, compared with the other two weights.</summary>
    public required int DisconnectStopWeight { get; init; }
    /// <summary>How likely it is that the bot leaves the battle after it has lost its connection, compared with the other two weights.</summary>
    public required int DisconnectLeaveWeight { get; init; }

    /// <summary>When a bot leaves that does so early in the battle, and how likely that is.</summary>
    public required WeightedTime LeaveFromStart { get; init; }
    /// <summary>When a bot leaves that does so later in the battle, and how likely that is.</summary>
    public required WeightedTime LeaveLater { get; init; }
    /// <summary>The time from the bot's decision to leave until it leaves.</summary>
    public required float LeaveAfterApproveDecideDelay { get; init; }

    /// <summary>When a bot stops playing that does so early in the battle, and how likely that is.</summary>
    public required WeightedTime AfkFromStart { get; init; }
    /// <summary>When a bot stops playing that does so later in the battle, and how likely that is.</summary>
    public required WeightedTime AfkLater { get; init; }
    /// <summary>For how long a bot that has stopped playing does nothing.</summary>
    public required FloatRange AfkSpanLength { get; init; }
    /// <summary>How likely it is that the bot stops playing once more, compared with <see cref="AfkEndWeight"/>.</summary>
    public required float AfkRepeatWeight { get; init; }
    /// <summary>How likely it is that the bot plays on until the end of the battle, compared with <see cref="AfkRepeatWeight"/>.</summary>
    public required float AfkEndWeight { get; init; }
}

/// <summary>A range of seconds, and how likely it is to be drawn.</summary>
public sealed record WeightedTime(float Weight, FloatRange Seconds) : IWeightedRandom;
