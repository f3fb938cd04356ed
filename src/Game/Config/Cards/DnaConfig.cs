using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>The bonuses that a side can carry into battle, and the gifts for researching them.</summary>
[Table("dna")]
public sealed class DnaConfig : LookupConfig
{
    public required IReadOnlyList<DnaItemViewData> ItemViews { get; init; }

    public required IReadOnlyList<DnaItemData> Items { get; init; }

    public required IReadOnlyList<DnaRewardData> Rewards { get; init; }

    public IEnumerable<int> DnaList => ItemViews.Select(item => item.Id);

    public DnaItemData? GetDnaById(int id, int level) =>
        Found(Items.FirstOrDefault(item => item.Id == id && item.Level == level), $"id-'{id}' level-'{level}'");

    public DnaItemViewData? GetDnaDataViewById(int id) => Found(ItemViews.FirstOrDefault(item => item.Id == id), $"id-'{id}'");

    private T? Found<T>(T? item, string wanted) where T : class
    {
        if (item is null) Logger.PrintError($"DnaConfig -> Cant find dnaItem with {wanted}");
        return item;
    }
}

/// <param name="Attribute">The battle knows the bonus by this text.</param>
public sealed record DnaItemData(int Id, int Level, string Attribute, float Value);

public sealed record DnaItemViewData(
    int Id, string Module, string Icon, string TitleLocKey, string DescriptionLocKey, EAttributeUnit Unit, int Decimals = 0);

/// <param name="SpendingCount">Experiments after which it can be taken.</param>
public sealed record DnaRewardData(int SpendingCount, InventoryItem RewardItem);
