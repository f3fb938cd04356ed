using Corvane.Data.Records.Offers;

namespace Corvane.Services.Ads;

/// <summary>What the player gets for waiting a break. Whoever took the offer gets it without the wait.</summary>
public sealed class RewardedBreaks(OffersStorageIndexData offers, IAds ads)
{
    public bool AreFree => offers.HasOfferPurchased("NoAds");

    /// <summary>The picture on a button that leads to a break.</summary>
    public string? Sign => AreFree ? null : "ui/time";

    /// <summary>False when the player ended the break early, or when another one is running.</summary>
    public async Task<bool> Take(AdPlacement placement) => AreFree || await ads.ShowRewarded(placement);
}
