using Corvane.Data;
using Corvane.Ui.Items;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Rewards.Chests;

/// <summary>Lists what a chest can contain, with the least and the most of each.</summary>
internal static class ChestContents
{
    /// <summary>Returns each item that the chest can contain once, with its range of amounts.</summary>
    public static IEnumerable<(InventoryItem Item, string Amount)> Describe(this ChestData chest, ItemCards cards, LocalizationManager texts) =>
        chest.TheoreticalRewards.Zip(chest.TheoreticalRanges, (item, range) => (Item: cards.AnyOf(item), Range: range))
            .GroupBy(reward => reward.Item.Kind)
            .Select(rewards => (rewards.First().Item, Format(rewards.Sum(reward => reward.Range.MinInt), rewards.Sum(reward => reward.Range.MaxInt), texts)));

    private static string Format(int least, int most, LocalizationManager texts) =>
        least == most ? texts.Amount(most) : $"{texts.Amount(least)}–{texts.Amount(most)}";
}
