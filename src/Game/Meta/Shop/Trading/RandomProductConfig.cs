using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Shop.Trading;

/// <summary>What the trader may bring, in a row for each rank. He goes on with the last one.</summary>
[Table("trader")]
public sealed class RandomProductConfig
{
    /// <summary>In gold.</summary>
    [Limits(1)]
    public required IReadOnlyDictionary<ERarityType, int> CostPerCharacterCard { get; init; }

    public required IReadOnlyList<TraderProduct[]> RankedProducts { get; init; }

    public required IReadOnlyList<TraderGift[]> RankedGifts { get; init; }

    public InventoryItem GetRandomGiftByRank(int rank, Random random) => random.RandomPick(RowOf(RankedGifts, rank))!.Item;

    /// <summary>A product of one of the rarities, or any if the rank has none of them.</summary>
    public TraderProduct GetRandomProductByRank(int rank, IReadOnlySet<ERarityType> rarities, Random random)
    {
        var row = RowOf(RankedProducts, rank);
        return random.RandomPick(row.Where(product => rarities.Contains(product.RarityType)).ToList()) ?? random.RandomPick(row)!;
    }

    private static T RowOf<T>(IReadOnlyList<T> rows, int rank) => rows[(rank >= 1 && rank <= rows.Count ? rank : rows.Count) - 1];
}

/// <param name="Count">Cards of one tower.</param>
public sealed record TraderProduct(float Weight, ERarityType RarityType, int Count) : IWeightedRandom;

/// <param name="Item">Cards are of a common tower, which is drawn.</param>
public sealed record TraderGift(float Weight, InventoryItem Item) : IWeightedRandom;
