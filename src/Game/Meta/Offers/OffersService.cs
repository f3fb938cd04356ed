using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Data.Records.Shop;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Shop;
using R3;

namespace Corvane.Meta.Offers;

/// <summary>Offers that fit the player come one by one, run for their time, and are taken.</summary>
public sealed class OffersService(
    OffersConfig config,
    OfferFilters filters,
    ContextFactory contexts,
    OfferPace pace,
    OffersStorageIndexData data,
    MetaGameOffersData history,
    ShopStateData markers,
    PlayerRank ranks,
    BattleResultsData battles,
    PremiumStatusController premium,
    PurchaseLimits limits,
    GameEventsController events,
    DateTimeService clock,
    LocalStorage storage) : IStartStep, IUpToDate, IOffersNews, ITimedRewards
{
    private const int LowerCapRank = 6, CapBefore = 9, CapAfter = 6, HistoryLength = 6, VictoriesToFillBox = 30;

    private static readonly string[] PremiumOffers = ["PremiumOfferV1", "PremiumOfferV2"];

    public Signal Changed { get; } = new();

    /// <summary>Victories fill a box up to twice of what was in it.</summary>
    public static int GetBoxSize(DynamicRewardsState state) => state.DefaultItem.Count * 2;

    /// <summary>What a victory adds to it.</summary>
    public static int GetBoxStep(DynamicRewardsState state) => GetBoxSize(state) / VictoriesToFillBox;

    /// <summary>What is in it, in percent of what it began with. At the beginning, 100% would only puzzle.</summary>
    public static int? GetBoxPercent(DynamicRewardsState state) =>
        state.CurrentItem.Count > state.DefaultItem.Count ? 100 * state.CurrentItem.Count / Math.Max(1, state.DefaultItem.Count) : null;

    public int Ready => 0;

    public int New => GetActive().Count(IsNew);

    public void Start()
    {
        battles.CommonWinsCount.Skip(1).Subscribe(_ => FillBoxes());
        events.OnEndBattle.Listen(_ => CountBattle());
        premium.ChangedPremiumStatusEvent.Listen(() =>
        {
            if (premium.Active) Remove(offer => PremiumOffers.Contains(offer.Id));
        });
    }

    string ITimedRewards.Letter => "money_box";

    bool ITimedRewards.AreOver => data.IdleOffers.Exists(IsForgottenJar);

    /// <summary>Those that run now.</summary>
    public IReadOnlyList<IdleOfferInfo> GetActive() => [.. data.IdleOffers.Where(IsActive)];

    public OfferFullData GetFullData(IdleOfferInfo offer) => config.Offers.First(full => full.Id == offer.Id);

    public DateTime ActiveEndsAt(IdleOfferInfo offer) =>
        DateTime.SpecifyKind(DateTimeService.Read(offer.DisplayedAtTicks), DateTimeKind.Local).AddHours(GetFullData(offer).DurationHours);

    /// <summary>The player hasn't looked at it since it came, since half of its time, or in its last hour.</summary>
    public bool IsNew(IdleOfferInfo offer) => markers.ShowMarkerForOffer(KeyOf(offer));

    /// <summary>What the packs of the offer hold for this player.</summary>
    public IReadOnlyList<OfferPack> GetPacks(IdleOfferInfo offer)
    {
        var packs = GetFullData(offer).Packs;
        return offer.Context switch
        {
            LegendaryHotContext { TowerId: var tower } => [.. packs.Select(pack => pack.For(EInventoryType.CharacterCard, tower))],
            FastStartContext { TowerId: var tower } => [.. packs.Select(pack => pack.For(EInventoryType.CharacterCard, tower))],
            NewHeroRarityContext { HeroId: var hero } => [.. packs.Select(pack => pack.For(EInventoryType.HeroCard, hero))],
            InstantHeroUpgradeContext { HeroId: var hero } => [.. packs.Select(pack => pack.For(EInventoryType.HeroCard, hero))],
            RemainingOneCardContext { Items: var items } => [.. items.Select(item => contexts.GetPackFor(item.InventoryItem, packs))],
            CrystalMoneyBoxContext { DynamicRewardsState.CurrentItem: var inside } => [packs[0] with { Rewards = [inside] }],
            _ => packs,
        };
    }

    /// <param name="pack">One of those that <see cref="GetPacks"/> gives.</param>
    public Deal GetDeal(IdleOfferInfo offer, int index, OfferPack pack) => new($"offer_{offer.Id}", pack.Rewards)
    {
        Product = pack.Product,
        Appearance = $"{offer.Id} {offer.DisplayedAtTicks} {index}",
        IsLeft = () => data.IdleOffers.Contains(offer) && IsActive(offer) && IsOpen(offer, index),
        Grant = () => Take(offer, index),
    };

    public IReadOnlyList<Deal> GetDeals(IdleOfferInfo offer) => [.. GetPacks(offer).Select((pack, i) => GetDeal(offer, i, pack))];

    /// <summary>The offer that may come by itself now, if any.</summary>
    public OfferFullData? GetNext() => pace.MayCome(ranks.MaxRank < LowerCapRank ? CapBefore : CapAfter)
        ? config.Offers.Where(CanCome).OrderBy(offer => data.IdleOffers.Exists(idle => idle.Id == offer.Id)).ThenBy(static offer => offer.Priority)
            .FirstOrDefault()
        : null;

    public bool CanCome(OfferFullData offer) => filters.FindRefusal(offer) is null && contexts.CanCreate(offer);

    /// <summary>Its time begins.</summary>
    /// <param name="context">What it is about; else one is drawn.</param>
    public IdleOfferInfo Begin(OfferFullData full, IContext? context = null)
    {
        var offer = new IdleOfferInfo { Id = full.Id, Context = context ?? contexts.Create(full), DisplayedAtTicks = clock.Now.Ticks };
        data.IdleOffers.Add(offer);
        markers.AddMarkersOnOfferCreate(KeyOf(offer));
        data.DisplayedOffersByMoments.RemoveAll(moment => IsReplaced(moment.Id, moment.Context, offer));
        data.DisplayedOffersByMoments.Add(new() { Id = full.Id, Context = offer.Context, DisplayedAt = offer.DisplayedAtTicks });
        Save();
        return offer;
    }

    public void MarkSeen(IdleOfferInfo offer)
    {
        if (!IsNew(offer)) return;
        markers.RemoveMarkerOnOffer(KeyOf(offer));
        Save();
    }

    /// <summary>What the player has won into his jar is his, also when he forgot to open it.</summary>
    public IEnumerable<InventoryItem> TakeLeft() =>
        [.. Remove(IsForgottenJar).Select(static offer => ((CrystalMoneyBoxContext)offer.Context!).DynamicRewardsState.CurrentItem)];

    /// <summary>What has ended goes, and what is about to end asks for a last look.</summary>
    public void BringUpToDate()
    {
        Remove(offer => IsOver(offer) && offer.Context is not CrystalMoneyBoxContext);
        var hasNews = false;
        foreach (var offer in data.IdleOffers)
        {
            var left = ActiveEndsAt(offer) - clock.Now;
            if (left < TimeSpan.FromHours(GetFullData(offer).DurationHours / 2.0)) hasNews |= markers.OffersInShopMarkersOnHalfTime.TryAdd(KeyOf(offer), true);
            if (left < TimeSpan.FromHours(1)) hasNews |= markers.OffersInShopMarkersOnOneHour.TryAdd(KeyOf(offer), true);
        }
        if (hasNews) Save();
    }

    /// <summary>One that a wrong clock began years ahead would run until then.</summary>
    private bool IsActive(IdleOfferInfo offer) => config.Offers.Any(full => full.Id == offer.Id)
        && ActiveEndsAt(offer) > clock.Now && !clock.IsWrong(DateTimeService.Read(offer.DisplayedAtTicks));

    private bool IsOver(IdleOfferInfo offer) => !IsActive(offer) || contexts.IsUseless(GetFullData(offer), offer.Context);

    private bool IsForgottenJar(IdleOfferInfo offer) => offer.Context is CrystalMoneyBoxContext && IsOver(offer);

    /// <summary>Each appearance has a moment of its own.</summary>
    private static int KeyOf(IdleOfferInfo offer) => unchecked((int)(offer.DisplayedAtTicks / TimeSpan.TicksPerMillisecond));

    /// <summary>Only the last time of an offer is asked for later; of one about a card, the last time for that card.</summary>
    private static bool IsReplaced(string id, IContext? context, IdleOfferInfo by) =>
        id == by.Id && (context is not { IsAboutCard: true } || Equals(context, by.Context));

    private static bool IsOpen(IdleOfferInfo offer, int index) => offer.Context switch
    {
        RewardsStateContext { RewardsState.State: var steps } => Array.IndexOf(steps, 0) == index,
        RemainingOneCardContext { Items: var items } => !items[index].IsGot,
        _ => true,
    };

    private void Take(IdleOfferInfo offer, int index)
    {
        var isOver = true;
        switch (offer.Context)
        {
            case RewardsStateContext { RewardsState.State: var steps } maze:
                offer.Context = maze with { RewardsState = new([.. steps.Select((state, i) => i == index ? 1 : state)]) };
                isOver = index == steps.Length - 1;
                break;
            case RemainingOneCardContext towers:
                offer.Context = towers = towers with { Items = [.. towers.Items.Select((item, i) => i == index ? item with { IsGot = true } : item)] };
                isOver = towers.Items.All(static item => item.IsGot);
                break;
            case InstantHeroUpgradeContext:
                isOver = GetDeals(offer).All(deal => limits.GetLeft(deal) < 1);
                break;
        }
        // The steps of a chain are one purchase.
        if (isOver || offer.Context is not RewardsStateContext)
        {
            // What can't be taken without end is counted, and a mine goes on paying.
            if (GetFullData(offer).StockLimit == 0)
                data.Purchases.RemoveAll(old =>
                    IsReplaced(old.Id, old.Context, offer) && old.Context is not DelayedRewardContext { DelayedRewards.Count: > 0 });
            data.Purchases.Add(new() { Id = offer.Id, Context = offer.Context, PurchasedAt = clock.Now.Ticks });
        }
        if (isOver) Remove(idle => idle == offer);
        else Save();
        if (offer.Context is not (RewardsStateContext or RemainingOneCardContext)) events.OnPaymentSuccess.Raise();
    }

    private void FillBoxes()
    {
        foreach (var offer in GetActive())
        {
            if (offer.Context is not CrystalMoneyBoxContext { DynamicRewardsState: var state } box) continue;
            offer.Context = box with
            {
                DynamicRewardsState = state with
                {
                    CurrentItem = new(state.CurrentItem) { Count = Math.Min(GetBoxSize(state), state.CurrentItem.Count + GetBoxStep(state)) },
                },
            };
            Save();
        }
    }

    /// <summary>How many offers ran in the last battles.</summary>
    private void CountBattle()
    {
        var counts = history.ActiveOffersCountByBattleNumber.Data;
        counts.TryAdd(battles.CommonCompletedBattles.Value - 1, GetActive().Count);
        while (counts.Count > HistoryLength) counts.Remove(counts.Keys.Min());
        storage.Save(history);
    }

    private List<IdleOfferInfo> Remove(Predicate<IdleOfferInfo> isOver)
    {
        var removed = data.IdleOffers.FindAll(isOver);
        if (removed.Count == 0) return removed;
        foreach (var offer in removed) markers.ForgetOffer(KeyOf(offer));
        data.IdleOffers.RemoveAll(removed.Contains);
        // Whoever hears of it asks again what is over.
        Save();
        return removed;
    }

    private void Save()
    {
        storage.Save(data);
        storage.Save(markers);
        Changed.Raise();
    }
}
