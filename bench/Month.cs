using Autofac;
using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;
using Corvane.Tests;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

/// <summary>
/// Simulates the days of an average player: some battles, his quests, and what he gets and buys in the shop. Shows whether gold or cards
/// pile up, and how often a card reaches a new level.
/// </summary>
internal sealed class Month : IDisposable
{
    private const int Days = 30;

    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 1, 5, 10, 0, 0));
    private readonly Random _random;
    private readonly StartedGame _game;
    private readonly int _battles;
    private int _levels;
    /// <summary>The rating at which the player stays: he only wins while his own isn't higher. Null while he climbs.</summary>
    private int? _rating;

    private Month(int battles, int seed)
    {
        (_battles, _random) = (battles, new(seed));
        _game = new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
    }

    private int Gold => Get<PlayerCurrencyData>().SoftCurrency.Value;

    private IEnumerable<TowerConfig> Owned => Get<TowersConfig>().Towers.Where(tower => Get<CardUpgrades>().GetState(tower).Found);

    /// <summary>The prices of all new levels that only wait for gold.</summary>
    private IEnumerable<int> Waiting =>
        Owned.Where(tower => Get<CardUpgrades>().GetObstacle(tower) == EUpgradeObstacle.Gold).Select(tower => Get<CardUpgrades>().GetPrice(tower).SoftCurrency);

    /// <summary>The player's five best towers.</summary>
    private List<TowerConfig> Deck =>
        [.. Owned.OrderByDescending(tower => Get<CardUpgrades>().GetState(tower).Level).ThenByDescending(static tower => tower.RarityType).Take(5)];

    public static void Play(int battles, int seed)
    {
        foreach (var rank in (int[])[1, 4, 8, 13, 19])
        {
            using var month = new Month(battles, seed);
            while (month.Get<PlayerRank>().MaxRank < rank) month.PlayDay();
            // From now on, the player stays at his rating, as his rivals are as good as he is. Only a beginner goes on climbing.
            if (rank > 1) month._rating = month.Get<PlayerRatingData>().RatingPoints.Value;
            month.Report(rank);
        }
    }

    public void Dispose() => _game.Dispose();

    private T Get<T>() where T : notnull => _game.Get<T>();

    private void Report(int rank)
    {
        Console.WriteLine($"From rank {rank}, day {(_clock.Now - new DateTime(2026, 1, 5)).Days + 1}: day, rank, levels today, levels of the deck, gold "
            + $"(five levels cost), unpaid levels, gems");
        for (var day = 1; day <= Days; day++)
        {
            var levels = PlayDay();
            var (cost, unpaid) = (CostOfFiveLevels(), Owned.Sum(CountReady));
            Console.WriteLine($"{day,3} {Get<PlayerRank>().MaxRank,3} {levels,3}  "
                + $"{string.Join(' ', Deck.Select(tower => $"{Get<CardUpgrades>().GetState(tower).Level,2}"))}  "
                + $"{Gold,6} ({cost}){(Gold > cost ? " TOO MUCH" : "")}  {unpaid}{(unpaid > 5 ? " TOO MANY" : "")}  "
                + $"{Get<PlayerCurrencyData>().HardCurrency.Value}");
        }
    }

    /// <returns>How many new levels the player's cards have reached.</returns>
    private int PlayDay()
    {
        _levels = 0;
        for (var battle = 0; battle < _battles; battle++)
        {
            Fight(_rating is { } rating ? Get<PlayerRatingData>().RatingPoints.Value <= rating : _random.NextDouble() < 0.55);
            if (battle == _battles / 2) Visit();
            _levels += Upgrade();
        }
        DoQuests();
        _clock.Now = _clock.Now.AddHours(9);
        Visit();
        _levels += Upgrade();
        _clock.Now = _clock.Now.Date.AddDays(1).AddHours(10);
        Get<GameCalendar>().BringUpToDate();
        return _levels;
    }

    private void Fight(bool won)
    {
        var result = won ? EBattleResultType.WON : EBattleResultType.LOSE;
        var battle = new BattleResultData(result, EBattleMode.Pvp, [], 0, BattleResultData.GetFirstPaidWave(EBattleMode.Pvp), 0);
        foreach (var reward in Get<BattleRewardsCounter>().GetRewards(battle, 0))
            Get<InventoryItemsService>().PipelineApplyReward(reward.RewardItems, "battle_complete");
        var battles = Get<BattleResultsData>();
        battles.ProcessBattleFinish(EBattleMode.Pvp, ETestSiteMode.ClonesWar, result);
        battles.UpdateStreak(won);
        // The player has time for one short break in three.
        if (_random.Next(3) == 0)
            Get<PurchaseService>().Open(Get<ChestGenerationService>().GenerateChest(won ? ChestsConfig.WinChest : ChestsConfig.LoseChest), "break");
        var track = Get<RatingTrack>();
        for (track.Update(); track.Next is { } next; track.Update())
            Get<RatingGifts>().Take(next.Index);
        _clock.Now = _clock.Now.AddMinutes(6);
    }

    /// <summary>Completes and claims all quests of the day, one of the season, and those of the career.</summary>
    private void DoQuests()
    {
        var (daily, career) = (Get<QuestController>(), Get<CareerQuestController>());
        foreach (var quest in (Quest?[])[career.ActiveSubQuest, career.ActiveMainQuest]) if (quest is not null) Finish(quest, career.Claim);
        if (!daily.IsAccess) return;
        foreach (var quest in daily.DayQuests.ToList()) Finish(quest, daily.Claim);
        if (daily.SeasonQuests.FirstOrDefault(static quest => !quest.IsCompleted) is { } season) Finish(season, daily.Claim);

        static void Finish(Quest quest, Func<Quest, Receipt> claim)
        {
            quest.Add(quest.Target);
            claim(quest);
        }
    }

    /// <summary>
    /// Goes through the shop: takes what is free, buys cards for the deck, buys other cards if there is too much gold, and spends batteries
    /// and accumulators.
    /// </summary>
    private void Visit()
    {
        var (purchases, trader, gems, power, summon, upgrades) =
            (Get<PurchaseService>(), Get<Trader>(), Get<GemPacks>(), Get<DailyPower>(), Get<CardSummon>(), Get<CardUpgrades>());
        trader.BringUpToDate();
        purchases.Buy(trader.GetGift());
        foreach (var pack in gems.Packs.Where(pack => purchases.GetPrice(gems.GetDeal(pack)) is null)) purchases.Buy(gems.GetDeal(pack));
        if (Get<PlayerRank>().MaxRank >= Corvane.Config.GameConstants.SummonOpenRankNumber)
        {
            purchases.Buy(power.GetDeal());
            purchases.Buy(power.GetDeal());
            foreach (var tab in (ESummonTabCode[])[ESummonTabCode.Common, ESummonTabCode.FirstLegend])
                while (summon.GetPrice(tab, 1).InventoryType == EInventoryType.CustomCurrency && summon.Summon(tab, 1).Receipt.IsDone) { }
        }
        SpendGems();
        _levels += Upgrade();
        var deck = Deck.Select(static tower => tower.Id).ToHashSet();
        foreach (var deal in trader.GetProducts().Where(deal => deck.Contains(deal.Rewards[0].SubType)
            || upgrades.Completes(deal.Rewards[0])
            || Gold > CostOfFiveLevels() / 2))
            if (!Waiting.Any()) purchases.Buy(deal);
        purchases.Buy(Get<LegendForChips>().GetDeal());
        // The new cards may need gold for their next levels.
        SpendGems();
    }

    /// <summary>Spends gems on cards, or on gold if new levels are waiting for it.</summary>
    private void SpendGems()
    {
        if (Get<PlayerRank>().MaxRank >= Corvane.Config.GameConstants.SummonOpenRankNumber
            && Get<PlayerCurrencyData>().HardCurrency.Value > 300
            && !Waiting.Any())
            Get<CardSummon>().Summon(ESummonTabCode.FirstLegend, 10);
        while (Waiting.Order().FirstOrDefault() is > 0 and var price)
        {
            var packs = Get<ShopConfig>().ConvertSoftItems.Where(pack => Get<InventoryItemsService>().HasItem(pack.PriceItem)).ToList();
            if ((packs.Find(pack => pack.RewardItem.Count >= price - Gold) ?? packs.LastOrDefault()) is not { } pack) break;
            Get<PurchaseService>().Buy(new("gold", pack.RewardItem) { Price = pack.PriceItem });
            _levels += Upgrade();
        }
    }

    /// <summary>
    /// Upgrades all towers for which the player has enough cards and gold, those of his deck first. Returns the number of new levels.
    /// </summary>
    private int Upgrade()
    {
        var levels = 0;
        foreach (var tower in Deck.Concat(Owned).ToList())
            while (Get<CardUpgrades>().TryUpgrade(tower)) levels++;
        return levels;
    }

    /// <summary>How many levels the tower could rise with the cards that the player has.</summary>
    private int CountReady(TowerConfig tower)
    {
        var (state, count) = (Get<CardUpgrades>().GetState(tower), 0);
        var cards = state.Cards;
        for (var level = state.Level; Get<TowersConfig>().GetLevelDataForNextLevel(level, tower.RarityType) is { CardsCount: > 0 } next
            && cards >= next.CardsCount; level++, count++)
            cards -= next.CardsCount;
        return count;
    }

    private int CostOfFiveLevels() => Deck.Sum(tower => Get<CardUpgrades>().GetPrice(tower).SoftCurrency);
}
