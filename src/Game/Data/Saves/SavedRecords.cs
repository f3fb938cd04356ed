using Corvane.Data.Records;
using Corvane.Data.Records.Events;

namespace Corvane.Data.Saves;

/// <summary>All records with their keys in the store, in the order in which they are loaded and saved.</summary>
public static class SavedRecords
{
    private static readonly (Type Type, string Key)[] Table =
    [
        (typeof(ApplicationLaunchData), "application_launch_data"),
        (typeof(ApplicationSettingsData), "application_settings_data"),
        (typeof(LegalData), "legel_data"),
        (typeof(NetworkData), "network_data"),
        (typeof(InterstitialAdsData), "interstitial_ads_data"),
        (typeof(GameSessionData), "game_session_data"),
        (typeof(PlayerProfileData), "player_profile_data"),
        (typeof(PlayerAccountData), "player_account_data"),
        (typeof(PlayerCurrencyData), "player_currency_data"),
        (typeof(PlayerRatingData), "player_rating_data"),
        (typeof(PlayerCritRewardsData), "player_crit_rewards_data"),
        (typeof(PvpPlayersData), "pvp_players_data"),
        (typeof(CoopPlayerData), "coop_player_data"),
        (typeof(BattleResultsData), "battle_results_data"),
        (typeof(BotsData), "bots_data"),
        (typeof(TutorialData), "tutorial_data"),
        (typeof(UIData), "ui_data"),
        (typeof(MetaGameQuestsData), "meta_game_quests_data"),
        (typeof(MetaGameSummonData), "meta_game_summon_data"),
        (typeof(MetaGameDecksData), "meta_game_decks_data"),
        (typeof(MetaGameOffersData), "meta_game_offers_data"),
        (typeof(BattlePassData), "battle_pass_data"),
        (typeof(ChampionsBattlePassData), "champions_battle_pass_data"),
        (typeof(InventoryItemsData), "inventory_items_data"),
        (typeof(RateUsData), "rate_us_data"),
        (typeof(PremiumStatusData), "premium_status_data"),
        (typeof(NotificationsData), "notifications_data"),
        (typeof(TestSitePlayerData), "test_site_player_data"),
        (typeof(TestSiteShopData), "test_site_shop_data"),
        (typeof(TestSitePassData), "test_site_pass_data"),
        (typeof(SurvivorsLuckPlayerData), "survivors_luck_player_data"),
        (typeof(SurvivorsLuckRewardsData), "survivors_luck_rewards_data"),
        (typeof(ShopTutorialData), "shop_tutorial_data"),
        (typeof(QuestsData), "quest_data_key"),
        (typeof(DeckStateData), "deck_state"),
        (typeof(CharactersStateData), "chars_state"),
        (typeof(EquipmentsStateData), "equips_state"),
        (typeof(HeroesStateData), "heroes_state"),
        (typeof(EmojisStateData), "emojis_state"),
        (typeof(OffersStorageIndexData), "offers"),
        (typeof(SeasonOffersData), "season_offers"),
        (typeof(ShopStateData), "shop_state"),
        (typeof(RatingScreenStateData), "rating_screen_state"),
        (typeof(MetaGameActivityData), "meta_game"),
        (typeof(FingerTutorialProgressData), "finger_tutor_progress"),
        (typeof(ProfileStatisticData), "battle_stat"),
        (typeof(MailBoxData), "mailbox"),
        (typeof(DnaData), "dna"),
    ];

    private static readonly Dictionary<Type, string> KeysByType = Table.ToDictionary(row => row.Type, row => row.Key);

    public static IEnumerable<Type> Types => Table.Select(row => row.Type);

    public static IEnumerable<string> Keys => Table.Select(row => row.Key);

    public static string KeyOf(ISaveData record) => KeysByType[record.GetType()];
}
