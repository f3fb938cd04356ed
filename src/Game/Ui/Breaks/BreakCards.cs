using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services.Ads;
using Corvane.Services.Analytics;

namespace Corvane.Ui.Breaks;

/// <summary>A game without advertisers has breaks instead: a card that says so and counts down, over whatever is open.</summary>
public sealed class BreakCards(Screens screens, PlayerAccountData account, GameEventsController events, LocalStorage storage, IAnalytics analytics) : IAds
{
    public bool VideoAdShowing { get; private set; }

    public async Task<bool> ShowRewarded(AdPlacement placement)
    {
        if (VideoAdShowing) return false;
        VideoAdShowing = true;
        try
        {
            if (await screens.ShowScreenOnTopLayer<BreakScreen>() != ClosingResult.RewardSuccess) return false;
        }
        finally
        {
            VideoAdShowing = false;
        }
        account.AdsCount++;
        storage.Save(account);
        analytics.LogEvent("video_ads_watch", ("placement", placement));
        events.OnWatchedADS.Raise();
        return true;
    }
}
