using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>What a battle brings in a tournament.</summary>
public enum ETournamentScore
{
    /// <summary>Each heart that is left, also after a defeat.</summary>
    Hearts,

    /// <summary>One point for a win.</summary>
    Wins,

    /// <summary>After a win, each wave.</summary>
    Waves,
}

public sealed class MetaGameTournamentActivityConfig : MetaGameActivityConfig
{
    public required ETournamentScore Score { get; init; }

    /// <summary>How long each player's tournament lasts, from the moment he joins.</summary>
    [Limits(1)]
    public required int Minutes { get; init; }

    public required RivalsConfig Rivals { get; init; }

    /// <summary>By place, the first one at the top.</summary>
    public required IReadOnlyList<IReadOnlyList<InventoryItem>> Rewards { get; init; }

    /// <summary>From this rank on, the places bring more.</summary>
    [Limits(1)]
    public int AdvancedRank { get; init; } = int.MaxValue;

    public IReadOnlyList<IReadOnlyList<InventoryItem>> AdvancedRewards { get; init; } = [];

    public TimeSpan Length => TimeSpan.FromMinutes(Minutes);

    public IReadOnlyList<InventoryItem> GetRewards(int place, int rank) => (rank >= AdvancedRank ? AdvancedRewards : Rewards)[place];
}

/// <summary>How made-up rivals get on. They gain after each battle of the player, and while he does something else.</summary>
public sealed class RivalsConfig
{
    /// <summary>So many of them gain at a time.</summary>
    [Limits(0, 10)]
    public required IntRange HowMany { get; init; }

    /// <summary>Time in which they gain once, unless the player fights.</summary>
    [Limits(1)]
    public required int EachMinutes { get; init; }

    /// <summary>From a rank on, what one of them gains, each as likely as the others.</summary>
    public required IReadOnlyDictionary<int, int[]> GainsFromRank { get; init; }

    public int[] GainsAt(int rank) => GainsFromRank.Where(gains => gains.Key <= rank).MaxBy(static gains => gains.Key).Value;
}
