using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Predictors;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Season;

/// <summary>One of the three places for season offers. With each change of the offers, the slots swap their types.</summary>
/// <param name="PriceSector">The slot's number, from 0. The first slot has the cheapest offers.</param>
/// <param name="Offer">Null if the slot is empty.</param>
public readonly record struct Slot(ESeasonOfferType Type, int PriceSector, SeasonOfferTimeAt? Offer = null);

/// <summary>
/// Manages the season offers: three that are replaced every few days. When one is bought, a more expensive one follows in its slot, or the slot stays
/// empty.
/// </summary>
public sealed class SeasonOffersController : IUpToDate, IOffersNews
{
    /// <summary>The number of slots for season offers.</summary>
    public const int OfferCount = 3;

    private const int AccessRank = 6;

    private readonly SeasonOffersGeneratorConfig _config;
    private readonly SeasonOffersData _data;
    private readonly SeasonRewards _rewards;
    private readonly Func<PredictorData> _describePlayer;
    private readonly GameEventsController _events;
    private readonly DateTimeService _clock;
    private readonly Random _random;
    private readonly ByRank _access;
    private readonly LocalStorage _storage;

    public SeasonOffersController(
        SeasonOffersGeneratorConfig config,
        SeasonOffersData data,
        SeasonRewards rewards,
        Func<PredictorData> describePlayer,
        PlayerRatingData rating,
        PlayerRank ranks,
        LocalizationManager texts,
        GameEventsController events,
        DateTimeService clock,
        Random random,
        LocalStorage storage)
    {
        (_config, _data, _rewards, _describePlayer, _events, _clock, _random, _storage) =
            (config, data, rewards, describePlayer, events, clock, random, storage);
        _access = new(rating, AccessRank, ranks, texts);
    }

    /// <summary>Raised when an offer has come or gone, or when the player has opened one for the first time.</summary>
    public Signal Changed { get; } = new();

    public int Ready => 0;

    public int New => Offers.Count(IsNew);

    /// <summary>The three slots with the offers that run now.</summary>
    public IReadOnlyList<Slot> Slots => [.. GetSlotsByDate(_data.LastReplaceDateTime).Select(slot => slot with { Offer = FindOffer(slot.Type) })];

    public IEnumerable<SeasonOfferTimeAt> Offers => Slots.Select(static slot => slot.Offer).OfType<SeasonOfferTimeAt>();

    /// <summary>When the current offers end, all at the same time.</summary>
    public DateTime EndsAt => GetPeriodStart(_data.LastReplaceDateTime) + _config.RegenerateInterval;

    public SeasonOfferGeneratorConfig GetConfig(SeasonOfferTimeAt offer) => _config.Find(offer.GeneratorConfigId)!;

    public OfferedRewards GetRewards(SeasonOfferTimeAt offer) => _rewards.Of(offer);

    /// <summary>Whether the offer can still be bought.</summary>
    public bool IsRunning(SeasonOfferTimeAt offer) => FindOffer(GetConfig(offer).Type)?.Id == offer.Id;

    /// <summary>The more expensive offer that has followed after a purchase. Null if there is none.</summary>
    public SeasonOfferTimeAt? GetReplacement(SeasonOfferTimeAt bought) =>
        Offers.FirstOrDefault(offer => offer.GeneratorConfigId == GetConfig(bought).MoreExpensiveId);

    /// <summary>Whether the player hasn't opened the offer yet.</summary>
    public bool IsNew(SeasonOfferTimeAt offer) => !_data.DisplayedAt.ContainsKey(offer.Id);

    public SeasonOfferTimeAt? GetFirstNonDisplayedOffer() => Offers.FirstOrDefault(IsNew);

    public void MarkDisplayed(SeasonOfferTimeAt offer)
    {
        if (!_data.DisplayedAt.TryAdd(offer.Id, _clock.Now)) return;
        _storage.Save(_data);
        Changed.Raise();
    }

    /// <summary>Starts an offer of the table now. It replaces all others of its type.</summary>
    /// <returns>Null if the offer has nothing that this player can use.</returns>
    public SeasonOfferTimeAt? Begin(SeasonOfferGeneratorConfig config)
    {
        if (!_rewards.CanMake(config)) return null;
        if (_clock.Now >= EndsAt) RegenerateOffers();
        _data.TimeAt.RemoveAll(other => _config.Find(other.GeneratorConfigId)?.Type == config.Type);
        var offer = Make(config, _clock.Now > _data.LastReplaceDateTime ? _clock.Now : _data.LastReplaceDateTime);
        _data.TimeAt.Add(offer);
        _storage.Save(_data);
        Changed.Raise();
        return offer;
    }

    public void BringUpToDate()
    {
        if (_access.IsAccessible && _clock.IsBack(GetPeriodStart(_data.LastReplaceDateTime), _clock.Now, _config.RegenerateInterval)) RegenerateOffers();
    }

    /// <summary>What the player pays and gets for the offer.</summary>
    /// <param name="choice">The index of the main reward that the player has chosen. It has no effect on offers without a choice.</param>
    public Deal GetDeal(SeasonOfferTimeAt offer, int choice = 0)
    {
        var (config, rewards) = (GetConfig(offer), _rewards.Of(offer));
        return new(
            $"season_offer_{config.Id}",
            config.SelectableType == ESelectableType.None ? [.. rewards.Main, .. rewards.Extra] : [rewards.Main[choice], .. rewards.Extra])
        {
            Product = config.ProductKeys[config.ProductKeys.Count > choice ? choice : 0],
            Appearance = offer.Id,
            IsLeft = () => IsRunning(offer),
            Grant = () => CompleteOfferPurchase(offer),
        };
    }

    private static int Mod(int number, int divisor) => (number % divisor + divisor) % divisor;

    private int GetPeriod(DateTime moment) => (int)Math.Floor((moment - _config.RootDate) / _config.RegenerateInterval);

    private DateTime GetPeriodStart(DateTime moment) => DateTimeService.Read(_config.RootDate.Ticks + GetPeriod(moment) * _config.RegenerateInterval.Ticks);

    private IEnumerable<Slot> GetSlotsByDate(DateTime moment) =>
        Enumerable.Range(0, OfferCount).Select(i => new Slot((ESeasonOfferType)Mod(i + GetPeriod(moment), Enum.GetValues<ESeasonOfferType>().Length), i));

    /// <summary>The running offer of a type. Null if there is none, if it was bought, or if the player can't use its rewards any more.</summary>
    private SeasonOfferTimeAt? FindOffer(ESeasonOfferType type) => _clock.Now >= EndsAt ? null : _data.TimeAt.Find(offer =>
        offer.DateAt >= _data.LastReplaceDateTime && _config.Find(offer.GeneratorConfigId) is { } config && config.Type == type && _rewards.CanMake(config)
        && !_data.Purchases.Exists(bought => bought.Id == offer.Id));

    private void RegenerateOffers()
    {
        var (now, made) = (_clock.Now, new List<SeasonOfferTimeAt>());
        foreach (var slot in GetSlotsByDate(now))
        {
            SeasonOfferGeneratorConfig[] candidates = [.. _config.Configs.Where(config => config.Type == slot.Type && config.PriceSector == slot.PriceSector)];
            _random.Shuffle(candidates);
            if (candidates.FirstOrDefault(config => config.IsFor(_describePlayer()) && _rewards.CanMake(config)) is { } chosen)
                made.Add(Make(chosen, now));
        }
        (_data.TimeAt, _data.Purchases, _data.LastReplaceDateTime) = (made, [], now);
        // The last entry stays: from its time, OfferPace measures the pause until the next offer of any kind.
        foreach (var (old, _) in _data.DisplayedAt.OrderBy(static seen => seen.Value).SkipLast(1).ToArray()) _data.DisplayedAt.Remove(old);
        _storage.Save(_data);
        Changed.Raise();
    }

    private SeasonOfferTimeAt Make(SeasonOfferGeneratorConfig config, DateTime now) => new(config.Id, new(_rewards.Draw(config)), now);

    private void CompleteOfferPurchase(SeasonOfferTimeAt offer)
    {
        _data.Purchases.Add(offer);
        // An offer from before the last change doesn't count. So if the clock was set back, the new one gets the time of that change.
        if (_config.Find(GetConfig(offer).MoreExpensiveId) is { } next && _rewards.CanMake(next))
            _data.TimeAt.Add(Make(next, _clock.Now > _data.LastReplaceDateTime ? _clock.Now : _data.LastReplaceDateTime));
        _storage.Save(_data);
        _events.OnPaymentSuccess.Raise();
        Changed.Raise();
    }
}
