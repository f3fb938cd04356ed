using Corvane.Data;

namespace Corvane.Meta.Activities.Week;

public sealed class MetaGameQuestActivityConfig : MetaGameActivityConfig
{
    /// <summary>What opens all days at once.</summary>
    public required InventoryItem Ticket { get; init; }

    /// <summary>Ascending. They are taken one after the other.</summary>
    public required IReadOnlyList<WeekReward> Rewards { get; init; }
}

/// <param name="Loot">All that has to be collected for it.</param>
public sealed record WeekReward([Limits(1)] int Loot, InventoryItem Reward);
