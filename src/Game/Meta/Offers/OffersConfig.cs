using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views.Stages;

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

/// <summary>What sets an offer apart from a plain pack. Each kind has a popup of its own.</summary>
public enum EOfferKind
{
    Pack,

    /// <summary>A legendary tower that the player doesn't have.</summary>
    LegendaryHot,

    /// <summary>Any legendary tower that he likes.</summary>
    LegendaryChoice,

    /// <summary>A hero whom he doesn't have.</summary>
    NewHero,

    /// <summary>Cards for a hero who has just begun; each pack can be taken.</summary>
    InstantHeroUpgrade,

    /// <summary>Cards for a legendary tower that has just begun; one of the packs.</summary>
    FastStart,

    /// <summary>Three towers that lack one card each. The packs are for levels 7, 8 and 9.</summary>
    RemainingOneCard,

    /// <summary>The same again, a little every day.</summary>
    Mine,

    /// <summary>Grows with each victory.</summary>
    MoneyBox,

    /// <summary>One pack after the other.</summary>
    Labyrinth,
}

/// <summary>What the player must be like, besides his rank.</summary>
public enum EOfferRequirement
{
    NotActivePremNow,
    HadPremAndNoActiveNow,
    AvailableTalent,
    TestSiteActive,

    /// <summary>The last accumulators were bought a while ago.</summary>
    AccumulatorRollback,

    /// <summary>He wished for a legendary tower, or has few offers.</summary>
    LegendaryChoice,
}

/// <param name="Product">Of the price list.</param>
/// <param name="Discount">In percent, only shown.</param>
/// <param name="NeedsBreak">It costs a short break.</param>
public sealed record OfferPack(string Product, [Limits(0, 100)] int Discount = 0, bool NeedsBreak = false)
{
    /// <summary>In offers about a card, a random card stands for it.</summary>
    public IReadOnlyList<InventoryItem> Rewards { get; init; } = [];

    /// <summary>The same with cards of a certain tower or hero.</summary>
    public OfferPack For(EInventoryType card, int id) => this with
    {
        Rewards = [.. Rewards.Select(item => item.InventoryType is EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity
            ? new(card, item.Count, id)
            : item)],
    };
}

/// <param name="Priority">The lowest comes first.</param>
public sealed record OfferFullData(
    string Id, int Priority, [Limits(1, 24 * PurchaseLimits.DaysOfOffers)] int DurationHours, IReadOnlyList<OfferPack> Packs)
{
    public EOfferKind Kind { get; init; }

    /// <summary>Off, it stays in the table but comes to nobody.</summary>
    public bool Active { get; init; } = true;

    public int MinRank { get; init; }

    public int MaxRank { get; init; } = int.MaxValue;

    public int BattleCount { get; init; }

    /// <summary>For players who have more than these.</summary>
    [Limits(-1)]
    public int Accumulators { get; init; } = -1;

    /// <summary>For players who have taken so many levels of the pass.</summary>
    public int PassRewards { get; init; }

    /// <summary>How often it can be taken in all; 0 for any number.</summary>
    public int StockLimit { get; init; }

    /// <summary>The pause after it was taken.</summary>
    public int RollbackHours { get; init; }

    /// <summary>The pause after it has ended. With 0 it never comes back.</summary>
    public int RecurringHours { get; init; }

    /// <summary>The pause until the same card is offered again. With 0 it never is.</summary>
    public int ContextRecurringHours { get; init; }

    /// <summary>Comes once, however it ended.</summary>
    public bool DisplayOnce { get; init; }

    /// <summary>Another offer that must have been taken before.</summary>
    public string? BoughtOffer { get; init; }

    public string? NotBoughtOffer { get; init; }

    /// <summary>Another offer that must have come before.</summary>
    public string? DemoDependency { get; init; }

    /// <summary>Another offer that must have come and ended.</summary>
    public string? ExpiredDependency { get; init; }

    /// <summary>Offers beside which it doesn't come.</summary>
    public IReadOnlyList<string> NotIdle { get; init; } = [];

    public IReadOnlyList<EOfferRequirement> Requirements { get; init; } = [];

    public string LocalizationKey => $"Offers/{Id}";

    /// <summary>For offers about a card: what it must be.</summary>
    public ERarityType Rarity => (ERarityType)Packs[0].Rewards[0].SubType;
}

public sealed class OffersCheck(OffersConfig config, ShopConfig shop) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var offer in config.Offers)
        {
            if (offer.Packs.Count == 0) yield return $"offers.json: offer {offer.Id} has nothing to sell";
            if (offer.Kind == EOfferKind.Pack && !OfferStages.Exists(offer.Id)) yield return $"offers.json: offer {offer.Id} has no stage";
            if (offer.Kind == EOfferKind.RemainingOneCard && offer.Packs.Count != ContextFactory.OneCardLevels.Length)
                yield return $"offers.json: offer {offer.Id} needs a pack for each level";
            foreach (var pack in offer.Packs.Where(pack => !shop.PriceByShopProducts.ContainsKey(pack.Product)))
                yield return $"offers.json: offer {offer.Id} has no price for {pack.Product}";
            foreach (var other in offer.NotIdle.Concat([offer.BoughtOffer, offer.NotBoughtOffer, offer.DemoDependency, offer.ExpiredDependency]))
                if (other is not null && config.Offers.All(known => known.Id != other))
                    yield return $"offers.json: offer {offer.Id} waits for {other}, which doesn't exist";
        }
        foreach (var twin in config.Offers.CountBy(static offer => offer.Id).Where(static id => id.Value > 1))
            yield return $"offers.json: there are several offers {twin.Key}";
    }
}
