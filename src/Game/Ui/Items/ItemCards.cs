using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>How rewards are shown: name, colours, count, and their order.</summary>
public sealed class ItemCards(GameConfig config, ItemPictures pictures, LocalizationManager texts)
{
    private const int AnyOther = -1;

    /// <summary>What comes first in a list. All other kinds stand at its end.</summary>
    private static readonly InventoryTypeData[] Order =
    [
        new(EInventoryType.Medal), new(EInventoryType.Avatar), new(EInventoryType.AvatarFrame), new(EInventoryType.Emoji),
        new(EInventoryType.CharacterCard), new(EInventoryType.Equipment), new(EInventoryType.EquipmentPiece),
        new(EInventoryType.SoftCurrency), new(EInventoryType.HardCurrency),
        new(EInventoryType.CustomCurrency, (int)ECustomCurrency.Chip), new(EInventoryType.CustomCurrency, (int)ECustomCurrency.Accumulator),
        new(EInventoryType.CustomCurrency, AnyOther), new(EInventoryType.TesterToken), new(EInventoryType.PremiumStatus), new(EInventoryType.HeroCard),
    ];

    private string New => texts.GetLocalization("NEW", "Ui").ToUpper(texts);

    /// <summary>"×6"; nothing for what one has or has not.</summary>
    public static string CountOf(InventoryItem item, LocalizationManager texts) => item.InventoryType switch
    {
        EInventoryType.UnblockCharacterCard or EInventoryType.UnblockHeroCard or EInventoryType.Avatar or EInventoryType.AvatarFrame
            or EInventoryType.Emoji or EInventoryType.Equipment or EInventoryType.PremiumStatus => "",
        EInventoryType.Chest when item.Count == 1 => "",
        _ => "×" + texts.Amount(item.Count),
    };

    /// <summary>The same, but days of the premium status are told, too.</summary>
    public string AmountOf(InventoryItem item) =>
        item.InventoryType == EInventoryType.PremiumStatus ? texts.GetLocalization("DAYS", "Ui").With(item.Count) : CountOf(item, texts);

    /// <summary>The card behind the item, if it is one of a tower or a hero.</summary>
    public ICardConfig? CardOf(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => config.TowersConfig.GetConfigByTowerId(item.SubType),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => config.HeroesConfig.GetConfigByHeroId(item.SubType),
        _ => null,
    };

    public ERarityType? RarityOf(InventoryItem item) => item.InventoryType switch
    {
        EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity => (ERarityType)item.SubType,
        EInventoryType.Equipment => EquipmentHelper.GetRarityType(item.Count),
        _ => CardOf(item)?.RarityType,
    };

    public Tones TonesOf(InventoryItem item) => RarityOf(item) is { } rarity ? Palette.Of(rarity) : Palette.Navy;

    public string NameOf(InventoryItem item) => texts.GetLocalization(item.InventoryType switch
    {
        EInventoryType.Chest => config.ChestsConfig.GetChestConfig(item.SubType).NameKey,
        EInventoryType.CharacterCardRarity => $"INFO_POPUP_TITLE_{(ERarityType)item.SubType}_CARDS_KEY".ToUpperInvariant(),
        EInventoryType.HeroCardRarity => $"{(ERarityType)item.SubType}_HERO_SCREEN_HEADER_KEY".ToUpperInvariant(),
        EInventoryType.Equipment => config.EquipmentsConfig.FindConfigByType((EEquipmentType)item.SubType)!.NameKey,
        _ => CardOf(item)?.NameKey ?? GameConstantsWord.GetInventoryItemLocalizationKey(item.InventoryType, item.SubType),
    });

    public CardLook LookOf(InventoryItem item) =>
        new(pictures.OnCard(item), RarityOf(item) ?? ERarityType.Common, AmountOf(item) is { Length: > 0 } amount ? amount : NameOf(item))
        {
            Tones = TonesOf(item),
        };

    /// <summary>The card of a tower or a hero as the player has it.</summary>
    public CardLook LookOf(InventoryItem item, ICardState state) => LookOf(item) with
    {
        Level = state.Level > 0 ? texts.Level(state.Level) : texts.GetLocalization("NOT_SUMMON_KEY"),
        Shield = CardOf(item) is TowerConfig tower ? config.Get<FactionsConfig>().GetFactionData(tower.FactionType).Icon : null,
        Sign = SignOf(item, state),
    };

    /// <summary>"New", if the player had nothing of the card before. One that he has not looked at yet may be old.</summary>
    public string? SignOf(InventoryItem item, ICardState state)
    {
        var firstLevel = CardOf(item) is TowerConfig tower ? config.TowersConfig.GetOpenLevel(tower.RarityType) : 1;
        return state.New && state.Level <= firstLevel && state.Cards <= item.Count ? New : null;
    }

    /// <summary>"New", on a tower for sale: the player lacks it, or has not looked at it yet.</summary>
    public string? SignOf(ICardConfig card, ICardState state) => card is TowerConfig && state is { Found: false } or { New: true } ? New : null;

    /// <summary>The random card or piece that stands for a drawn one. Towers of events never come where others do, and stand for themselves.</summary>
    public InventoryItem AnyOf(InventoryItem item) => item.InventoryType switch
    {
        _ when CardOf(item) is TowerConfig { EventReward: true } => item,
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => new(EInventoryType.CharacterCardRarity, item.Count, (int)RarityOf(item)!),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => new(EInventoryType.HeroCardRarity, item.Count, (int)RarityOf(item)!),
        EInventoryType.Equipment => new(EInventoryType.EquipmentPiece, 1, (int)EquipmentHelper.GetPieceType((EEquipmentType)item.SubType)),
        _ => item,
    };

    /// <summary>The best first.</summary>
    public List<InventoryItem> Sort(IEnumerable<InventoryItem> items) => [.. items.OrderBy(PlaceOf).ThenByDescending(RarityOf)];

    private static int PlaceOf(InventoryItem item)
    {
        var place = Array.IndexOf(Order, new(item.InventoryType, item.InventoryType == EInventoryType.CustomCurrency ? item.SubType : 0));
        if (place < 0) place = Array.IndexOf(Order, new(item.InventoryType, AnyOther));
        return place < 0 ? Order.Length : place;
    }
}
