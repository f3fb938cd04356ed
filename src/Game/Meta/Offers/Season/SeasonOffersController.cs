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

/// <summary>One of the three places for an offer of the season. Its kind changes with the date.</summary>
public readonly record struct Slot(ESeasonOfferType Type, int PriceSector, SeasonOfferTimeAt? Offer = null);

/// <summary>Makes new offers every few days. Whatever of them is bought makes way for a better one, or leaves its place empty.</summary>
public sealed class SeasonOffersController : IUpToDate, IOffersNews
{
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

    /// <summary>Something came, went, or was looked at.</summary>
    public Signal Changed { get; } = new();

    public int Ready => 0;

    public int New => Offers.Count(IsNew);

    /// <summary>What is left of the last offers that were made.</summary>
    public IReadOnlyList<Slot> Slots => [.. GetSlotsByDate(_data.LastReplaceDateTime).Select(slot => slot with { Offer = FindOffer(slot.Type) })];

    public IEnumerable<SeasonOfferTimeAt> Offers => Slots.Select(static slot => slot.Offer).OfType<SeasonOfferTimeAt>();

    /// <summary>All of them end together.</summary>
    public DateTime EndsAt => GetPeriodStart(_data.LastReplaceDateTime) + _config.RegenerateInterval;

    public SeasonOfferGeneratorConfig GetConfig(SeasonOfferTimeAt offer) => _config.Find(offer.GeneratorConfigId)!;

    public OfferedRewards GetRewards(SeasonOfferTimeAt offer) => _rewards.Of(offer);

    public bool IsRunning(SeasonOfferTimeAt offer) => FindOffer(GetConfig(offer).Type)?.Id == offer.Id;

    /// <summary>The better one that has come for it.</summary>
    public SeasonOfferTimeAt? GetReplacement(SeasonOfferTimeAt bought) =>
        Offers.FirstOrDefault(offer => offer.GeneratorConfigId == GetConfig(bought).MoreExpensiveId);

    /// <summary>The player hasn't opened it yet.</summary>
    public bool IsNew(SeasonOfferTimeAt offer) => !_data.DisplayedAt.ContainsKey(offer.Id);

    public SeasonOfferTimeAt? GetFirstNonDisplayedOffer() => Offers.FirstOrDefault(IsNew);

    public void MarkDisplayed(SeasonOfferTimeAt offer)
    {
        if (!_data.DisplayedAt.TryAdd(offer.Id, _clock.Now)) return;
        _storage.Save(_data);
        Changed.Raise();
    }

    /// <summary>Puts an offer in the place of all others of its type.</summary>
    /// <returns>Nothing if it has nothing for this player.</returns>
    public SeasonOfferTimeAt? Begin(SeasonOfferGeneratorConfig config)
    {
        if (!_rewards.CanMake(config)) return null;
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

    /// <param name="choice">The main reward that the player has picked, where he can.</param>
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

    /// <summary>A choice ends early when the player has raised all that he could choose.</summary>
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
        // The next offer of all kinds keeps its distance from the last one that was seen.
        foreach (var (old, _) in _data.DisplayedAt.OrderBy(static seen => seen.Value).SkipLast(1).ToArray()) _data.DisplayedAt.Remove(old);
        _storage.Save(_data);
        Changed.Raise();
    }

    private SeasonOfferTimeAt Make(SeasonOfferGeneratorConfig config, DateTime now) => new(config.Id, new(_rewards.Draw(config)), now);

    private void CompleteOfferPurchase(SeasonOfferTimeAt offer)
    {
        _data.Purchases.Add(offer);
        // A clock that was set back must not put the next offer before all others.
        if (_config.Find(GetConfig(offer).MoreExpensiveId) is { } next && _rewards.CanMake(next))
            _data.TimeAt.Add(Make(next, _clock.Now > _data.LastReplaceDateTime ? _clock.Now : _data.LastReplaceDateTime));
        _storage.Save(_data);
        _events.OnPaymentSuccess.Raise();
        Changed.Raise();
    }
}
