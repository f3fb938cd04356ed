using Corvane.Data;

namespace Corvane.Meta.Activities.Week;

/// <summary>The settings of the weekly event.</summary>
public sealed class MetaGameQuestActivityConfig : MetaGameActivityConfig
{
    /// <summary>The price of the golden ticket, which opens all days at once.</summary>
    public required InventoryItem Ticket { get; init; }

    /// <summary>The steps of the event's track, by rising loot. The player claims their rewards in this order.</summary>
    public required IReadOnlyList<WeekReward> Rewards { get; init; }
}

/// <summary>A step on the track of the weekly event.</summary>
/// <param name="Loot">The loot that the player has to collect in all for this step.</param>
public sealed record WeekReward([Limits(1)] int Loot, InventoryItem Reward);
