using Corvane.Config;
using Corvane.Data;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views.Stages;

namespace Corvane.Meta.Offers;

/// <summary>The table of the offers that come to the player by themselves, and the pace at which they come.</summary>
[Table("offers")]
public sealed class OffersConfig
{
    /// <summary>
    /// The pauses between two offers that open by themselves. Each entry is a game day, and the seconds that count from that day on.
    /// </summary>
    public required IReadOnlyList<int[]> OfferShowTimeoutInSeconds { get; init; }

    /// <summary>The game day from which on offers may open before the first battle of a session.</summary>
    public required int DisplayOnStartApplicationFromGameDay { get; init; }

    public required IReadOnlyList<OfferFullData> Offers { get; init; }

    /// <summary>The pause between two offers that open by themselves, on the given game day.</summary>
    public TimeSpan GetDisplayTimeout(int gameDay) =>
        TimeSpan.FromSeconds((OfferShowTimeoutInSeconds.LastOrDefault(step => step[0] <= gameDay) ?? OfferShowTimeoutInSeconds[0])[1]);
}

/// <summary>The special rules that an offer follows. Each kind has a popup of its own.</summary>
public enum EOfferKind
{
    /// <summary>Packs with fixed content, without special rules.</summary>
    Pack,

    /// <summary>Cards of a legendary tower that the player doesn't have.</summary>
    LegendaryHot,

    /// <summary>Cards of a legendary tower that the player chooses.</summary>
    LegendaryChoice,

    /// <summary>Cards of a hero that the player doesn't have.</summary>
    NewHero,

    /// <summary>Cards for a hero who is still at his first level. Each of the packs can be bought.</summary>
    InstantHeroUpgrade,

    /// <summary>Cards for a legendary tower that is still at its first level. Only one of the packs can be bought.</summary>
    FastStart,

    /// <summary>One card each for three towers that lack just that card for their next level. The packs are for towers of level 7, 8 and 9.</summary>
    RemainingOneCard,

    /// <summary>Pays its main reward at once, and a tenth of it on each of the following days.</summary>
    Mine,

    /// <summary>A jar whose content grows with each victory until the player takes it.</summary>
    MoneyBox,

    /// <summary>A chain of packs, which can only be taken one after the other.</summary>
    Labyrinth,
}

/// <summary>Conditions on the player that an offer can set, besides those with a number or an id. <see cref="OfferFilters"/> checks them.</summary>
public enum EOfferRequirement
{
    /// <summary>The premium status isn't active.</summary>
    NotActivePremNow,
    /// <summary>The player had the premium status before, but it isn't active now.</summary>
    HadPremAndNoActiveNow,
    /// <summary>The player has a use for talent tokens.</summary>
    AvailableTalent,
    TestSiteActive,

    /// <summary>The last purchase of accumulators is a while ago.</summary>
    AccumulatorRollback,

    /// <summary>
    /// The player has tried a deck with a legendary tower that he lacks, or had few offers lately. Always met below rank 7 and above rank 13.
    /// </summary>
    LegendaryChoice,
}

/// <summary>A part of an offer with a price of its own.</summary>
/// <param name="Product">The id of its price in the shop's price list.</param>
/// <param name="Discount">In percent. It is only shown, and doesn't change the price.</param>
/// <param name="NeedsBreak">Whether the player pays with a short break.</param>
public sealed record OfferPack(string Product, [Limits(0, 100)] int Discount = 0, bool NeedsBreak = false)
{
    /// <summary>What the player gets. In offers about a card, it contains a random card, which <see cref="For"/> replaces.</summary>
    public IReadOnlyList<InventoryItem> Rewards { get; init; } = [];

    /// <summary>Returns a copy of the pack in which cards of a certain tower or hero replace the random ones.</summary>
    public OfferPack For(EInventoryType card, int id) => this with
    {
        Rewards = [.. Rewards.Select(item => item.InventoryType is EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity
            ? new(card, item.Count, id)
            : item)],
    };
}

/// <summary>An offer of the table: what it sells, to whom it comes, how long it runs, and when it comes again.</summary>
/// <param name="Priority">Of all offers that fit the player, the one with the lowest number comes first.</param>
public sealed record OfferFullData(
    string Id, int Priority, [Limits(1, 24 * PurchaseLimits.DaysOfOffers)] int DurationHours, IReadOnlyList<OfferPack> Packs)
{
    public EOfferKind Kind { get; init; }

    /// <summary>If false, the offer stays in the table but comes to no player.</summary>
    public bool Active { get; init; } = true;

    public int MinRank { get; init; }

    public int MaxRank { get; init; } = int.MaxValue;

    /// <summary>The number of battles that the player must have completed.</summary>
    public int BattleCount { get; init; }

    /// <summary>The player must have more accumulators than this.</summary>
    [Limits(-1)]
    public int Accumulators { get; init; } = -1;

    /// <summary>The player must have claimed a reward in this row of the pass, counted from 1, or in a later row. 0 for no condition.</summary>
    public int PassRewards { get; init; }

    /// <summary>How often the player can buy the offer in all. 0 for any number.</summary>
    public int StockLimit { get; init; }

    /// <summary>How long the offer stays away after it was bought.</summary>
    public int RollbackHours { get; init; }

    /// <summary>How long the offer stays away after its time has ended. If 0, it never comes back.</summary>
    public int RecurringHours { get; init; }

    /// <summary>For offers about a card: how long the same card isn't offered again after the offer has ended. If 0, it never is.</summary>
    public int ContextRecurringHours { get; init; }

    /// <summary>Whether the offer comes only once, bought or not.</summary>
    public bool DisplayOnce { get; init; }

    /// <summary>The id of another offer that the player must have bought. Null for no condition.</summary>
    public string? BoughtOffer { get; init; }

    /// <summary>The id of another offer that the player must not have bought. Null for no condition.</summary>
    public string? NotBoughtOffer { get; init; }

    /// <summary>The id of another offer that must have come before. Null for no condition.</summary>
    public string? DemoDependency { get; init; }

    /// <summary>The id of another offer that must have come and ended. Null for no condition.</summary>
    public string? ExpiredDependency { get; init; }

    /// <summary>The ids of the offers that must not be running when this one comes.</summary>
    public IReadOnlyList<string> NotIdle { get; init; } = [];

    public IReadOnlyList<EOfferRequirement> Requirements { get; init; } = [];

    public string LocalizationKey => $"Offers/{Id}";

    /// <summary>For offers about a card: the rarity that the card must have.</summary>
    public ERarityType Rarity => (ERarityType)Packs[0].Rewards[0].SubType;
}

/// <summary>Checks that the offers of offers.json have packs, prices and stages, and refer only to offers that exist.</summary>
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
            foreach (var pack in offer.Packs.Where(pack => !IsWhole(offer.Kind, pack.Rewards)))
                yield return $"offers.json: offer {offer.Id} lacks a reward in {pack.Product}";
            foreach (var other in offer.NotIdle.Concat([offer.BoughtOffer, offer.NotBoughtOffer, offer.DemoDependency, offer.ExpiredDependency]))
                if (other is not null && config.Offers.All(known => known.Id != other))
                    yield return $"offers.json: offer {offer.Id} waits for {other}, which doesn't exist";
        }
        foreach (var twin in config.Offers.CountBy(static offer => offer.Id).Where(static id => id.Value > 1))
            yield return $"offers.json: there are several offers {twin.Key}";
    }

    /// <summary>Whether a pack has what this kind of offer needs: a random card and something with it, or any reward.</summary>
    private static bool IsWhole(EOfferKind kind, IReadOnlyList<InventoryItem> rewards) => kind switch
    {
        EOfferKind.Pack => true,
        EOfferKind.Mine or EOfferKind.MoneyBox or EOfferKind.Labyrinth => rewards.Count > 0,
        _ => rewards is [{ InventoryType: EInventoryType.CharacterCardRarity or EInventoryType.HeroCardRarity }, _, ..],
    };
}
