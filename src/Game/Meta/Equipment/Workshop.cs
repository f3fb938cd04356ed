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

/// <summary>Upgrades, merges, dismantles and builds gear. Each of these pays the price and gives the result in one step.</summary>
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
    /// <summary>The most items that can be built at once.</summary>
    public const int MostAtOnce = 99;

    private const int LastMergeLevel = 30;

    /// <summary>Whether an item of this level is at the end of its rarity, so that only a merge brings it further.</summary>
    public static bool IsMergeLevel(int level) => level <= LastMergeLevel && GameConstants.EquipmentsMaxLevels.Contains(level);

    /// <summary>
    /// Whether the two items can be merged: the first one is at the end of its rarity, and the second is of the same type and rarity.
    /// </summary>
    public static bool CanMerge(EquipmentState first, EquipmentState second) => IsMergeLevel(first.Level)
        && first.Id != second.Id
        && first.EquipmentType == second.EquipmentType
        && EquipmentHelper.GetRarityType(first.Level) == EquipmentHelper.GetRarityType(second.Level);

    /// <summary>Whether the player has a second item to merge this one with.</summary>
    public bool CanMerge(EquipmentState item) => record.States.Exists(other => CanMerge(item, other));

    public bool CanMergeAny() => record.States.Exists(CanMerge);

    public bool CanBuildAny() => Enum.GetValues<EPieceEquipmentType>().Any(kind => kind != EPieceEquipmentType.Random && CanBuild(kind, 1));

    /// <summary>
    /// Returns the pieces and the gold that it costs to upgrade the item to the level. Empty if the level can't be reached by upgrades.
    /// </summary>
    public IReadOnlyList<InventoryItem> GetPrice(EquipmentState item, int toLevel) => config.GetUpgrade(item.Level, toLevel) is { } price
        ?
        [
            new(EInventoryType.EquipmentPiece, price.Pieces, (int)EquipmentHelper.GetPieceType(item.EquipmentType)),
            new(EInventoryType.SoftCurrency, price.Soft),
        ]
        : [];

    /// <summary>Returns the highest level up to which the player can pay now. The item's own level if he can't pay for the next one.</summary>
    public int GetMaxUpgradeLevel(EquipmentState item)
    {
        var level = item.Level;
        while (GetPrice(item, level + 1) is { Count: > 0 } price && price.All(items.HasItem)) level++;
        return level;
    }

    /// <summary>Pays for all levels up to the given one and upgrades the item. Returns false and pays nothing if that isn't possible.</summary>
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

    /// <summary>
    /// Merges two items into one of the next rarity. Heroes who wore either of them wear the new one. Null if they can't be merged.
    /// </summary>
    public EquipmentState? TryMerge(EquipmentState first, EquipmentState second)
    {
        if (!CanMerge(first, second) || !record.States.Contains(first) || !record.States.Contains(second)) return null;
        var merged = equipment.AddState(first.EquipmentType, first.Level + 1, first.FactionSet, first.EffectsOnFactions);
        equipment.Replace([first, second], merged);
        return merged;
    }

    /// <summary>Returns the pieces that the player gets for dismantling the item.</summary>
    public InventoryItem GetPieces(EquipmentState item) =>
        new(EInventoryType.EquipmentPiece, config.GetReturnsPieces(item.Level), (int)EquipmentHelper.GetPieceType(item.EquipmentType));

    /// <summary>Removes the item and gives the player pieces for it. Null if the item doesn't exist any more.</summary>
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

    /// <summary>Builds items of the kind, each of a drawn type. Returns an empty list if the player can't pay for all of them.</summary>
    public IReadOnlyList<EquipmentState> TryBuild(EPieceEquipmentType kind, int count)
    {
        if (count is < 1 or > MostAtOnce || !CanBuild(kind, count)) return [];
        // The items are created before they are paid, so that an error costs the player nothing.
        EquipmentState[] built =
        [
            .. Enumerable.Range(0, count)
                .Select(_ => equipment.AddState(EquipmentHelper.GetRandomEquipmentType(kind, random), 1, EquipmentHelper.DrawFactionSet(random))),
        ];
        items.Spend(GetBuildingPrice(kind, count), "equipment_creation");
        return built;
    }
}
