using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>The DNA bonuses that players develop in the laboratory and take into battle, and the rewards for doing so.</summary>
[Table("dna")]
public sealed class DnaConfig : LookupConfig
{
    public const int MaxLevel = 5;

    public required IReadOnlyList<DnaItemViewData> ItemViews { get; init; }

    /// <summary>The effect of each bonus at each of its levels.</summary>
    public required IReadOnlyList<DnaItemData> Items { get; init; }

    public required IReadOnlyList<DnaRewardData> Rewards { get; init; }

    /// <summary>The ids of all bonuses.</summary>
    public IEnumerable<int> DnaList => ItemViews.Select(item => item.Id);

    /// <summary>Returns the effect of a bonus at a level. If there is none, logs an error and returns null.</summary>
    public DnaItemData? GetDnaById(int id, int level) =>
        Found(Items.FirstOrDefault(item => item.Id == id && item.Level == level), $"id-'{id}' level-'{level}'");

    /// <summary>Returns how the player sees a bonus. If there is none with this id, logs an error and returns null.</summary>
    public DnaItemViewData? GetDnaDataViewById(int id) => Found(ItemViews.FirstOrDefault(item => item.Id == id), $"id-'{id}'");

    private T? Found<T>(T? item, string wanted) where T : class
    {
        if (item is null) Logger.PrintError($"DnaConfig -> Cant find dnaItem with {wanted}");
        return item;
    }
}

/// <summary>What a DNA bonus changes in battle.</summary>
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

/// <summary>The effect of a DNA bonus at one level.</summary>
public sealed record DnaItemData(int Id, int Level, EDnaAttribute Attribute, float Value);

/// <summary>How the player sees a DNA bonus.</summary>
public sealed record DnaItemViewData(
    int Id, string Module, string Icon, string TitleLocKey, string DescriptionLocKey, EAttributeUnit Unit, [Limits(0, 4)] int Decimals = 0);

/// <summary>A reward for work in the laboratory.</summary>
/// <param name="SpendingCount">How many experiments the player must have made to claim the reward.</param>
public sealed record DnaRewardData(int SpendingCount, InventoryItem RewardItem);
