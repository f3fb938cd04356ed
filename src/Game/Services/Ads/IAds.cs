namespace Corvane.Services.Ads;

/// <summary>Shows short breaks, which the game has in place of advertisements. For some of them, the player gets a reward.</summary>
public interface IAds
{
    /// <summary>Whether a break is being shown at the moment.</summary>
    bool VideoAdShowing { get; }

    /// <summary>Whether there are breaks without a reward.</summary>
    bool CanShowInterstitial { get; }

    /// <summary>Shows a break with a reward.</summary>
    /// <returns>Whether the player gets the reward. False if he has ended the break early, or if another one is being shown.</returns>
    Task<bool> ShowRewarded(AdPlacement placement);

    /// <summary>Shows a break without a reward.</summary>
    /// <returns>False if no break was shown, for example since another one is being shown.</returns>
    Task<bool> ShowInterstitial(AdPlacement placement);
}
