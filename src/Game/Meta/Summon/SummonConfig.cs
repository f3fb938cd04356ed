using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Summon;

[Table("summon")]
public sealed class SummonConfig
{
    /// <summary>Cards of a tower in one summon.</summary>
    [Limits(1)]
    public required IReadOnlyDictionary<ERarityType, int> CardsByRarity { get; init; }

    /// <summary>What one legendary summon costs a player without accumulators.</summary>
    [Limits(1)]
    public required int GemsForAccumulator { get; init; }

    /// <summary>Each summon of this number brings a card of the next rarity.</summary>
    [Limits(1)]
    public required int BetterEvery { get; init; }

    /// <summary>And each of this number the best of all.</summary>
    [Limits(1)]
    public required int BestEvery { get; init; }

    /// <summary>The best card of the common summon is epic, and sometimes a legend.</summary>
    [Limits(0, 100)]
    public required int LegendaryInCommonPercent { get; init; }

    /// <summary>How often the promised legend is the one of the tab.</summary>
    [Limits(0, 100)]
    public required int FeaturedPercent { get; init; }

    /// <summary>For breaks, on each legendary tab.</summary>
    public required int AdsPerDay { get; init; }

    /// <summary>The week's legends for players who know no others.</summary>
    [IdOf(EInventoryType.CharacterCard)]
    public required IReadOnlyList<int> FallbackPair { get; init; }
}
