using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Items;

/// <summary>Texts, colours and looks for rewards and other items, and the order in which they are listed.</summary>
public sealed class ItemCards(GameConfig config, ItemPictures pictures, LocalizationManager texts)
{
    private const int AnyOther = -1;

    /// <summary>The order in which items are listed. All other kinds stand at the end.</summary>
    private static readonly InventoryTypeData[] Order =
    [
        new(EInventoryType.Medal), new(EInventoryType.Avatar), new(EInventoryType.AvatarFrame), new(EInventoryType.Emoji),
        new(EInventoryType.CharacterCard), new(EInventoryType.Equipment), new(EInventoryType.EquipmentPiece),
        new(EInventoryType.SoftCurrency), new(EInventoryType.HardCurrency),
        new(EInventoryType.CustomCurrency, (int)ECustomCurrency.Chip), new(EInventoryType.CustomCurrency, (int)ECustomCurrency.Accumulator),
        new(EInventoryType.CustomCurrency, AnyOther), new(EInventoryType.TesterToken), new(EInventoryType.PremiumStatus), new(EInventoryType.HeroCard),
    ];

    private string New => texts.GetLocalization("NEW", "Ui").ToUpper(texts);

    /// <summary>The count of an item as text, such as "×6". Empty for items that the player has only once, such as an avatar.</summary>
    public static string CountOf(InventoryItem item, LocalizationManager texts) => item.InventoryType switch
    {
        EInventoryType.UnblockCharacterCard or EInventoryType.UnblockHeroCard or EInventoryType.Avatar or EInventoryType.AvatarFrame
            or EInventoryType.Emoji or EInventoryType.Equipment or EInventoryType.PremiumStatus => "",
        EInventoryType.Chest when item.Count == 1 => "",
        _ => "×" + texts.Amount(item.Count),
    };

    /// <summary>The count of an item as text. Unlike <see cref="CountOf"/>, it also tells the days of the premium status.</summary>
    public string AmountOf(InventoryItem item) =>
        item.InventoryType == EInventoryType.PremiumStatus ? texts.GetLocalization("DAYS", "Ui").With(item.Count) : CountOf(item, texts);

    /// <summary>The tower or hero to whose card the item belongs, or null.</summary>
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

    /// <summary>The look of a tower's or hero's card, with the player's level.</summary>
    public CardLook LookOf(InventoryItem item, ICardState state) => LookOf(item) with
    {
        Level = state.Level > 0 ? texts.Level(state.Level) : texts.GetLocalization("NOT_SUMMON_KEY"),
        Shield = CardOf(item) is TowerConfig tower ? config.Get<FactionsConfig>().GetFactionData(tower.FactionType).Icon : null,
        Sign = SignOf(item, state),
    };

    /// <summary>The sign "New" for a card that the player has just received, if he had nothing of it before. Otherwise null.</summary>
    public string? SignOf(InventoryItem item, ICardState state)
    {
        var firstLevel = CardOf(item) is TowerConfig tower ? config.TowersConfig.GetOpenLevel(tower.RarityType) : 1;
        // state.New alone isn't enough: it only tells that the player hasn't looked at the card yet.
        return state.New && state.Level <= firstLevel && state.Cards <= item.Count ? New : null;
    }

    /// <summary>The sign "New" for a tower that the player doesn't have. Otherwise null.</summary>
    public string? SignOf(ICardConfig card, ICardState state) => card is TowerConfig && !state.Found ? New : null;

    /// <summary>
    /// Replaces a certain card by "any card of its rarity", and gear by a piece of its kind. Towers that only events give stay as they are.
    /// </summary>
    public InventoryItem AnyOf(InventoryItem item) => item.InventoryType switch
    {
        _ when CardOf(item) is TowerConfig { EventReward: true } => item,
        EInventoryType.CharacterCard or EInventoryType.UnblockCharacterCard => new(EInventoryType.CharacterCardRarity, item.Count, (int)RarityOf(item)!),
        EInventoryType.HeroCard or EInventoryType.UnblockHeroCard => new(EInventoryType.HeroCardRarity, item.Count, (int)RarityOf(item)!),
        EInventoryType.Equipment => new(EInventoryType.EquipmentPiece, 1, (int)EquipmentHelper.GetPieceType((EEquipmentType)item.SubType)),
        _ => item,
    };

    /// <summary>The items in the order in which they are listed, the best first.</summary>
    public List<InventoryItem> Sort(IEnumerable<InventoryItem> items) => [.. items.OrderBy(PlaceOf).ThenByDescending(RarityOf)];

    private static int PlaceOf(InventoryItem item)
    {
        var place = Array.IndexOf(Order, new(item.InventoryType, item.InventoryType == EInventoryType.CustomCurrency ? item.SubType : 0));
        if (place < 0) place = Array.IndexOf(Order, new(item.InventoryType, AnyOther));
        return place < 0 ? Order.Length : place;
    }
}
