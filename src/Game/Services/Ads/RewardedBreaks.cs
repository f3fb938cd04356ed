using Corvane.Data.Records.Offers;

namespace Corvane.Services.Ads;

/// <summary>Gives rewards for short breaks. A player who has bought the offer "NoAds" gets them without a break.</summary>
public sealed class RewardedBreaks(OffersStorageIndexData offers, IAds ads)
{
    /// <summary>Whether the player gets the rewards without a break.</summary>
    public bool AreFree => offers.HasOfferPurchased("NoAds");

    /// <summary>The name of the picture on a button that starts a break; null if the player gets the reward without one.</summary>
    public string? Sign => AreFree ? null : "ui/time";

    /// <summary>Shows a break, unless the player gets the reward without one.</summary>
    /// <returns>Whether the player gets the reward. False if he has ended the break early, or if another one is being shown.</returns>
    public async Task<bool> Take(AdPlacement placement) => AreFree || await ads.ShowRewarded(placement);
}
