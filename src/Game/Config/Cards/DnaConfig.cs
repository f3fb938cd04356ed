using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>The bonuses that a side can carry into battle, and the gifts for researching them.</summary>
[Table("dna")]
public sealed class DnaConfig : LookupConfig
{
    public const int MaxLevel = 5;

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

/// <summary>What a bonus changes in battle.</summary>
public enum EDnaAttribute
{
    AddDamage,
    AddAttackSpeed,
    AddCritDamage,
    MoreMutagenForZombie,
    MoreMutagenFromTower,
    MoreSlow,
    LessArmor,
    MoreStun,
    RemoveNegativeEffectChance,
    LessHeroCD,
    LessBossHealth,
    MoreDamageAfterKill,
}

public sealed record DnaItemData(int Id, int Level, EDnaAttribute Attribute, float Value);

public sealed record DnaItemViewData(
    int Id, string Module, string Icon, string TitleLocKey, string DescriptionLocKey, EAttributeUnit Unit, [Limits(0, 4)] int Decimals = 0);

/// <param name="SpendingCount">Experiments after which it can be taken.</param>
public sealed record DnaRewardData(int SpendingCount, InventoryItem RewardItem);
