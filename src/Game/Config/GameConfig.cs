using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>All design data. Read once at the start and never changed after.</summary>
public sealed class GameConfig
{
    public required IReadOnlyList<AttributeAsset> Attributes { get; init; }

    public required TowersConfig TowersConfig { get; init; }

    public required TalentsConfig TalentsConfig { get; init; }

    public required HeroesConfig HeroesConfig { get; init; }

    public required EquipmentsConfig EquipmentsConfig { get; init; }

    public required RatingConfig RatingConfig { get; init; }

    public required ChestsConfig ChestsConfig { get; init; }

    public required CoopConfig CoopConfig { get; init; }

    /// <summary>All tables that stand for themselves.</summary>
    public required Tables Tables { get; init; }

    /// <summary>What only battles read.</summary>
    public required ResourcesConfig ResourcesConfig { get; init; }

    public T Get<T>() => (T)Tables.Get(typeof(T));

    /// <summary>Whether there is such an item. Saves from before an update may name others.</summary>
    public bool Has(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => TowersConfig.CheckTowerId(item.SubType),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => HeroesConfig.Find(item.SubType) is not null,
        EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity => Enum.IsDefined((ERarityType)item.SubType),
        EInventoryType.Chest => ChestsConfig.Configs.Any(chest => chest.TypeID == item.SubType),
        EInventoryType.CustomCurrency => Enum.IsDefined((ECustomCurrency)item.SubType),
        EInventoryType.EquipmentPiece => Enum.IsDefined((EPieceEquipmentType)item.SubType),
        EInventoryType.Equipment => Enum.IsDefined((EEquipmentType)item.SubType),
        EInventoryType.Avatar => Get<AvatarsConfig>().Avatars.ContainsKey(item.SubType),
        EInventoryType.AvatarFrame => Get<AvatarsConfig>().Frames.ContainsKey(item.SubType),
        EInventoryType.Emoji => Get<EmojisConfig>().GetConfigById(item.SubType) is not null,
        _ => Enum.IsDefined(item.InventoryType),
    };

    /// <param name="contentFolder">The folder with the tables, texts and pictures.</param>
    public static GameConfig Load(string contentFolder, ILogger logger, ReleasedCards released) =>
        Load(new TableReader(contentFolder, logger), logger, released);

    internal static GameConfig Load(TableReader reader, ILogger logger, ReleasedCards released) =>
        new GameConfigLoader(new ContentTables(reader), released, logger).Load();
}
