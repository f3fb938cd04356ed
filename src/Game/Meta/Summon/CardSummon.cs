using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine.Chance;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Summon;

/// <summary>Turns batteries and accumulators into cards of towers. The counters run on for ever, so each promise is kept.</summary>
public sealed class CardSummon(
    SummonConfig config,
    MetaGameSummonData data,
    LegendCardGenerationForMetaActivitySummon legends,
    TowersConfig towers,
    CharactersStateData characters,
    CurrencyService currencies,
    PurchaseService purchases,
    GameEventsController events,
    RewardedBreaks breaks,
    DateTimeService clock,
    LocalStorage storage,
    Random random)
{
    private const string Placement = "summon_x";

    public event Action? Summoned;

    public SummonConfig Config => config;

    public static ECustomCurrency CurrencyOf(ESummonTabCode tab) => tab == ESummonTabCode.Common ? ECustomCurrency.Battery : ECustomCurrency.Accumulator;

    /// <summary>How many summons of the kind were made since its last best card.</summary>
    public int GetProgress(ESummonTabCode tab) => CounterOf(tab).Value % config.BestEvery;

    /// <summary>Cards received so far, by tower.</summary>
    public IReadOnlyDictionary<int, int> GetHistory(ESummonTabCode tab)
    {
        var history = new Dictionary<int, int>();
        StringHistoryParser.ParseHistory(HistoryOf(tab).Value, history);
        return history;
    }

    /// <summary>Without enough accumulators, gems do.</summary>
    public InventoryItem GetPrice(ESummonTabCode tab, int count) => tab != ESummonTabCode.Common
        && currencies.GetCurrencyCount(ECustomCurrency.Accumulator) < count
        ? new(EInventoryType.HardCurrency, config.GemsForAccumulator * count)
        : new(EInventoryType.CustomCurrency, count, (int)CurrencyOf(tab));

    /// <summary>Summons for a break that are left on a tab.</summary>
    public int GetAdsLeft(ESummonTabCode tab) =>
        clock.IsBack(GetLastAds(tab), clock.Now, TimeSpan.FromDays(1))
            ? config.AdsPerDay
            : Math.Min(config.AdsPerDay, data.AdsSummonCount.GetValueOrDefault(tab));

    /// <summary>When all of them are back.</summary>
    public DateTime GetAdsBack(ESummonTabCode tab) => DateTime.SpecifyKind(GetLastAds(tab), DateTimeKind.Local).AddDays(1);

    private DateTime GetLastAds(ESummonTabCode tab) => DateTimeService.Read(data.AdsSummonLastRefreshTime.GetValueOrDefault(tab));

    public SummonedCards Summon(ESummonTabCode tab, int count)
    {
        var price = GetPrice(tab, count);
        var summoned = Make(tab, count, new($"{Placement}{count}") { Price = price });
        if (summoned.Receipt.IsDone && price.InventoryType == EInventoryType.CustomCurrency)
            events.OnSpendCurrencyInEnergeticSummon.Raise(new InventoryItem(price) { Count = -count });
        return summoned;
    }

    /// <summary>The player has had his break, unless he needs none.</summary>
    public SummonedCards SummonForBreak(ESummonTabCode tab) => Make(tab, 1, new(breaks.AreFree ? "summon_free" : "summon_ads")
    {
        IsLeft = () => GetAdsLeft(tab) > 0,
        Grant = () => (data.AdsSummonCount[tab], data.AdsSummonLastRefreshTime[tab]) = (GetAdsLeft(tab) - 1, clock.Now.Ticks),
    });

    private SummonedCards Make(ESummonTabCode tab, int count, Deal deal)
    {
        var counter = CounterOf(tab);
        var cards = Enumerable.Range(counter.Value + 1, count).Select(number => Draw(tab, number)).OfType<InventoryItem>()
            .OrderBy(card => towers.GetConfigByTowerId(card.SubType).RarityType).ToList();
        var receipt = purchases.Buy(deal with
        {
            Rewards = cards,
            Grant = () =>
            {
                Remember(tab, cards);
                deal.Grant?.Invoke();
                counter.Value += count;
                storage.Save(data);
            },
        });
        if (receipt.IsDone) Summoned?.Invoke();
        if (receipt.IsDone && cards is [.., var last])
            events.OnGotCharacterCardsInEnergeticSummon.Raise(new(last, towers.GetConfigByTowerId(last.SubType).RarityType, legends.Of(tab).Id, count));
        return new(receipt, cards);
    }

    /// <param name="number">Of the summon among all of its kind, from 1.</param>
    private InventoryItem? Draw(ESummonTabCode tab, int number)
    {
        var isCommon = tab == ESummonTabCode.Common;
        if (number % config.BestEvery != 0)
        {
            var better = number % config.BetterEvery == 0 ? 1 : 0;
            return DrawTower((isCommon ? ERarityType.Common : ERarityType.Rare) + better);
        }
        if (isCommon) return DrawTower(random.Next(100) < config.LegendaryInCommonPercent ? ERarityType.Legendary : ERarityType.Epic);
        var featured = legends.Of(tab).Id;
        var others = legends.Candidates.Where(id => id != featured).ToList();
        return CardsOf(random.Next(100) < config.FeaturedPercent || others.Count == 0 ? featured : random.RandomElement(others));
    }

    /// <summary>Who can't receive a tower of the rarity yet gets one of the next lower.</summary>
    private InventoryItem? DrawTower(ERarityType rarity)
    {
        var known = towers.GetReceivable(characters).Select(state => towers.GetConfigByTowerId(state.Id));
        return known.Where(tower => tower.RarityType <= rarity).GroupBy(static tower => tower.RarityType).MaxBy(static group => group.Key) is { } best
            ? CardsOf(random.RandomElement(best.ToList())!.Id)
            : null;
    }

    private InventoryItem CardsOf(int tower) => new(EInventoryType.CharacterCard, config.CardsByRarity[towers.GetConfigByTowerId(tower).RarityType], tower);

    private void Remember(ESummonTabCode tab, List<InventoryItem> cards)
    {
        var history = new Dictionary<int, int>(GetHistory(tab));
        foreach (var card in cards) history[card.SubType] = history.GetValueOrDefault(card.SubType) + card.Count;
        HistoryOf(tab).Value = StringHistoryParser.MakeStringFromHistory(history);
    }

    private R3.ReactiveProperty<int> CounterOf(ESummonTabCode tab) =>
        tab == ESummonTabCode.Common ? data.CommonSummonGenerationCount : data.LegendSummonGenerationCount;

    private R3.ReactiveProperty<string> HistoryOf(ESummonTabCode tab) =>
        tab == ESummonTabCode.Common ? data.CommonSummonGenerationHistory : data.LegendSummonGenerationHistory;
}

/// <param name="Cards">Each on its own, the best last.</param>
public sealed record SummonedCards(Receipt Receipt, IReadOnlyList<InventoryItem> Cards);
