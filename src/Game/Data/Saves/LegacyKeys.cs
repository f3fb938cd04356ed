/*
 * Maps each single-value key of the earliest saves to a record type and the name of a property in
 * it. LocalDataMigrator.Migrate goes through the pairs twice. First it takes those whose key is in
 * the store, reads the old text through the matching RecordField and sets the property. After the
 * changed records are handed to LocalStorage, it deletes all the listed keys, even those whose
 * value couldn't be converted. A key that is missing here is therefore neither moved nor deleted.
 */
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Passes;

namespace Corvane.Data.Saves;

/// <summary>
/// The keys of the earliest saves, which had a key for each value instead of records, and the properties that hold these values now.
/// </summary>
internal static class LegacyKeys
{
    /// <summary>
    /// Each text holds pairs of old key and property, split at single spaces and then at the equals
    /// sign. The compiler checks no property name here, so a renamed property must be renamed here
    /// too, or its old value is only logged as an error and lost. The old keys must stay exactly as
    /// the saves spell them. A text that goes on in a further piece needs the space before the
    /// closing quote: without it, LevelAccount and selected_emoji would become one unknown property
    /// name, and neither value would be moved.
    /// </summary>
    private static readonly (Type Record, string Fields)[] Rows =
    [
        (typeof(ApplicationLaunchData), "ver=LastLaunchVersion first_launch_sent=FirstLaunchSent launch_date=FirstLaunchDate datetime=CustomInGameDateDiff"),
        (typeof(ApplicationSettingsData), "sound_enable_key=SoundEnable emoji_enable_key=EmojiTalkEnable music_enable_key=MusicEnable"),
        (typeof(LegalData), "privacy_notice_showed=ShowedPrivacyNotice showed_cmp=ShowedCMP"),
        (typeof(GameSessionData), "last_session_date=LastSessionDate number_session_key=NumberSession prev_game_day=PreviousActiveGameDay"),
        (typeof(PlayerProfileData), "inited=InitializedProfileState"),
        (typeof(PlayerAccountData), "account_id=AccountID name_account=NameAccount avatar_id=AvatarID avatarFrame_id=AvatarFrameId level_account=LevelAccount "
            + "selected_emoji=SelectedEmoji"),
        (typeof(PvpPlayersData), "user_deck=UserDeck opp_deck=OpponentDeck"),
        (typeof(PlayerCurrencyData), "soft_currency=SoftCurrency hard_currency=HardCurrency custom_currency=CustomCurrency"),
        (typeof(PlayerRatingData), "rating_points=RatingPoints max_rating_points=MaxRatingPoints gone_season_m_rate=GoneSeasonMaxRating"),
        (typeof(BattleResultsData), "win_streak=WinStreak wins_count=PVPWinsCount loose_streak=LoseStreak completed_battles=PVPCompletedBattles "
            + "completed_entry_levels=CompletedEntryLevels without_f_online_count_battle=WithoutFakeOnlineCountBattle"),
        (typeof(BotsData), "bot_diff=BotDifficulty"),
        (typeof(TutorialData), "finished_turorial_key=FinishedTutorial finished_game_turorial_key=FinishedGameTutorial game_help=ShowGameHelp "
            + "hero_skill_help=ShowHeroSkillHelp"),
        (typeof(UIData), "count_opened_questions_screen=CountOpenedQuestsScreen last_showed_advice_id=LastShowedAdviceId "
            + "showed_fixed_advice=ShowedFixedAdvice lose_advice=ShowedAdviceItemOfLoseScreen "
            + "result_screen_without_clamp=ResultScreenWithoutReward is_claim_last_helper_chest=IsClaimLastHelperChest "
            + "close_screen_rating_figer_repeated_count=CloseScreenRatingFingerRepeatedCount "
            + "showed_gift_item_rating_finger=ShowedGiftItemRatingFinger showed_post_tutor_wiki_tower=ShowedPostTutorWikiTower "
            + "showed_post_tutor_wiki_boss=ShowedPostTutorWikiBoss ShowedInfoEquippedScreen=ShowedInfoEquippedScreen "
            + "save_ads_rating_tries=SaveLoseRatingWithAdsTries"),
        (typeof(MetaGameQuestsData), "meta_game_quest_reward_taken=MetaGameQuestActivityRewardTaken prem_meta_game_quest=IsPremiumMetaGameQuest"),
        (typeof(MetaGameSummonData), "legend_cards_for_summon=LegendCardsForSummon common_summon_generation=CommonSummonGenerationCount "
            + "legend_summon_generation=LegendSummonGenerationCount common_summon_generation_history=CommonSummonGenerationHistory "
            + "legend_summon_generation_history=LegendSummonGenerationHistory "
            + "last_legend_cards_for_summon_generated=LastLegendCardForSummonGenerated"),
        (typeof(BattlePassData), "premium_bp=IsPremiumBP bpp=BPPoints current_bp_season=CurrentBPSeason new_season_bp_skips=NewSeasonBpSkips "
            + "bp_standard_reward_taken=BPStandardRewardTaken bp_premium_reward_taken=BPPremiumRewardTaken bp_buffer_points=CurrentBPBufferPoints "
            + "bp_buffer_update_time=LastTimeBPBufferUpdated bp_buffer_refresh_tries=BPBufferRefreshTries"),
        (typeof(InventoryItemsData), "earned_rand_equip_pieces=EarnedRandomEquipmentPieces avatars_ids=AvatarsIds new_avatars_ids=NewAvatarsIds "
            + "frames_ids=AvatarFramesIds new_frames_ids=NewAvatarFramesIds"),
        (typeof(RateUsData), "accepted_rateus=AcceptedRateUs rateus_lastday=RateUsShowCount rateus_lastday=LastGameDayRateUsShowed"),
        (typeof(PremiumStatusData), "prem_free_shop_refresh=PremiumStatusFreeShopRefreshTries prem_free_lose=PremiumStatusFreeLoseCount "
            + "prem_expire_reward=PremiumAsRewardExpireDate"),
        (typeof(NotificationsData), "notif_last_word=NotificationDailyLastWordIndex notif_daily_date=NotificationDailyLastDate "
            + "notif_status=NotificationsStatus "
            + "notif_start=NotificationStartHour notif_end=NotificationEndHour turnonnotif_lastshow=TurnOnNotificationsOfferLastShow "
            + "turnonnotif_count=TurnOnNotificationsOfferShowCount"),
        (typeof(MetaGameDecksData), "was_use_genearator=WasUseDeckGeneratorWithNotFoundLegendaryCharacter"),
    ];

    /// <summary>
    /// Splits the rows anew each time it is enumerated. The first pair of the first row gives the
    /// key ver, the type ApplicationLaunchData and the property LastLaunchVersion. Two spaces in a
    /// row would give an empty pair without a second part, and the index 1 would throw while
    /// Migrate is still collecting the keys, outside its try block, so that no value at all would
    /// be moved.
    /// </summary>
    public static IEnumerable<(string Key, Type Record, string Property)> All =>
        from row in Rows
        from pair in row.Fields.Split(' ')
        let parts = pair.Split('=')
        select (parts[0], row.Record, parts[1]);
}
