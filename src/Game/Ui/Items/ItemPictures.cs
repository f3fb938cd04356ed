/*
 * Maps an item to a picture name, either a fixed one or one read from the config of its kind. The
 * item's type decides how its SubType is read: as an id, a rarity, a kind of gear or an index.
 * OnCard treats only gear differently and passes the rest to Of.
 */
using Corvane.Config;
using Corvane.Data;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Items;

/// <summary>Finds the names of the pictures that stand for items.</summary>
public sealed class ItemPictures(GameConfig config)
{
    /// <summary>
    /// The SubType of a custom currency is the index here, so the order must match the numbers of
    /// ECustomCurrency. A number past the end throws.
    /// </summary>
    private static readonly string[] CustomCurrencies =
    [
        "items/chip", "items/loot", "items/battery", "items/accumulator", "items/talent-token", "items/tester-token", "items/x-dna", "items/survival-note",
    ];

    /// <summary>
    /// For gear, Count encodes the rarity, not an amount. InventoryItemUi groups items by this
    /// result, so kinds that share a name are added up: custom currency 5 and TesterToken both give
    /// "items/tester-token". A chest id without a config throws, while types not listed get the
    /// gift.
    /// </summary>
    public string Of(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.SoftCurrency => "items/soft-currency",
        EInventoryType.HardCurrency => PriceTag.Gems,
        EInventoryType.RatingPoints => "items/rating-points",
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => config.TowersConfig.GetConfigByTowerId(item.SubType).TowerUpgradeSprite,
        EInventoryType.Chest => config.ChestsConfig.Configs.First(chest => chest.TypeID == item.SubType).IconPreview,
        EInventoryType.BPPoint => "items/pass-points",
        EInventoryType.CustomCurrency => CustomCurrencies[item.SubType],
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => config.HeroesConfig.GetConfigByHeroId(item.SubType).PreviewSprite,
        EInventoryType.CharacterCardRarity => $"items/card-random-{RarityOf(item)}",
        EInventoryType.HeroCardRarity => $"items/hero-random-{RarityOf(item)}",
        EInventoryType.EquipmentPiece => $"items/equipment-piece-{((EPieceEquipmentType)item.SubType).ToString().ToLowerInvariant()}",
        EInventoryType.Equipment =>
            config.EquipmentsConfig.FindConfigByType((EEquipmentType)item.SubType)!.GetSprite(EquipmentHelper.GetRarityType(item.Count)),
        EInventoryType.Avatar => config.Get<AvatarsConfig>().GetAvatarConfig(item.SubType).MainSprite,
        EInventoryType.AvatarFrame => config.Get<AvatarsConfig>().GetFrameConfig(item.SubType).MainSprite,
        EInventoryType.PremiumStatus => "items/premium",
        EInventoryType.Emoji => config.Get<EmojisConfig>().GetConfigById(item.SubType)?.PreviewSprite ?? "items/emoji",
        EInventoryType.GoldenTicket => "items/golden-ticket",
        EInventoryType.TesterPass => "items/tester-pass",
        EInventoryType.TesterToken => "items/tester-token",
        EInventoryType.TestSiteTicket => "items/test-site-ticket",
        EInventoryType.TestSitePoint => "items/test-site-point",
        EInventoryType.CoopSilverTicket => "items/silver-ticket",
        EInventoryType.Medal => "items/medal",
        _ => "items/gift",
    };

    /// <summary>The picture for a card or field that shows the rarity by its colours. For gear it is one without a frame and stars.</summary>
    public string OnCard(InventoryItem item) =>
        item.InventoryType == EInventoryType.Equipment ? config.EquipmentsConfig.FindConfigByType((EEquipmentType)item.SubType)!.Art : Of(item);

    /// <summary>
    /// The number in the name is one above the enum value, so SubType 2 gives "3-" and the rarity's
    /// name in lower case. Renaming a member of ERarityType therefore changes which picture is
    /// requested.
    /// </summary>
    private static string RarityOf(InventoryItem item) => $"{item.SubType + 1}-{((ERarityType)item.SubType).ToString().ToLowerInvariant()}";
}
