/*
 * Names the occasions that callers pass to RewardedBreaks.Take and IAds. When a value is a
 * parameter of an event, Analytics.LogEvent turns it into text through
 * EnumExtensions.AnalyticsName, which finds the member by reflection and reads its attribute. Each
 * number must stay unique, since that lookup goes from the number to one member's name.
 */
using Corvane.Services.Analytics;

namespace Corvane.Services.Ads;

/// <summary>Where in the game a short break is offered, and so what the player gets for it.</summary>
public enum AdPlacement
{
    /// <summary>
    /// Also the value of an AdPlacement that was never set, as its number is 0.
    /// </summary>
    [AnalyticsName("default")]
    Default = 0,

    /// <summary>
    /// The same text as the member's name, but stated here, so that renaming the member leaves the
    /// events unchanged.
    /// </summary>
    [AnalyticsName("ShopRefreshTrader")]
    ShopRefreshTrader = 1,

    [AnalyticsName("HelperChest")]
    HelperChest = 2,

    [AnalyticsName("WinChest")]
    WinChest = 3,

    [AnalyticsName("quest_refresh")]
    QuestRefresh = 4,

    [AnalyticsName("quest_rv")]
    QuestOneAdsComplete = 5,

    [AnalyticsName("shop_ads_accum")]
    ShopAdsAccum = 6,

    /// <summary>
    /// Logged as "foray_rv"; without the attribute, the fallback would log
    /// "MetaGameActivityRvQuest".
    /// </summary>
    [AnalyticsName("foray_rv")]
    MetaGameActivityRvQuest = 7,

    [AnalyticsName("Offer")]
    Offer = 8,

    [AnalyticsName("save_lose_rating")]
    SaveLoseRating = 9,

    [AnalyticsName("recover_bp_buffer")]
    RecoverBPBuffer = 10,

    [AnalyticsName("challenge_quest_refresh")]
    ChallengeQuestRefresh = 11,

    [AnalyticsName("increase_coop_reward")]
    IncreaseCoopReward = 12,

    [AnalyticsName("coop_bonus_soft")]
    CoopBonusSoft = 13,

    [AnalyticsName("crit_reward_claim")]
    CritRewardClaim = 14,

    [AnalyticsName("ts_ticket")]
    TestSiteTicket = 15,

    [AnalyticsName("coop_ticket_back_on_leave")]
    CoopTicketBackOnLeave = 16,

    [AnalyticsName("shop_ads_roulette")]
    ShopAdsRoulette = 17,

    [AnalyticsName("rating_double")]
    RatingDouble = 18,

    [AnalyticsName("shop_free_double")]
    ShopFreeDouble = 19,

    [AnalyticsName("career_quest_double")]
    CareerQuestDouble = 20,

    [AnalyticsName("battle_result")]
    BattleResult = 21,

    [AnalyticsName("mail_read")]
    MailRead = 22,

    [AnalyticsName("increase_pvp_reward")]
    IncreasePvpReward = 23,

    [AnalyticsName("tournament_reward_double")]
    TournamentRewardDouble = 24,

    [AnalyticsName("shop_ads_roulette_double")]
    ShopAdsRouletteDouble = 25,

    [AnalyticsName("shop_character_upgrade_rv")]
    CharacterUpgradeRV = 26,

    [AnalyticsName("summon_legendary_rv")]
    SummonLegendaryRV = 27,

    [AnalyticsName("crit_reward_double")]
    CritRewardDouble = 28,

    /// <summary>
    /// A number above this one has no member, so 30 would be logged as "30".
    /// </summary>
    [AnalyticsName("shop_trader_reward_double")]
    TraderRewardDouble = 29,
}
