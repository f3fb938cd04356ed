using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>All design data. It is read once at the start, and never changes after that.</summary>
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

    /// <summary>The tables that aren't joined with others. <see cref="Get{T}"/> returns one of them.</summary>
    public required Tables Tables { get; init; }

    /// <summary>The design data that only battles need.</summary>
    public required ResourcesConfig ResourcesConfig { get; init; }

    /// <summary>Returns the table of type <typeparamref name="T"/>, which has to be marked with <see cref="TableAttribute"/>.</summary>
    public T Get<T>() => (T)Tables.Get(typeof(T));

    /// <summary>Whether the game knows the item's kind and sub-kind. A save from before an update may hold items that no longer exist.</summary>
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

    /// <summary>Reads and joins all tables.</summary>
    /// <param name="contentFolder">The path of the folder with the tables, texts and pictures.</param>
    public static GameConfig Load(string contentFolder, ILogger logger, ReleasedCards released) =>
        Load(new TableReader(contentFolder, logger), logger, released);

    internal static GameConfig Load(TableReader reader, ILogger logger, ReleasedCards released) =>
        new GameConfigLoader(new ContentTables(reader), released, logger).Load();
}
