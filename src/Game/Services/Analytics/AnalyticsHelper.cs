using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Services.Notifications;

namespace Corvane.Services.Analytics;

/// <summary>Logs the events of the game, with a method for each that several features use. Can be used before the tables are loaded.</summary>
public sealed class AnalyticsHelper(IAnalytics analytics, BattleResultsData battles, CharactersStateData characters, Lazy<TowersConfig> towers)
{
    /// <summary>Logs an event that only one feature uses.</summary>
    public void LogEvent(string eventName, params IEnumerable<(string Key, object? Value)> parameters) => analytics.LogEvent(eventName, parameters);

    public void LogLoadingApplication(string stepName) => analytics.LogEvent("loading", ("step_name", stepName));

    public void LogTutorial(string stepName) => analytics.LogEvent("tutorial", ("step_name", stepName));

    /// <summary>Logs that a session has begun, with the player's cards and what their next levels still cost.</summary>
    public void LogSessionStart() => analytics.LogEvent("session_start", DescribeCollection());

    /// <summary>Logs that the player has received or spent a currency.</summary>
    /// <param name="placement">What the currency comes from or was spent on. If it is empty, nothing is logged.</param>
    public void LogCurrency(string eventName, int value, int balance, string placement)
    {
        if (value != 0 && placement.Length > 0)
            analytics.LogEvent(eventName, ("value", value), ("placement", placement), ("balance", balance));
    }

    public void LogCollectionAddCard(string type, int id, int level, int cards, string source) => analytics.LogEvent(
        "collection_receipt",
        ("collection_type", type), ("collection_name_id", id), ("collection_lvl", level), ("collection_card", cards), ("source", source));

    public void LogCharacterUpgrade(int id) => LogCollectionUpgrade("pawn", id);

    public void LogHeroUpgrade(int id) => LogCollectionUpgrade("hero", id);

    public void LogEquipmentUpgrade(EEquipmentType type) => LogCollectionUpgrade("equip", (int)type);

    public void LogTalentUpgrade(int towerId, int section, IEnumerable<InventoryItem> price) => analytics.LogEvent(
        "talents_upgrade", ("pawn_id", towerId), ("currency", string.Join('/', price.Select(GetPriceText))), ("section", section));

    /// <param name="showCount">How often the player was asked until now, this time included.</param>
    public void LogNotificationPopup(string decision, int showCount) =>
        analytics.LogEvent("notification_popup_show", ("decision", decision), ("mode", "optin"), ("number_showing", showCount));

    /// <param name="inApp">Whether the game's window was in sight.</param>
    public void LogNotificationReceived(ENotificationId id, bool inApp) => analytics.LogEvent(
        "notification_received",
        ("notification_id", $"{(int)id}"), ("type", GetReminderKey(id)), ("is_launch", 0), ("in_app", inApp ? 1 : 0));

    /// <summary>Logs that the player has taken a deck that the game suggests.</summary>
    public void LogApplyDeckGeneration(int deckId, bool hasTowers, bool hasHero, int gameDay) => analytics.LogEvent(
        "autocombine", ("deck_id", deckId), ("all_fighters_available", hasTowers ? 1 : 0), ("hero_available", hasHero ? 1 : 0), ("gameday", gameDay));

    public void LogTapTab(string tabName, string screen = "", string button = "", string actionParam = "") =>
        analytics.LogEvent("tap", ("tap_name", tabName), ("screen", screen), ("button", button), ("action_param", actionParam));

    /// <summary>Logs that a screen was opened.</summary>
    /// <param name="battleResult">The result of the battle after which the screen was opened, if there was one.</param>
    public void LogWindow(string windowName, EBattleResultType battleResult = EBattleResultType.NONE) => analytics.LogEvent(
        "window",
        [("window_name", windowName), .. battleResult == EBattleResultType.NONE ? [] : new (string, object?)[] { ("battle_result", $"{battleResult}") }]);

    /// <summary>Logs that the player has seen a product, or the offer of a short break.</summary>
    public void LogImpression(string item) => analytics.LogEvent("impression", ("item", item));

    /// <summary>Logs that the player has claimed a reward of a pass.</summary>
    /// <param name="isMany">Whether it was claimed together with others.</param>
    /// <param name="seasonCount">How many seasons the player has seen, this one included.</param>
    /// <param name="type">The kind of pass.</param>
    public void LogBattlePassReward(int level, int season, bool isPremium, bool isMany, bool isSeasonOver, int seasonCount, string type = "regular_bp") =>
        analytics.LogEvent(
            "battle_pass_reward_got",
            ("bp_type", type), ("bp_reward_lvl", level), ("bp_reward_season", season), ("premium_battle_pass", isPremium),
            ("is_multirewarded", isMany), ("is_end_of_season_reached", isSeasonOver), ("bp_season_count", seasonCount));

    public void LogCritDamageReward(int level, bool isPremium) =>
        analytics.LogEvent("crit_damage_reward_got", ("reward_lvl", level), ("premium_crit_pass", isPremium));

    /// <summary>Logs that the player has cancelled the search for a rival.</summary>
    public void LogCancellingLoadingBattle(EBattleMode mode) =>
        analytics.LogEvent("fight_cancellation", ("battle_type", GetBattleTypeKey(mode)), ("battle_count", battles.CommonCompletedBattles.Value + 1));

    /// <summary>Logs that no rival was found, and that the player searches again.</summary>
    public void LogOpponentNotFound() => analytics.LogEvent("opponent_not_found", ("battle_count", battles.CommonCompletedBattles.Value + 1));

    /// <summary>Logs that the player has lost his connection, or has it back.</summary>
    /// <param name="hasDelivered">Whether events were delivered to their server a moment ago.</param>
    /// <param name="lossesOfDay">How often the connection was lost today.</param>
    public void LogInternetChecker(bool hasInternet, bool hasDelivered, int lossesOfDay) => analytics.LogEvent(
        "internet_checker",
        ("no_internet", hasInternet ? 0 : 1), ("reconnect", hasInternet ? 1 : 0), ("was_active_our_server", hasDelivered ? 1 : 0),
        ("no_internet_count_day", lossesOfDay));

    /// <summary>Logs that the player couldn't start a battle, as he is offline.</summary>
    public void LogInternetCheckerGateBlocked(double offlineSeconds) =>
        analytics.LogEvent("internet_checker_gate_blocked", ("offline_seconds", (int)Math.Round(offlineSeconds)));

    public void LogBattleStart(SceneDataTransfer scene) => analytics.LogEvent(
        "battle_start",
        ("battle_count", battles.CommonCompletedBattles.Value + 1),
        ("battle_count_session", battles.CompletedBattlesInSession.Value + 1),
        ("battle_type", GetBattleTypeKey(scene)),
        ("stage", scene.Stage),
        ("battle_id", scene.BattleID));

    /// <param name="details">Further values of the event, such as times, towers and damage.</param>
    public void LogBattleFinish(
        SceneDataTransfer scene, EBattleResultType result, params IEnumerable<(string Key, object? Value)> details) => analytics.LogEvent(
        "battle_finish",
        [
            ("battle_count", battles.CommonCompletedBattles.Value),
            ("battle_type", GetBattleTypeKey(scene)),
            ("result", result switch
            {
                EBattleResultType.WON => "win",
                EBattleResultType.LOSE => "lose",
                EBattleResultType.GIVEUP => "giveup",
                _ => "none",
            }),
            ("battle_id", scene.BattleID),
            .. details,
        ]);

    private static string GetReminderKey(ENotificationId id) => id switch
    {
        ENotificationId.BPPoints => "bp_points",
        ENotificationId.BPSeasonStarts or ENotificationId.BPSeasonEnds => "bp_season",
        ENotificationId.QuestsNew or ENotificationId.QuestsReset => "quests",
        ENotificationId.RaceOfChampionsStart or ENotificationId.RaceOfChampionsFinish => "race_of_champions",
        ENotificationId.TestSiteStart or ENotificationId.TestSiteEnd => "test_site",
        ENotificationId.UpdateTraderShop => "shop",
        ENotificationId.TestNotification => "test",
        // Those about days without the player have no names, only numbers.
        < ENotificationId.MortalShoppingStart => "retention",
        _ => "tournament",
    };

    private static string GetPriceText(InventoryItem price) => price.InventoryType switch
    {
        EInventoryType.SoftCurrency => $"soft_{price.Count}",
        EInventoryType.HardCurrency => $"hard_{price.Count}",
        _ => $"talents_token_{price.Count}",
    };

    /// <summary>The name of a battle's mode in events. Each mode of the test site has its own.</summary>
    private static string GetBattleTypeKey(SceneDataTransfer scene) =>
        scene.BattleMode != EBattleMode.TestSite ? GetBattleTypeKey(scene.BattleMode) : scene.TestSiteMode switch
        {
            ETestSiteMode.ClonesWar => "ts_clone_competition",
            ETestSiteMode.CommanderSelection => "ts_commander_selection",
            _ => "ts_dream_team",
        };

    private static string GetBattleTypeKey(EBattleMode mode) => mode switch
    {
        EBattleMode.Pvp => "pvp",
        EBattleMode.Coop => "coop",
        EBattleMode.ChallengeTower => "challenge_tower",
        EBattleMode.TestSite => "test_site",
        _ => "none",
    };

    /// <summary>
    /// Describes the player's cards. As an iterator, this only runs while the event is being logged, where an exception does no harm.
    /// </summary>
    private IEnumerable<(string Key, object? Value)> DescribeCollection()
    {
        var found = characters.CharacterStates.Where(state => state.Found && towers.Value.CheckTowerId(state.Id))
            .Select(state => (State: state, Next: towers.Value.GetLevelDataForNextLevel(state.Level, towers.Value.GetConfigByTowerId(state.Id).RarityType)))
            .ToList();
        yield return ("session_list_id", string.Join(',', found.Select(card => card.State.Id)));
        yield return ("session_list_lvl", string.Join(',', found.Select(card => card.State.Level)));
        yield return ("session_list_card", string.Join(',', found.Select(card => card.State.Cards)));
        yield return ("session_list_card_upg", string.Join(',', found.Select(card => card.Next.CardsCount - card.State.Cards)));
        yield return ("session_list_soft", string.Join(',', found.Select(card => card.Next.SoftCurrency)));
    }

    private void LogCollectionUpgrade(string type, int id) =>
        analytics.LogEvent("collection_upgrade", ("collection_type", type), ("collection_name_id", id));
}
