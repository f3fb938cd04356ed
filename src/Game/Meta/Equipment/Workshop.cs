using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Equipment;

/// <summary>
/// What can be done with gear: it is raised for pieces and gold, merged at the end of a rarity, taken apart, and built.
/// Each of them pays and gives in one step.
/// </summary>
public sealed class Workshop(
    EquipmentsStateData record,
    EquipmentsConfig config,
    EquipmentController equipment,
    InventoryItemsService items,
    PurchaseService purchases,
    LocalStorage storage,
    AnalyticsHelper analytics,
    GameEventsController events,
    Random random)
{
    /// <summary>Items that can be built at once.</summary>
    public const int MostAtOnce = 99;

    private const int LastMergeLevel = 30;

    /// <summary>Whether only a merge lifts an item of this level.</summary>
    public static bool IsMergeLevel(int level) => level <= LastMergeLevel && GameConstants.EquipmentsMaxLevels.Contains(level);

    /// <summary>Whether the second item can be given to lift the first one.</summary>
    public static bool CanMerge(EquipmentState first, EquipmentState second) => IsMergeLevel(first.Level)
        && first.Id != second.Id
        && first.EquipmentType == second.EquipmentType
        && EquipmentHelper.GetRarityType(first.Level) == EquipmentHelper.GetRarityType(second.Level);

    public bool CanMerge(EquipmentState item) => record.States.Exists(other => CanMerge(item, other));

    public bool CanMergeAny() => record.States.Exists(CanMerge);

    public bool CanBuildAny() => Enum.GetValues<EPieceEquipmentType>().Any(kind => kind != EPieceEquipmentType.Random && CanBuild(kind, 1));

    public IReadOnlyList<InventoryItem> GetPrice(EquipmentState item, int toLevel) => config.GetUpgrade(item.Level, toLevel) is { } price
        ?
        [
            new(EInventoryType.EquipmentPiece, price.Pieces, (int)EquipmentHelper.GetPieceType(item.EquipmentType)),
            new(EInventoryType.SoftCurrency, price.Soft),
        ]
        : [];

    /// <summary>The highest level that the player can pay for at once; the item's own if there is none.</summary>
    public int GetMaxUpgradeLevel(EquipmentState item)
    {
        var level = item.Level;
        while (GetPrice(item, level + 1) is { Count: > 0 } price && price.All(items.HasItem)) level++;
        return level;
    }

    public bool TryUpgrade(EquipmentState item, int toLevel)
    {
        if (!record.States.Contains(item) || toLevel <= item.Level
            || GetPrice(item, toLevel) is not { Count: > 0 } price || !items.Spend(price, "equipment_grade")) return false;
        item.Level = toLevel;
        storage.Save(record);
        analytics.LogEquipmentUpgrade(item.EquipmentType);
        events.OnUpgradeEquipment.Raise(item);
        return true;
    }

    /// <summary>The first item rises into the next rarity, the second one is gone. Whoever wore either of them wears the new one.</summary>
    public EquipmentState? TryMerge(EquipmentState first, EquipmentState second)
    {
        if (!CanMerge(first, second) || !record.States.Contains(first) || !record.States.Contains(second)) return null;
        var merged = equipment.AddState(first.EquipmentType, first.Level + 1, first.FactionSet, first.EffectsOnFactions);
        equipment.Replace([first, second], merged);
        return merged;
    }

    /// <summary>Pieces that an item is worth.</summary>
    public InventoryItem GetPieces(EquipmentState item) =>
        new(EInventoryType.EquipmentPiece, config.GetReturnsPieces(item.Level), (int)EquipmentHelper.GetPieceType(item.EquipmentType));

    public InventoryItem? TryDismantle(EquipmentState item)
    {
        if (!record.States.Contains(item)) return null;
        var pieces = GetPieces(item);
        purchases.Buy(new("dismantle", pieces) { Grant = () => equipment.Replace([item]) });
        return pieces;
    }

    public static IReadOnlyList<InventoryItem> GetBuildingPrice(EPieceEquipmentType kind, int count) =>
    [
        new(EInventoryType.EquipmentPiece, count * GameConstants.CountPiecesForCreateEquipment, (int)kind),
        new(EInventoryType.SoftCurrency, count * GameConstants.CountSoftForCreateEquipment),
    ];

    public bool CanBuild(EPieceEquipmentType kind, int count) => GetBuildingPrice(kind, count).All(items.HasItem);

    /// <summary>Makes items of random types of the kind, as many as were ordered, or none.</summary>
    public IReadOnlyList<EquipmentState> TryBuild(EPieceEquipmentType kind, int count)
    {
        if (count is < 1 or > MostAtOnce || !CanBuild(kind, count)) return [];
        // Nobody pays for what can't be made.
        EquipmentState[] built =
        [
            .. Enumerable.Range(0, count)
                .Select(_ => equipment.AddState(EquipmentHelper.GetRandomEquipmentType(kind, random), 1, EquipmentHelper.DrawFactionSet(random))),
        ];
        items.Spend(GetBuildingPrice(kind, count), "equipment_creation");
        return built;
    }
}
