/*
 * Maps an item's kind and sub-kind, a rarity or a battle reward's reason to a text key, without
 * looking up the text itself. The methods keep no state. The sub-kind is a plain int whose meaning
 * depends on the kind: it is cast to ECustomCurrency or EPieceEquipmentType where the kind calls
 * for that, and otherwise ignored. Kinds and currencies without an arm give an empty string, not
 * an exception, so a new enum member needs its own arm in each switch that should know it.
 * GetSourceKey falls back on GetCurrencyDescriptionKey: Chip gets "Ui/CHIP_SOURCES", but Loot gets
 * "LOOT_DESCRIPTION_KEY".
 */
using Corvane.Data;

namespace Corvane.Config;

/// <summary>Finds the text keys of items, rarities and battle rewards.</summary>
public static class GameConstantsWord
{
    /// <summary>Returns the text key for the name of an item's kind. Empty for kinds that are only ever shown as a picture.</summary>
    public static string GetInventoryItemLocalizationKey(EInventoryType type, int subType) => type switch
    {
        EInventoryType.SoftCurrency => "GOLD_KEY",
        EInventoryType.HardCurrency => "DIAMOND_KEY",
        EInventoryType.RatingPoints => "RATING_KEY",
        EInventoryType.CharacterCard => "CHARACTERS_KEY",
        EInventoryType.UnblockCharacterCard => "UNBLOCK_CHARACTER_KEY",
        EInventoryType.Chest => "CHEST_KEY",
        EInventoryType.BPPoint => "BPP_KEY",
        EInventoryType.CustomCurrency => (ECustomCurrency)subType switch
        {
            ECustomCurrency.Chip => "CHIP_KEY",
            ECustomCurrency.Loot => "LOOT_KEY",
            ECustomCurrency.Battery => "BATTERY_KEY",
            ECustomCurrency.Accumulator => "ACCUMULATOR_KEY",
            ECustomCurrency.TalentToken => "TALENT_TOKEN_KEY",
            ECustomCurrency.TesterToken => "Events/TESTER_TOKEN_KEY",
            ECustomCurrency.XDna => "XDNA_KEY",
            ECustomCurrency.SurvivalNote => "SURVIVAL_NOTE_KEY",
            _ => "",
        },
        EInventoryType.HeroCard => "HEROES_KEY",
        EInventoryType.UnblockHeroCard => "UNBLOCK_HERO_KEY",
        EInventoryType.CharacterCardRarity => "RARITY_CHARACTERS_KEY",
        EInventoryType.HeroCardRarity => "RARITY_HEROES_KEY",
        EInventoryType.EquipmentPiece => (EPieceEquipmentType)subType switch
        {
            EPieceEquipmentType.Gadget => "EQUIPMENT_PIECE_GADGET_KEY",
            EPieceEquipmentType.Weapon => "EQUIPMENT_PIECE_WEAPON_KEY",
            EPieceEquipmentType.Helmet => "EQUIPMENT_PIECE_HELMET_KEY",
            EPieceEquipmentType.Backpack => "EQUIPMENT_PIECE_BACKPACK_KEY",
            _ => "EQUIPMENT_PIECE_RANDOM_KEY",
        },
        EInventoryType.Avatar => "AVATAR_KEY",
        EInventoryType.AvatarFrame => "AVATAR_FRAME_KEY",
        EInventoryType.PremiumStatus => "PREMIUM_TITLE",
        EInventoryType.Emoji => "EMOJI_KEY",
        EInventoryType.GoldenTicket => "COOP_GOLDEN_TICKET",
        EInventoryType.TesterPass => "TestSite/TESTER_PASS",
        EInventoryType.TesterToken => "Events/TESTER_TOKEN_KEY",
        EInventoryType.TestSiteTicket => "Events/TEST_SITE_TICKET_KEY",
        EInventoryType.CoopSilverTicket => "COOP_TICKETS_INFO_POPUP_SILVER_TICKET_TITLE",
        EInventoryType.Medal => "MEDAL_KEY",
        _ => "",
    };

    /// <summary>Returns the text key of what the info popup says about a currency. Empty for items that are no currency.</summary>
    public static string GetCurrencyDescriptionKey(EInventoryType type, int subType) => type switch
    {
        EInventoryType.SoftCurrency => "GOLD_DESCRIPTION_KEY",
        EInventoryType.HardCurrency => "HARD_DESCRIPTION_KEY",
        EInventoryType.BPPoint => "BPP_DESCRIPTION_KEY",
        EInventoryType.CustomCurrency => (ECustomCurrency)subType switch
        {
            ECustomCurrency.Chip => "CHIP_DESCRIPTION_KEY",
            ECustomCurrency.Loot => "LOOT_DESCRIPTION_KEY",
            ECustomCurrency.Battery => "BATTERY_DESCRIPTION_KEY",
            ECustomCurrency.Accumulator => "ACCUMULATOR_DESCRIPTION_KEY",
            ECustomCurrency.TalentToken => "TALENT_TOKEN_DECRIPTION_KEY",
            ECustomCurrency.TesterToken => "Events/TESTER_TOKEN_DESCRIPTION_KEY",
            ECustomCurrency.XDna => "XDNA_DESCRIPTION_KEY",
            ECustomCurrency.SurvivalNote => "SURVIVAL_NOTE_DESCRIPTION_KEY",
            _ => "",
        },
        EInventoryType.TesterToken => "Events/TESTER_TOKEN_DESCRIPTION_KEY",
        EInventoryType.TestSiteTicket => "Events/TEST_SITE_TICKETS_DESCRIPTION_KEY",
        EInventoryType.Medal => "MEDAL_DESCRIPTION_KEY",
        _ => "",
    };

    /// <summary>Returns the text key of where a player gets the item. If there is no such text, that of its description.</summary>
    public static string GetSourceKey(EInventoryType type, int subType) => type switch
    {
        EInventoryType.SoftCurrency => "Ui/GOLD_SOURCE",
        EInventoryType.HardCurrency => "Ui/GEMS_SOURCE",
        EInventoryType.EquipmentPiece => "Ui/PARTS_SOURCES",
        EInventoryType.CustomCurrency when subType == (int)ECustomCurrency.Chip => "Ui/CHIP_SOURCES",
        EInventoryType.TesterToken => "Events/TESTER_TOKEN_SOURCE",
        _ => GetCurrencyDescriptionKey(type, subType),
    };

    /// <summary>
    /// Builds the key from the name of the enum member, so a member called Rare would give
    /// "Attrs/RARE_KEY". Renaming a member of ERarityType therefore changes the key, and the texts
    /// have to be renamed with it. The invariant upper case keeps the key the same on every device:
    /// under Turkish rules, a small i would become a dotted capital İ and the key would no longer
    /// match. A value without a named member doesn't give an empty string as in the other methods,
    /// but its number: 99 becomes "Attrs/99_KEY".
    /// </summary>
    public static string GetRarityKey(ERarityType rarity) => $"Attrs/{rarity.ToString().ToUpperInvariant()}_KEY";

    /// <summary>Returns the text key of the reason for which a battle paid a reward.</summary>
    public static string GetRewardKey(EBattleRewardType type) => type switch
    {
        EBattleRewardType.Victory => "VICTORY_KEY",
        EBattleRewardType.TestSitePoints => "TEST_SITE",
        EBattleRewardType.Defeat => "DEFEAT_KEY",
        EBattleRewardType.WinStreak => "WIN_STREAK_KEY",
        EBattleRewardType.Premium => "PREMIUM_TITLE",
        EBattleRewardType.CoopWaves => "REWARD_SCREEN_COOP_WAVES_TEXT",
        EBattleRewardType.GoldenTicket => "COOP_GOLDEN_TICKET",
        EBattleRewardType.IncreasedByAds => "ADS_REWARD_KEY",
        EBattleRewardType.ReturnCoopTicket => "COOP_RETURN_TICKET_REWARD",
        _ => "",
    };
}
