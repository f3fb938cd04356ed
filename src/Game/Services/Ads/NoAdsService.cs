using Corvane.Data.Records.Offers;

namespace Corvane.Services.Ads;

/// <summary>Whoever took the offer gets the rewards of breaks without the breaks.</summary>
public sealed class NoAdsService(OffersStorageIndexData offers)
{
    public bool IsActive => offers.HasOfferPurchased("NoAds");
}
