using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One type of equipment.</summary>
public sealed class EquipmentConfig
{
    public required EEquipmentType EquipmentType { get; init; }

    /// <summary>Its picture. Those with a frame begin with the same name; their rarity follows.</summary>
    public required string Art { get; init; }

    public int Id => (int)EquipmentType;

    public string NameKey => $"Equip/ITEM_{Id}_NAME";

    public string DescriptionKey => $"Equip/ITEM_{Id}_TEXT";

    public EPieceEquipmentType PieceType => EquipmentHelper.GetPieceType(EquipmentType);

    /// <summary>The bonus at each level.</summary>
    [JsonIgnore]
    public IReadOnlyList<float> Values { get; internal set; } = [];

    public float GetValue(int level) => Values[Math.Min(level, Values.Count) - 1];

    public string GetSprite(ERarityType rarity) => $"{Art}-{(int)rarity + 1}-{rarity.ToString().ToLowerInvariant()}";
}

public sealed class EquipmentsConfig : LookupConfig
{
    private EquipmentLevelData[] _levels = [];

    public required IReadOnlyList<EquipmentConfig> Items { get; init; }

    public required IReadOnlyList<EquipmentStatsRow> Stats { get; init; }

    public required IReadOnlyList<EquipmentLevelRow> Upgrade { get; init; }

    public EquipmentConfig? FindConfigByType(EEquipmentType type)
    {
        var config = Items.FirstOrDefault(item => item.EquipmentType == type);
        if (config is null) Logger.PrintError($"Not found EquipmentConfig with type: {type}");
        return config;
    }

    /// <summary>What the next level costs; nothing at the end of a rarity, which only a merge leaves.</summary>
    public EquipmentLevelData? GetUpgrade(int level) =>
        level >= 1 && level < _levels.Length && !GameConstants.EquipmentsMaxLevels.Contains(level) ? _levels[level] : null;

    /// <summary>All that it costs to go from one level to another; nothing at all where a merge lies between them.</summary>
    public (int Pieces, int Soft)? GetUpgrade(int from, int to)
    {
        var (pieces, soft) = (0, 0);
        for (var level = from; level < to; level++)
        {
            if (GetUpgrade(level) is not { } step) return null;
            (pieces, soft) = (pieces + step.Pieces, soft + step.Soft);
        }
        return (pieces, soft);
    }

    /// <summary>The pieces that are left of an item that is taken apart.</summary>
    public int GetReturnsPieces(int level) => level >= 1 && level <= _levels.Length ? _levels[level - 1].ReturnPieces : 0;

    internal void Initialize()
    {
        _levels = [.. Upgrade.Select(row => new EquipmentLevelData(row.Pieces, row.Soft, row.PiecesReturn))];
        var items = Items.ByName(static item => item.Id);
        foreach (var (id, row) in Stats.ByName(static row => row.ID)) items.Find(id, "equipment.json: Stats", "Items").Values = row.Levels;
    }
}

/// <summary>What it costs to reach a level, and what an item of the level gives back.</summary>
public readonly record struct EquipmentLevelData(int Pieces, int Soft, int ReturnPieces);

public sealed record EquipmentStatsRow(int ID, [property: JsonPropertyName("levels"), Limits(-1)] float[] Levels);

public sealed record EquipmentLevelRow(int Level, int Pieces, int Soft, [property: JsonPropertyName("Pieces Return")] int PiecesReturn);
