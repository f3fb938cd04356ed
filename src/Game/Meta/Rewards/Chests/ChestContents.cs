using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards.Chests;

/// <summary>What a chest can hold, for lists that tell it.</summary>
internal static class ChestContents
{
    /// <summary>Each kind once: while the player has no tower of a rarity, its cards are paid in the next lower one.</summary>
    public static IEnumerable<(InventoryItem Item, string Amount)> Describe(this ChestData chest, ItemCards cards, LocalizationManager texts) =>
        chest.TheoreticalRewards.Zip(chest.TheoreticalRanges, (item, range) => (Item: cards.AnyOf(item), Range: range))
            .GroupBy(reward => reward.Item.Kind)
            .Select(rewards => (rewards.First().Item, Format(rewards.Sum(reward => reward.Range.MinInt), rewards.Sum(reward => reward.Range.MaxInt), texts)));

    private static string Format(int least, int most, LocalizationManager texts) =>
        least == most ? texts.Amount(most) : $"{texts.Amount(least)}–{texts.Amount(most)}";
}
