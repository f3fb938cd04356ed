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

/// <summary>
/// Summons cards of towers for batteries and accumulators. Summons are counted without end, because some of them promise better cards.
/// </summary>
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

    /// <summary>Raised after each summon.</summary>
    public event Action? Summoned;

    public SummonConfig Config => config;

    /// <summary>Returns the currency that pays for summons on the tab.</summary>
    public static ECustomCurrency CurrencyOf(ESummonTabCode tab) => tab == ESummonTabCode.Common ? ECustomCurrency.Battery : ECustomCurrency.Accumulator;

    /// <summary>Returns how many summons were made on the tab since the last one with the best card.</summary>
    public int GetProgress(ESummonTabCode tab) => CounterOf(tab).Value % config.BestEvery;

    /// <summary>Returns all cards that the player has received from summons on the tab so far, by tower.</summary>
    public IReadOnlyDictionary<int, int> GetHistory(ESummonTabCode tab)
    {
        var history = new Dictionary<int, int>();
        StringHistoryParser.ParseHistory(HistoryOf(tab).Value, history);
        return history;
    }

    /// <summary>Returns the price of the summons. On legendary tabs, it is in gems if the player has too few accumulators.</summary>
    public InventoryItem GetPrice(ESummonTabCode tab, int count) => tab != ESummonTabCode.Common
        && currencies.GetCurrencyCount(ECustomCurrency.Accumulator) < count
        ? new(EInventoryType.HardCurrency, config.GemsForAccumulator * count)
        : new(EInventoryType.CustomCurrency, count, (int)CurrencyOf(tab));

    /// <summary>Returns how many summons for a short break are left on the tab. All are restored 24 hours after the last one.</summary>
    public int GetAdsLeft(ESummonTabCode tab) =>
        clock.IsBack(GetLastAds(tab), clock.Now, TimeSpan.FromDays(1))
            ? config.AdsPerDay
            : Math.Min(config.AdsPerDay, data.AdsSummonCount.GetValueOrDefault(tab));

    /// <summary>Returns when all summons for a short break are restored on the tab.</summary>
    public DateTime GetAdsBack(ESummonTabCode tab) => DateTime.SpecifyKind(GetLastAds(tab), DateTimeKind.Local).AddDays(1);

    private DateTime GetLastAds(ESummonTabCode tab) => DateTimeService.Read(data.AdsSummonLastRefreshTime.GetValueOrDefault(tab));

    /// <summary>Pays for the summons and gives the player their cards.</summary>
    public SummonedCards Summon(ESummonTabCode tab, int count)
    {
        var price = GetPrice(tab, count);
        var summoned = Make(tab, count, new($"{Placement}{count}") { Price = price });
        if (summoned.Receipt.IsDone && price.InventoryType == EInventoryType.CustomCurrency)
            events.OnSpendCurrencyInEnergeticSummon.Raise(new InventoryItem(price) { Count = -count });
        return summoned;
    }

    /// <summary>Summons one card for free. The caller has to let the player take his short break before.</summary>
    public SummonedCards SummonForBreak(ESummonTabCode tab) => Make(tab, 1, new(breaks.AreFree ? "summon_free" : "summon_ads")
    {
        IsLeft = () => GetAdsLeft(tab) > 0,
        Grant = () => (data.AdsSummonCount[tab], data.AdsSummonLastRefreshTime[tab]) = (GetAdsLeft(tab) - 1, clock.Now.Ticks),
    });

    /// <summary>Draws the cards, makes the purchase and counts the summons.</summary>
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

    /// <summary>Draws the card of a summon. Null if the player can't receive any tower yet.</summary>
    /// <param name="number">The number of the summon among all on the tab, which decides its rarity. Counts from 1.</param>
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

    /// <summary>Draws a tower of the rarity or, if the player can't receive any of it, of the next lower one. Null if there is none.</summary>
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

/// <summary>The result of one or several summons.</summary>
/// <param name="Cards">The cards of each summon. The best one is the last.</param>
public sealed record SummonedCards(Receipt Receipt, IReadOnlyList<InventoryItem> Cards);
