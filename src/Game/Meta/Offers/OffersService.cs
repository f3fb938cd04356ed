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

/// <summary>Manages the offers of the table. Those that fit the player come one by one, run for their time, and can be bought until then.</summary>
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

    /// <summary>The most that a money box can hold: twice of what it began with.</summary>
    public static int GetBoxSize(DynamicRewardsState state) => state.DefaultItem.Count * 2;

    /// <summary>How much a victory adds to a money box.</summary>
    public static int GetBoxStep(DynamicRewardsState state) => GetBoxSize(state) / VictoriesToFillBox;

    /// <summary>The content of a money box, in percent of what it began with. Null until it has grown, because 100% would only puzzle.</summary>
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

    /// <summary>The offers that run now.</summary>
    public IReadOnlyList<IdleOfferInfo> GetActive() => [.. data.IdleOffers.Where(IsActive)];

    /// <summary>The offer's entry in the table.</summary>
    public OfferFullData GetFullData(IdleOfferInfo offer) => config.Offers.First(full => full.Id == offer.Id);

    public DateTime ActiveEndsAt(IdleOfferInfo offer) =>
        DateTime.SpecifyKind(DateTimeService.Read(offer.DisplayedAtTicks), DateTimeKind.Local).AddHours(GetFullData(offer).DurationHours);

    /// <summary>
    /// Whether the offer has a badge: the player hasn't opened it since it came, since half of its time was over, or since its last hour began.
    /// </summary>
    public bool IsNew(IdleOfferInfo offer) => markers.ShowMarkerForOffer(KeyOf(offer));

    /// <summary>The packs of the offer with the cards that were chosen for this player.</summary>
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

    /// <summary>What the player pays and gets for one of the offer's packs.</summary>
    /// <param name="pack">The pack at <paramref name="index"/>, as <see cref="GetPacks"/> returns it, or with the card that the player has
    /// chosen.</param>
    public Deal GetDeal(IdleOfferInfo offer, int index, OfferPack pack) => new($"offer_{offer.Id}", pack.Rewards)
    {
        Product = pack.Product,
        Appearance = $"{offer.Id} {offer.DisplayedAtTicks} {index}",
        IsLeft = () => data.IdleOffers.Contains(offer) && IsActive(offer) && IsOpen(offer, index),
        Grant = () => Take(offer, index),
    };

    /// <summary>What the player pays and gets for each pack of the offer.</summary>
    public IReadOnlyList<Deal> GetDeals(IdleOfferInfo offer) => [.. GetPacks(offer).Select((pack, i) => GetDeal(offer, i, pack))];

    /// <summary>The offer that may open by itself now. Null if none fits the player, or if it is too early for the next one.</summary>
    public OfferFullData? GetNext() => pace.MayCome(ranks.MaxRank < LowerCapRank ? CapBefore : CapAfter)
        ? config.Offers.Where(CanCome).OrderBy(offer => data.IdleOffers.Exists(idle => idle.Id == offer.Id)).ThenBy(static offer => offer.Priority)
            .FirstOrDefault()
        : null;

    /// <summary>Whether the offer fits the player now, no matter how long ago the last one came.</summary>
    public bool CanCome(OfferFullData offer) => filters.FindRefusal(offer) is null && contexts.CanCreate(offer);

    /// <summary>Starts an offer. It runs from now on, for the time that the table gives it.</summary>
    /// <param name="context">What the offer is about. If null, that is chosen at random.</param>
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

    /// <summary>Clears the badge of the offer.</summary>
    public void MarkSeen(IdleOfferInfo offer)
    {
        if (!IsNew(offer)) return;
        markers.RemoveMarkerOnOffer(KeyOf(offer));
        Save();
    }

    /// <summary>Removes the money boxes whose time is over, and returns what was in them. It goes to the player by mail.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed() =>
        [.. Remove(IsForgottenJar).Select(static offer => ((CrystalMoneyBoxContext)offer.Context!).DynamicRewardsState.CurrentItem)];

    /// <summary>
    /// Removes the offers that have ended. The others get a new badge when half of their time is over, and again in their last hour.
    /// </summary>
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

    /// <summary>Whether the offer still runs. One that a wrong clock started far in the future doesn't count: it would run until then.</summary>
    private bool IsActive(IdleOfferInfo offer) => config.Offers.Any(full => full.Id == offer.Id)
        && ActiveEndsAt(offer) > clock.Now && !clock.IsWrong(DateTimeService.Read(offer.DisplayedAtTicks));

    private bool IsOver(IdleOfferInfo offer) => !IsActive(offer) || contexts.IsUseless(GetFullData(offer), offer.Context);

    private bool IsForgottenJar(IdleOfferInfo offer) => offer.Context is CrystalMoneyBoxContext && IsOver(offer);

    /// <summary>
    /// The key of the offer's badges in the save. It comes from the moment at which the offer began, so that each appearance has its own.
    /// </summary>
    private static int KeyOf(IdleOfferInfo offer) => unchecked((int)(offer.DisplayedAtTicks / TimeSpan.TicksPerMillisecond));

    /// <summary>
    /// Whether an older record isn't needed any more once <paramref name="by"/> is saved. Only the last record of an offer counts; if it is about a
    /// card, the last one for that card.
    /// </summary>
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
        // All steps of a labyrinth are one purchase, which is saved with the last step.
        if (isOver || offer.Context is not RewardsStateContext)
        {
            // Without a limit, only the last purchase counts. Mines that still pay are always kept.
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

    /// <summary>Saves how many offers run at the end of this battle. Only the last few battles are kept.</summary>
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
        // Raises Changed only after the removal, because its listeners ask again which offers are over.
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
