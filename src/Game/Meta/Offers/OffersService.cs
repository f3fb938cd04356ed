using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Ranks;
using Corvane.Ui.Items;

namespace Corvane.Meta.Offers;

public sealed class OffersFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(OffersService), typeof(OfferPace)];
}

/// <summary>Offers that fit the player come one by one, run for their time, and are taken once.</summary>
public sealed class OffersService(
    OffersConfig config,
    OffersStorageIndexData data,
    ShopStateData markers,
    RatingController ranks,
    BattleResultsData battles,
    CurrencyService currencies,
    PremiumStatusController premium,
    PremiumStatusData premiumData,
    CharactersStateData characters,
    TalentsConfig talents,
    OfferPace pace,
    DateTimeService clock,
    LocalStorage storage) : IUpToDate, INews
{
    private const int LowerCapRank = 6, CapBefore = 9, CapAfter = 6;

    public event Action? Changed;

    public int Ready => 0;

    public int New => GetActive().Count(offer => markers.ShowMarkerForOffer(KeyOf(offer)));

    /// <summary>Those that run now.</summary>
    public IReadOnlyList<IdleOfferInfo> GetActive() => [.. data.IdleOffers.Where(IsActive)];

    public OfferFullData GetFullData(IdleOfferInfo offer) => config.Offers.First(full => full.Id == offer.Id);

    public DateTime ActiveEndsAt(IdleOfferInfo offer) =>
        new DateTime(offer.DisplayedAtTicks, DateTimeKind.Local).AddHours(GetFullData(offer).DurationHours);

    public Deal GetDeal(IdleOfferInfo offer)
    {
        var full = GetFullData(offer);
        return new($"offer_{offer.Id}", full.Rewards)
        {
            Product = full.Product,
            Appearance = $"{offer.Id} {offer.DisplayedAtTicks}",
            IsLeft = () => data.IdleOffers.Contains(offer) && IsActive(offer),
            Grant = () => Complete(offer),
        };
    }

    /// <summary>The offer that may come by itself now, if any.</summary>
    public OfferFullData? GetNext()
    {
        if (!pace.MayCome(ranks.MaxRank < LowerCapRank ? CapBefore : CapAfter)) return null;
        return config.Offers.Where(Fits).MinBy(static offer => offer.Priority);
    }

    /// <summary>Its time begins.</summary>
    public IdleOfferInfo Begin(OfferFullData full)
    {
        var offer = new IdleOfferInfo { Id = full.Id, Context = new DefaultContext(), DisplayedAtTicks = clock.Now.Ticks };
        data.IdleOffers.Add(offer);
        markers.AddMarkersOnOfferCreate(KeyOf(offer));
        data.DisplayedOffersByMoments.RemoveAll(moment => moment.Id == full.Id);
        data.DisplayedOffersByMoments.Add(new() { Id = full.Id, Context = offer.Context, DisplayedAt = offer.DisplayedAtTicks });
        Save();
        return offer;
    }

    /// <summary>The player has looked at all of them.</summary>
    public void MarkSeen()
    {
        if (New == 0) return;
        foreach (var offer in data.IdleOffers) markers.RemoveMarkerOnOffer(KeyOf(offer));
        Save();
    }

    public void BringUpToDate()
    {
        foreach (var offer in data.IdleOffers.Where(offer => !IsActive(offer)).ToArray()) Remove(offer);
    }

    private bool IsActive(IdleOfferInfo offer) => config.Offers.Any(full => full.Id == offer.Id) && ActiveEndsAt(offer) > clock.Now;

    /// <summary>Each appearance has a moment of its own.</summary>
    private static int KeyOf(IdleOfferInfo offer) => unchecked((int)(offer.DisplayedAtTicks / TimeSpan.TicksPerMillisecond));

    private bool IsBack(long ticks, TimeSpan wait) => ticks == 0 || DateTimeService.IsBack(new DateTime(ticks), clock.Now, wait);

    private bool Fits(OfferFullData offer)
    {
        if (ranks.CurrentRank < offer.MinRank || ranks.CurrentRank > offer.MaxRank || battles.CommonCompletedBattles.Value < offer.BattleCount) return false;
        if (currencies.GetCurrencyCount(ECustomCurrency.Accumulator) <= offer.Accumulators || GetActive().Any(active => active.Id == offer.Id)) return false;
        if (offer.StockLimit > 0 && data.Purchases.Count(purchase => purchase.Id == offer.Id) >= offer.StockLimit) return false;
        if (data.DisplayedOffersByMoments.Find(moment => moment.Id == offer.Id) is { } shown
            && (offer.RollbackHours == 0 || !IsBack(shown.DisplayedAt, TimeSpan.FromHours(offer.DurationHours + offer.RollbackHours)))) return false;
        return offer.Need switch
        {
            EOfferRequirement.NotActivePremNow => !premium.Active,
            EOfferRequirement.HadPremAndNoActiveNow => !premium.Active && premiumData.PremiumWasBought,
            EOfferRequirement.AvailableTalent => talents.Talents.Any(talent => !talent.IsInDevelopment
                && characters.FindById(talent.TowerId) is { Found: true } card && card.Level >= talent.Level),
            _ => true,
        };
    }

    private void Complete(IdleOfferInfo offer)
    {
        data.Purchases.Add(new() { Id = offer.Id, Context = offer.Context, PurchasedAt = clock.Now.Ticks });
        Remove(offer);
    }

    private void Remove(IdleOfferInfo offer)
    {
        data.IdleOffers.Remove(offer);
        markers.OffersInShopMarkersOnCreate.Remove(KeyOf(offer));
        Save();
    }

    private void Save()
    {
        storage.Save(data);
        storage.Save(markers);
        Changed?.Invoke();
    }
}
