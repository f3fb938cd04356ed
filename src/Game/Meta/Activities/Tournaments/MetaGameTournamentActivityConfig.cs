using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>What brings points in a tournament.</summary>
public enum ETournamentScore
{
    /// <summary>One point for each heart that the player has left after a battle. After a defeat, he has none.</summary>
    Hearts,

    /// <summary>One point for a win.</summary>
    Wins,

    /// <summary>After a win, one point for each wave of the battle.</summary>
    Waves,
}

/// <summary>The settings of one kind of tournament.</summary>
public sealed class MetaGameTournamentActivityConfig : MetaGameActivityConfig
{
    public required ETournamentScore Score { get; init; }

    /// <summary>How long each player's tournament lasts, from the moment he joins.</summary>
    [Limits(1)]
    public required int Minutes { get; init; }

    public required RivalsConfig Rivals { get; init; }

    /// <summary>The rewards of each place, from the first one on.</summary>
    public required IReadOnlyList<IReadOnlyList<InventoryItem>> Rewards { get; init; }

    /// <summary>The rank from which on <see cref="AdvancedRewards"/> are paid in place of <see cref="Rewards"/>.</summary>
    [Limits(1)]
    public int AdvancedRank { get; init; } = int.MaxValue;

    /// <summary>The rewards of each place for players whose rank is at least <see cref="AdvancedRank"/>.</summary>
    public IReadOnlyList<IReadOnlyList<InventoryItem>> AdvancedRewards { get; init; } = [];

    public TimeSpan Length => TimeSpan.FromMinutes(Minutes);

    /// <summary>The rewards of a place, counted from 0, for a player of the given rank.</summary>
    public IReadOnlyList<InventoryItem> GetRewards(int place, int rank) => (rank >= AdvancedRank ? AdvancedRewards : Rewards)[place];
}

/// <summary>How the made-up rivals of a tournament gain points: after each battle of the player, and while he does something else.</summary>
public sealed class RivalsConfig
{
    /// <summary>How many of the rivals gain points at a time.</summary>
    [Limits(0, 10)]
    public required IntRange HowMany { get; init; }

    /// <summary>After how many minutes rivals gain points if the player doesn't fight.</summary>
    [Limits(1)]
    public required int EachMinutes { get; init; }

    /// <summary>
    /// The points that a rival can gain at a time, each as likely as the others. The keys are the player's ranks from which on they count.
    /// </summary>
    public required IReadOnlyDictionary<int, int[]> GainsFromRank { get; init; }

    /// <summary>The points that a rival can gain at a time if the player has this rank.</summary>
    public int[] GainsAt(int rank) => GainsFromRank.Where(gains => gains.Key <= rank).MaxBy(static gains => gains.Key).Value;
}
