using System.Text.Json.Serialization;
using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config.Cards;

/// <summary>One type of gear.</summary>
public sealed class EquipmentConfig
{
    public required EEquipmentType EquipmentType { get; init; }

    /// <summary>The first part of the name of its pictures. <see cref="GetSprite"/> returns the whole name.</summary>
    public required string Art { get; init; }

    public int Id => (int)EquipmentType;

    public string NameKey => $"Equip/ITEM_{Id}_NAME";

    public string DescriptionKey => $"Equip/ITEM_{Id}_TEXT";

    /// <summary>The kind of pieces that the gear is made of, which is also the slot that it is worn in.</summary>
    public EPieceEquipmentType PieceType => EquipmentHelper.GetPieceType(EquipmentType);

    /// <summary>The strength of the gear's bonus at each level, from level 1 on.</summary>
    [JsonIgnore]
    public IReadOnlyList<float> Values { get; internal set; } = [];

    /// <summary>Returns the strength of the bonus at a level, or at the last one if the level is higher.</summary>
    public float GetValue(int level) => Values[Math.Min(level, Values.Count) - 1];

    /// <summary>Returns the name of the gear's picture with the frame of a rarity.</summary>
    public string GetSprite(ERarityType rarity) => $"{Art}-{(int)rarity + 1}-{rarity.ToString().ToLowerInvariant()}";
}

/// <summary>All types of gear, and the prices of their levels.</summary>
public sealed class EquipmentsConfig : LookupConfig
{
    private EquipmentLevelData[] _levels = [];

    public required IReadOnlyList<EquipmentConfig> Items { get; init; }

    public required IReadOnlyList<EquipmentStatsRow> Stats { get; init; }

    public required IReadOnlyList<EquipmentLevelRow> Upgrade { get; init; }

    /// <summary>Returns the gear of this type. If there is none, logs an error and returns null.</summary>
    public EquipmentConfig? FindConfigByType(EEquipmentType type)
    {
        var config = Items.FirstOrDefault(item => item.EquipmentType == type);
        if (config is null) Logger.PrintError($"Not found EquipmentConfig with type: {type}");
        return config;
    }

    /// <summary>
    /// Returns the price of the step from a level to the next. Null at the last level of a rarity: from there, only a merge leads to the
    /// next level.
    /// </summary>
    public EquipmentLevelData? GetUpgrade(int level) =>
        level >= 1 && level < _levels.Length && !GameConstants.EquipmentsMaxLevels.Contains(level) ? _levels[level] : null;

    /// <summary>Returns the price in pieces and gold of all steps from one level to another. Null if one of them needs a merge.</summary>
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

    /// <summary>Returns how many pieces the player gets when he takes apart gear of this level.</summary>
    public int GetReturnsPieces(int level) => level >= 1 && level <= _levels.Length ? _levels[level - 1].ReturnPieces : 0;

    internal void Initialize()
    {
        _levels = [.. Upgrade.Select(row => new EquipmentLevelData(row.Pieces, row.Soft, row.PiecesReturn))];
        var items = Items.ByName(static item => item.Id);
        foreach (var (id, row) in Stats.ByName(static row => row.ID)) items.Find(id, "equipment.json: Stats", "Items").Values = row.Levels;
    }
}

/// <summary>The price of reaching a level of gear, and how many pieces the player gets when he takes apart gear of this level.</summary>
public readonly record struct EquipmentLevelData(int Pieces, int Soft, int ReturnPieces);

/// <summary>A row of the table of gear: the strength of a type's bonus at each level.</summary>
public sealed record EquipmentStatsRow(int ID, [property: JsonPropertyName("levels"), Limits(-1)] float[] Levels);

/// <summary>A row of the table of gear: the price of a level, and the pieces that gear of this level gives back.</summary>
public sealed record EquipmentLevelRow(int Level, int Pieces, int Soft, [property: JsonPropertyName("Pieces Return")] int PiecesReturn);
