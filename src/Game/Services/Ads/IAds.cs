namespace Corvane.Services.Ads;

/// <summary>Rewarded breaks: the player waits a moment and gets something for it.</summary>
public interface IAds
{
    /// <summary>Whether a break covers the game right now.</summary>
    bool VideoAdShowing { get; }

    /// <summary>Whether there are breaks without a reward at all.</summary>
    bool CanShowInterstitial { get; }

    /// <summary>False when the player ended the break early, or when another one is running.</summary>
    Task<bool> ShowRewarded(AdPlacement placement);

    /// <summary>A short break without a reward. False when another one is running.</summary>
    Task<bool> ShowInterstitial(AdPlacement placement);
}
