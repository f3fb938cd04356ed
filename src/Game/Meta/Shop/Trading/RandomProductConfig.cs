using Corvane.Config;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Shop.Trading;

/// <summary>What the trader can offer, with a row for each rank. Higher ranks use the last row.</summary>
[Table("trader")]
public sealed class RandomProductConfig
{
    /// <summary>The price of one card in gold, by rarity.</summary>
    [Limits(1)]
    public required IReadOnlyDictionary<ERarityType, int> CostPerCharacterCard { get; init; }

    /// <summary>The products for each rank, beginning with rank 1.</summary>
    public required IReadOnlyList<TraderProduct[]> RankedProducts { get; init; }

    /// <summary>The gifts for each rank, beginning with rank 1.</summary>
    public required IReadOnlyList<TraderGift[]> RankedGifts { get; init; }

    public InventoryItem GetRandomGiftByRank(int rank, Random random) => random.RandomPick(RowOf(RankedGifts, rank))!.Item;

    /// <summary>Draws a product of one of the rarities. If the rank has none of them, draws from all.</summary>
    public TraderProduct GetRandomProductByRank(int rank, IReadOnlySet<ERarityType> rarities, Random random)
    {
        var row = RowOf(RankedProducts, rank);
        return random.RandomPick(row.Where(product => rarities.Contains(product.RarityType)).ToList()) ?? random.RandomPick(row)!;
    }

    private static T RowOf<T>(IReadOnlyList<T> rows, int rank) => rows[(rank >= 1 && rank <= rows.Count ? rank : rows.Count) - 1];
}

/// <summary>A pack of cards that the trader can sell.</summary>
/// <param name="Count">The number of cards, all of the same tower.</param>
public sealed record TraderProduct(float Weight, ERarityType RarityType, int Count) : IWeightedRandom;

/// <summary>A free gift that the trader can bring.</summary>
/// <param name="Item">The gift. If it is cards, they are of a common tower that is drawn.</param>
public sealed record TraderGift(float Weight, InventoryItem Item) : IWeightedRandom;
