using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Shop;

namespace Corvane.Meta.Offers;

[Table("offers")]
public sealed class OffersConfig
{
    /// <summary>From a game day on, so many seconds lie between two offers that come by themselves.</summary>
    public required IReadOnlyList<int[]> OfferShowTimeoutInSeconds { get; init; }

    /// <summary>Before it, none comes ahead of a session's first battle.</summary>
    public required int DisplayOnStartApplicationFromGameDay { get; init; }

    public required IReadOnlyList<OfferFullData> Offers { get; init; }

    public TimeSpan GetDisplayTimeout(int gameDay) =>
        TimeSpan.FromSeconds((OfferShowTimeoutInSeconds.LastOrDefault(step => step[0] <= gameDay) ?? OfferShowTimeoutInSeconds[0])[1]);
}

/// <summary>What the player must be like, besides his rank.</summary>
public enum EOfferRequirement
{
    None,
    NotActivePremNow,
    HadPremAndNoActiveNow,
    AvailableTalent,
}

/// <param name="Priority">The lowest comes first.</param>
/// <param name="RollbackHours">The pause after it was taken or ran out. With 0 it never comes back.</param>
/// <param name="StockLimit">How often it can be taken in all; 0 for any number.</param>
/// <param name="Accumulators">For players who have more than these.</param>
public sealed record OfferFullData(
    string Id,
    int Priority,
    string Product,
    IReadOnlyList<InventoryItem> Rewards,
    int MinRank,
    int DurationHours,
    int MaxRank = int.MaxValue,
    int RollbackHours = 0,
    int StockLimit = 0,
    int BattleCount = 0,
    int Accumulators = -1,
    int Discount = 0,
    EOfferRequirement Need = EOfferRequirement.None)
{
    public string LocalizationKey => $"Offers/{Id}";
}

public sealed class OffersCheck(OffersConfig config, ShopConfig shop) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var offer in config.Offers)
        {
            if (offer.DurationHours < 1) yield return $"Offer {offer.Id} ends when it begins";
            if (!shop.PriceByShopProducts.ContainsKey(offer.Product)) yield return $"Offer {offer.Id} has no price";
        }
    }
}
