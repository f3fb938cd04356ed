namespace Corvane.Data;

/// <summary>The kinds of items. The comment behind a kind says what its <see cref="InventoryItem.SubType"/> is.</summary>
public enum EInventoryType
{
    SoftCurrency = 0,
    HardCurrency = 1,
    RatingPoints = 2,
    CharacterCard = 3, // tower id
    UnblockCharacterCard = 4, // tower id
    Chest = 5, // chest type
    BPPoint = 6,
    CustomCurrency = 7, // ECustomCurrency
    HeroCard = 8, // hero id
    UnblockHeroCard = 9, // hero id
    CharacterCardRarity = 10, // ERarityType
    HeroCardRarity = 11, // ERarityType
    EquipmentPiece = 12, // EPieceEquipmentType
    Equipment = 13, // EEquipmentType; the count is the level
    Avatar = 14, // avatar id
    AvatarFrame = 15, // frame id
    PremiumStatus = 16, // the count is in days
    Emoji = 17, // emoji id
    GoldenTicket = 18,
    TesterPass = 19,
    TesterToken = 20,
    TestSiteTicket = 21,
    TestSitePoint = 22,
    CoopSilverTicket = 23,
    Medal = 24,
}

/// <summary>The smaller currencies. The value is also the index in <see cref="Records.PlayerCurrencyData.CustomCurrency"/>.</summary>
public enum ECustomCurrency
{
    Chip = 0,
    Loot = 1,
    Battery = 2,
    Accumulator = 3,
    TalentToken = 4,
    TesterToken = 5,
    XDna = 6,
    SurvivalNote = 7,
}
