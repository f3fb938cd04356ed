using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;

namespace Corvane.Ui.Breaks;

/// <summary>Short breaks in place of advertisements: each is a popup over all screens that counts down.</summary>
public sealed class BreakCards(
    Screens screens, PlayerAccountData account, BattleResultsData battles, GameEventsController events, LocalStorage storage, AnalyticsHelper analytics) : IAds
{
    /// <summary>Whether a break is open.</summary>
    public bool VideoAdShowing { get; private set; }

    /// <summary>For developers: whether breaks are skipped, and count as watched to the end.</summary>
    public bool DisplaySkip { get; set; }

    /// <summary>Whether there are breaks with a reward. Developers can switch them off.</summary>
    public bool CanShowRewarded { get; set; } = true;

    /// <summary>Whether there are breaks between battles, without a reward. Developers can switch them off.</summary>
    public bool CanShowInterstitial { get; set; } = true;

    public async Task<bool> ShowRewarded(AdPlacement placement)
    {
        if (VideoAdShowing || !CanShowRewarded) return false;
        var isWhole = await Show("rewarded", placement, static _ => { }) == ClosingResult.RewardSuccess;
        if (isWhole) events.OnWatchedADS.Raise();
        return isWhole;
    }

    public async Task<bool> ShowInterstitial(AdPlacement placement)
    {
        if (VideoAdShowing || !CanShowInterstitial) return false;
        await Show("interstitial", placement, static screen => screen.BeShort());
        return true;
    }

    private async Task<ClosingResult> Show(string type, AdPlacement placement, Action<BreakScreen> initialize)
    {
        VideoAdShowing = true;
        var result = ClosingResult.RewardSuccess;
        try
        {
            analytics.LogEvent("video_ads_available", ("ad_type", type), ("placement", placement), ("result", "available"));
            analytics.LogEvent("video_ads_started", ("ad_type", type), ("placement", placement), ("result", "started"));
            if (!DisplaySkip) result = await screens.ShowScreenOnTopLayer(initialize);
        }
        finally
        {
            VideoAdShowing = false;
        }
        var isWhole = result == ClosingResult.RewardSuccess;
        account.AdsCount++;
        storage.Save(account);
        analytics.LogEvent(
            "video_ads_watch",
            ("ad_type", type), ("placement", placement), ("result", isWhole ? "watched" : "canceled"), ("battle_count", battles.CommonCompletedBattles.Value));
        return result;
    }
}
