using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Services.Ads;

namespace Corvane.Meta.Breaks;

/// <summary>Whether a short break was shown after a battle.</summary>
public enum InterstitialShowResult
{
    Shown = 0,

    /// <summary>The player has no short breaks, or none can be shown now.</summary>
    NotReady = 1,

    /// <summary>The last short break or the start of the game was too recent.</summary>
    Cooldown = 2,
}

/// <summary>Decides whether a short break follows a battle, and shows it.</summary>
public sealed class InterstitialFlowController(
    IAds ads,
    InterstitialAdsSettings settings,
    InterstitialAdsData data,
    PlayerAccountData account,
    BattlePassData pass,
    PremiumStatusController premium,
    RewardedBreaks breaks,
    TutorialData tutorial,
    GameEventsController events,
    DateTimeService time,
    LocalStorage storage,
    ILogger logger) : IStartStep
{
    private DateTime _started;

    /// <summary>Ignores all pauses between short breaks, for developers.</summary>
    public bool SkipsPauses { get; set; }

    /// <summary>Whether the player has no short breaks between battles now, for example because he has the premium status.</summary>
    public bool AccountFree => WhyFree is not null;

    /// <summary>The reason why <see cref="AccountFree"/> is true, for developers. Null if it is false.</summary>
    public string? WhyFree =>
        account.BoughtInterstitialFree ? "bought off"
        : breaks.AreFree ? "all breaks are bought off"
        : premium.Active ? "premium status"
        : pass.IsPremiumBP.Value ? "golden pass"
        : tutorial.IsActive ? "tutorial"
        : time.GameDay < settings.FirstGameDay ? $"day {time.GameDay} of {settings.FirstGameDay}"
        : null;

    public void Start()
    {
        _started = time.Now;
        events.OnWatchedADS.Listen(() =>
        {
            data.LastRewardedSuccessDate = time.Now;
            storage.Save(data);
        });
    }

    /// <summary>Shows a short break after a battle if one is due. Never throws, so that the player always gets back to the menu.</summary>
    public async Task<InterstitialShowResult> TryShowInterstitialFlow(AdPlacement placement)
    {
        var result = Check();
        if (result != InterstitialShowResult.Shown) return result;
        try
        {
            if (!await ads.ShowInterstitial(placement)) return InterstitialShowResult.NotReady;
            account.InterstitialCount++;
            data.LastInterstitialShowDate = time.Now;
            storage.Save(account);
            storage.Save(data);
        }
        catch (Exception exception)
        {
            logger.PrintError($"The break after the battle: {exception}");
        }
        return result;
    }

    /// <summary>Returns whether a short break could be shown now.</summary>
    public InterstitialShowResult Check()
    {
        if (AccountFree || ads.VideoAdShowing || !ads.CanShowInterstitial) return InterstitialShowResult.NotReady;
        var mayShow = SkipsPauses
            || HasPassed(_started, settings.SkipAfterStart)
            && HasPassed(data.LastInterstitialShowDate, settings.SkipAfterInterstitial)
            && HasPassed(data.LastRewardedSuccessDate, settings.SkipAfterRewarded);
        return mayShow ? InterstitialShowResult.Shown : InterstitialShowResult.Cooldown;
    }

    private bool HasPassed(DateTime date, int seconds) => seconds < 1 || (time.Now - date).TotalSeconds >= seconds;
}
