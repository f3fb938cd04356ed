using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Summon;

/// <summary>The rules of the summons.</summary>
[Table("summon")]
public sealed class SummonConfig
{
    /// <summary>How many cards of a tower one summon brings, by rarity.</summary>
    [Limits(1)]
    public required IReadOnlyDictionary<ERarityType, int> CardsByRarity { get; init; }

    /// <summary>How many gems replace one accumulator.</summary>
    [Limits(1)]
    public required int GemsForAccumulator { get; init; }

    /// <summary>Each summon whose number is a multiple of this brings a card of the next higher rarity.</summary>
    [Limits(1)]
    public required int BetterEvery { get; init; }

    /// <summary>Each summon whose number is a multiple of this brings the best card.</summary>
    [Limits(1)]
    public required int BestEvery { get; init; }

    /// <summary>The chance in percent that the best card of the common summon is legendary. Otherwise it is epic.</summary>
    [Limits(0, 100)]
    public required int LegendaryInCommonPercent { get; init; }

    /// <summary>
    /// The chance in percent that the best card of a legendary summon is the tab's featured tower. Otherwise it is another legendary one.
    /// </summary>
    [Limits(0, 100)]
    public required int FeaturedPercent { get; init; }

    /// <summary>How many summons for a short break each legendary tab has, until all are restored 24 hours after the last one.</summary>
    public required int AdsPerDay { get; init; }

    /// <summary>The featured towers for players who can't receive any legendary tower yet.</summary>
    [IdOf(EInventoryType.CharacterCard)]
    public required IReadOnlyList<int> FallbackPair { get; init; }
}
