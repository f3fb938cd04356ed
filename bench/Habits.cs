/*
 * Goes through a fixed list of habits, each of which claims or buys one kind of thing and yields a
 * list of items for each success. The habits are mostly lazy iterators, so the claiming happens
 * while Follow enumerates them, in the order of the list. Follow passes what they yield to the
 * habit's Gain, which sums it up by kind, and offers are also counted one by one. Follow may run
 * several times a day; Report prints the sums at the end.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Mail;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Coop;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Luck;
using Corvane.Meta.Mail;
using Corvane.Meta.Offers;
using Corvane.Meta.Offers.Season;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

/// <summary>
/// Does everything that the game offers between two battles: claims what is free, waits for short breaks, and buys what the player can pay
/// for. Prints what each feature has brought, and what never came.
/// </summary>
internal sealed class Habits
{
    private readonly Player _player;
    /// <summary>
    /// Use is called anew in each round. Each list that it yields counts as one time, even an empty
    /// one.
    /// </summary>
    private readonly (Gain Gain, Func<IEnumerable<IReadOnlyList<InventoryItem>>> Use)[] _habits;
    /// <summary>
    /// Keyed by the deal's placement. An offer gets an entry only once it has been bought.
    /// </summary>
    private readonly Dictionary<string, Gain> _offers = [];
    /// <summary>
    /// The days on which an offer was there, bought or not. A set, since several rounds on one day
    /// must count once.
    /// </summary>
    private readonly Dictionary<string, HashSet<int>> _offerDays = [];
    /// <summary>
    /// Letters that a habit has already counted, kept over all rounds so that none is counted
    /// twice.
    /// </summary>
    private readonly HashSet<MailRecord> _letters = [];
    private int _day;

    public Habits(Player player)
    {
        _player = player;
        // The order matters for the mail: a letter counts for the first habit that reads it, so
        // those that name senders must come before the one that reads everything.
        _habits =
        [
            (new("rank gifts"), TakeRankGifts), (new("quests"), TakeQuests), (new("week of quests"), TakeWeek), (new("challenge"), TakeChallenge),
            (new("battle pass"), () => TakePass(Get<BattlePassController>())), (new("champions pass"), () => TakePass(Get<ChampionsBattlePassController>())),
            (new("crit road"), TakeCrit), (new("luck wheel"), SpinWheel), (new("trader's gift"), () => Buy(Get<Trader>().GetGift())),
            (new("free gems"), () => Get<GemPacks>().Packs.Select(Get<GemPacks>().GetDeal).Where(IsFree).SelectMany(Buy)), (new("daily power"), TakePower),
            (new("summon"), Summon),
            (new("co-op chests"), TakeCoopChests),
            (new("DNA lab"), UseLab),
            (new("tournaments"), () => JoinTournament().Concat(ReadMail("heart", "hill", "horizon"))),
            (new("race"), () => ReadMail("race_of_champions")),
            (new("other mail"), () => ReadMail()),
            (new("test site track"), TakeTestSite), (new("test site shop"), () => Get<TestSiteShop>().TokenDeals.SelectMany(Buy)),
            (new("offers"), () => Get<OffersService>().GetActive().SelectMany(Get<OffersService>().GetDeals).SelectMany(TakeOffer)),
            (new("season offers"), () => Get<SeasonOffersController>().Offers
                .Select(offer => Get<SeasonOffersController>().GetDeal(offer))
                .SelectMany(TakeOffer)),
            (new("legend for chips"), () => Buy(Get<LegendForChips>().GetDeal())),
            (new("trader's cards"), BuyCards),
        ];
    }

    public void Follow(int day) => _player.Loop.Do(() =>
    {
        // Has to be set before the habits run, since TakeOffer reads it.
        _day = day;
        foreach (var (gain, use) in _habits)
            foreach (var received in use()) gain.Add(day, received);
    });

    public void Report()
    {
        foreach (var (gain, _) in _habits) Console.WriteLine(gain);
        // Goes through the configured offers rather than the bought ones, so that an offer that
        // never came is printed too, with NEVER and 0 days. The ids built here have to match the
        // placements of the deals.
        foreach (var id in Get<OffersConfig>().Offers
            .Select(static offer => $"offer_{offer.Id}")
            .Concat(Get<SeasonOffersGeneratorConfig>().Configs.Select(static offer => $"season_offer_{offer.Id}")))
            Console.WriteLine($"{_offers.GetValueOrDefault(id) ?? new(id)}; there on {_offerDays.GetValueOrDefault(id)?.Count ?? 0} days");
    }

    private T Get<T>() where T : notnull => _player.Get<T>();

    private bool IsFree(Deal deal) => Get<PurchaseService>().GetPrice(deal) is null;

    /// <summary>
    /// Yields nothing if the purchase fails. Otherwise the price is added as an item with a
    /// negative count, so that sums show what is left over: a deal that costs 100 adds -100 of that
    /// currency.
    /// </summary>
    private IEnumerable<IReadOnlyList<InventoryItem>> Buy(Deal deal)
    {
        var receipt = Get<PurchaseService>().Buy(deal);
        if (!receipt.IsDone) yield break;
        yield return Get<PurchaseService>().GetPrice(deal) is { } price ? [.. receipt.Received, new(price) { Count = -price.Count }] : receipt.Received;
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeOffer(Deal deal)
    {
        // Noted before the purchase, so that an offer the player can't pay for still counts as
        // there.
        if (!_offerDays.TryGetValue(deal.Placement, out var days)) _offerDays.Add(deal.Placement, days = []);
        days.Add(_day);
        foreach (var received in Buy(deal))
        {
            if (!_offers.TryGetValue(deal.Placement, out var gain)) _offers.Add(deal.Placement, gain = new(deal.Placement));
            // The same items are also yielded, so they count both for this offer and for the habit
            // as a whole.
            gain.Add(_day, received);
            yield return received;
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeTestSite()
    {
        // The last pattern always matches and only gives the pass a name. Without the check for
        // something waiting, an empty claim would count as a time.
        if (Get<TestSiteActivityController>().IsOpen() && Get<TestSitePass>() is var track && (track.Waiting.Any() || track.WaitingChests > 0))
            yield return track.ClaimAll().Received;
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeRankGifts()
    {
        var (track, gifts) = (Get<RatingTrack>(), Get<RatingGifts>());
        // The track is updated before each look at the next gift, also after the continue below.
        // The loop ends when there is no next gift.
        for (track.Update(); track.Next is { } next; track.Update())
        {
            var received = gifts.Take(next.Index).Received;
            yield return received;
            // A gift that can be doubled is paid out again and yielded again, so it counts as two
            // times: 50 gold becomes 100.
            if (!RatingGifts.CanDouble(next.Index, received)) continue;
            Get<InventoryItemsService>().ApplyReward(received, "rating_double");
            yield return received;
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeQuests()
    {
        var (engine, days, tests, career) = (Get<QuestEngine>(), Get<QuestController>(), Get<TestQuestController>(), Get<CareerQuestController>());
        // The lists are read again after each claim, so a quest that takes the place of a claimed
        // one is found in the same round. Career quests may be null, and OfType drops those. Each
        // quest must go back to the controller that it came from: career is checked first, then
        // the test section, and the rest belongs to the day and season quests.
        while (days.DayQuests.Concat(days.SeasonQuests).Concat(tests.Quests).Concat(new[] { career.ActiveSubQuest, career.ActiveMainQuest }.OfType<Quest>())
            .FirstOrDefault(engine.CanClaim) is { } quest)
            yield return (quest.Config.IsCareer ? career.Claim : quest.Section == EQuestSectionType.TestQuest
                ? tests.Claim
                : (Func<Quest, Receipt>)days.Claim)(quest).Received;
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeWeek()
    {
        var week = Get<MetaGameQuestController>();
        // The quests come before the rewards, so that a reward that becomes available through them
        // is taken in the same round.
        for (var day = 0; day < week.OpenDays; day++)
            while (week.QuestsOf(day).FirstOrDefault(Get<QuestEngine>().CanClaim) is { } quest) yield return week.Claim(quest).Received;
        while (week.CanTake) yield return week.TakeReward();
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeChallenge()
    {
        var challenge = Get<ChallengeQuestController>();
        challenge.BringUpToDate();
        // Called in each round, whether or not a challenge has been accepted before.
        challenge.Accept();
        if (challenge.Ready > 0) yield return challenge.Claim().Received;
    }

    private static IEnumerable<IReadOnlyList<InventoryItem>> TakePass(SeasonPass pass)
    {
        if (pass.Waiting.Any() || pass.WaitingChests > 0) yield return pass.ClaimAll().Received;
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeCrit()
    {
        var road = Get<CritRewardsService>();
        while (road.Waiting.Any())
        {
            var next = road.Waiting.First();
            // Where a reward needs a break, the break is counted before the claim, without being
            // shown.
            if (road.NeedsBreak(next)) road.CountBreak(next);
            yield return road.Claim(next).Received;
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> SpinWheel()
    {
        var wheel = Get<SurvivorsLuckRewardsService>();
        while (wheel.CanGetAdsRewards && wheel.Spin(isPremium: false) is { } prize) yield return prize.Receipt.Received;
    }

    /// <summary>
    /// Yields nothing below the rank that opens the summon. Otherwise it tries twice, and asks for
    /// the deal again after the first purchase. A failed purchase yields nothing.
    /// </summary>
    private IEnumerable<IReadOnlyList<InventoryItem>> TakePower() =>
        Get<PlayerRank>().MaxRank < GameConstants.SummonOpenRankNumber ? [] : Enumerable.Range(0, 2).SelectMany(_ => Buy(Get<DailyPower>().GetDeal()));

    private IEnumerable<IReadOnlyList<InventoryItem>> Summon()
    {
        if (Get<PlayerRank>().MaxRank < GameConstants.SummonOpenRankNumber) yield break;
        var summon = Get<CardSummon>();
        foreach (var tab in (ESummonTabCode[])[ESummonTabCode.Common, ESummonTabCode.FirstLegend])
        {
            while (summon.GetAdsLeft(tab) > 0 && summon.SummonForBreak(tab) is { Receipt.IsDone: true } free) yield return free.Receipt.Received;
            // The price is looked up before each summon, so this stops as soon as it is no longer
            // in a currency, or the summon fails. Unlike in Buy, the price isn't taken off the
            // gain.
            while (summon.GetPrice(tab, 1).InventoryType == EInventoryType.CustomCurrency && summon.Summon(tab, 1) is { Receipt.IsDone: true } made)
                yield return made.Receipt.Received;
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> TakeCoopChests()
    {
        var coop = Get<CoopProgress>();
        foreach (var chapter in coop.Chapters)
        {
            // TakeChest returns null when there is nothing to take. The chests of the stages come
            // before that of their chapter.
            foreach (var stage in coop.GetStages(chapter))
                if (coop.TakeChest(stage) is { } chest) yield return chest.Received;
            if (coop.TakeChest(chapter) is { } large) yield return large.Received;
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> UseLab()
    {
        var lab = Get<DnaController>();
        // An experiment yields an empty list: it counts as a time but brings no items. Rewards are
        // checked only after the last experiment, so that those it unlocks are taken at once.
        if (!lab.Access.IsAccessible) yield break;
        while (lab.TryExperiment() is not null) yield return [];
        for (var reward = 0; reward < Get<DnaConfig>().Rewards.Count; reward++)
            if (lab.CanTakeReward(reward)) yield return lab.TakeReward(reward);
    }

    /// <summary>Claims the rewards of new letters.</summary>
    /// <param name="from">The senders of the letters. If there are none, all letters are read.</param>
    private IEnumerable<IReadOnlyList<InventoryItem>> ReadMail(params string[] from)
    {
        // The senders are checked before Add, or letters of others would be marked as read and
        // lost to later habits. Add lets a letter through only the first time. ToArray ends the
        // walk over the mailbox before any claim can change it.
        foreach (var letter in Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().Where(letter => from.Length == 0 || from.Contains(letter.ConfigId))
            .Where(_letters.Add).ToArray())
        {
            // The letter may have been claimed already, on the player's way through the menu.
            Get<MailController>().Claim(letter);
            // Yielded whatever the claim did, so that rewards claimed in the menu are counted too.
            yield return letter.Rewards;
        }
    }

    /// <summary>Joins all open tournaments, so that the player's battles count for them. The prizes come by mail.</summary>
    private IEnumerable<IReadOnlyList<InventoryItem>> JoinTournament()
    {
        foreach (var tournament in (MetaGameTournamentController[])
        [
            Get<MetaGameHeartController>(),
            Get<MetaGameHillController>(),
            Get<MetaGameHorizonController>(),
        ])
        {
            tournament.BringUpToDate();
            // A tournament whose table is already running isn't joined again. The state is brought
            // up to date first, since these checks depend on it.
            if (!tournament.IsAccessible || !tournament.IsActive || tournament.IsCompleted || tournament.Table.IsRunning) continue;
            tournament.Table.Join(tournament.Tournament);
            yield return [];
        }
    }

    private IEnumerable<IReadOnlyList<InventoryItem>> BuyCards()
    {
        var trader = Get<Trader>();
        trader.BringUpToDate();
        do
        {
            // Where is lazy, so each deal is checked only when its turn comes, after the purchases
            // before it. If one deal brings enough cards, a second one for the same tower is
            // skipped.
            foreach (var deal in trader.GetProducts().Where(IsMissing))
                foreach (var received in Buy(deal))
                {
                    yield return received;
                    // The same cards once more, for a short break.
                    if (GetTower(deal).RarityType != ERarityType.Legendary)
                        yield return Get<InventoryItemsService>().PipelineApplyReward(deal.Rewards, "shop_trader_reward_double");
                }
        }
        while (Get<PlayerCurrencyData>().SoftCurrency.Value >= 1000 && trader.TryCall());

        // Only cards of towers in the deck are bought, and only if cards are what their next level
        // lacks.
        bool IsMissing(Deal deal) =>
            Get<DeckStateData>().HasCardInCurrentDeck(GetTower(deal).Id) && Get<CardUpgrades>().GetObstacle(GetTower(deal)) == EUpgradeObstacle.Cards;
        // Expects the first reward of a deal to be a tower's card, with the tower's id as its
        // subtype.
        TowerConfig GetTower(Deal deal) => Get<TowersConfig>().GetConfigByTowerId(deal.Rewards[0].SubType);
    }
}

/// <summary>Counts what one feature of the game has brought.</summary>
internal sealed class Gain(string name)
{
    /// <summary>
    /// Totals by kind. Since prices count as negative items, a total can be below zero.
    /// </summary>
    private readonly Dictionary<string, int> _received = [];
    private int _times, _firstDay;

    public void Add(int day, IReadOnlyList<InventoryItem> received)
    {
        // Compares the count from before the increase, so the day is set only the first time.
        if (_times++ == 0) _firstDay = day;
        foreach (var item in received)
        {
            // Currencies are kept apart by name, while other items are summed by their type alone,
            // so cards of different towers share one total.
            var kind = item.InventoryType == EInventoryType.CustomCurrency ? ((ECustomCurrency)item.SubType).ToString() : item.InventoryType.ToString();
            _received[kind] = _received.GetValueOrDefault(kind) + item.Count;
        }
    }

    /// <summary>
    /// NEVER means that the habit yielded no list at all, NOTHING that its lists were all empty. A
    /// kind whose gains and prices cancel out is still shown, with 0.
    /// </summary>
    public override string ToString() => _times == 0 ? $"{name,-40} NEVER"
        : $"{name,-40} from day {_firstDay,2}, {_times,4} times: "
            + $"{(_received.Count == 0 ? "NOTHING" : string.Join(", ", _received.OrderBy(static kind => kind.Key).Select(Describe)))}";

    private static string Describe(KeyValuePair<string, int> kind) => $"{kind.Key} {kind.Value}";
}
