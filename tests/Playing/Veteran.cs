using Autofac;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Records.TestSite;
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
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;
using Corvane.Meta.TestSite;

namespace Corvane.Tests.Playing;

/// <summary>Turns a new save into that of an experienced player with rewards to claim everywhere, and claims them.</summary>
public static class Veteran
{
    // After so many claims, a reward counts as endless.
    private const int Endless = 1000;

    /// <summary>
    /// All kinds of rewards in the game. <c>Take</c> claims everything of a kind, and returns whether there was anything. The order matters, since
    /// some rewards open the way to others.
    /// </summary>
    private static readonly (string Kind, Func<StartedGame, bool> Take)[] Rewards =
    [
        ("rank gifts", TakeRoad),
        ("season's chest", static game => game.Get<RatingSeason>().TakeChest().IsDone),
        ("pass", static game => game.Get<BattlePassController>().ClaimAll().IsDone),
        ("champions pass", static game => game.Get<ChampionsBattlePassController>().ClaimAll().IsDone),
        ("test site track", static game => game.Get<TestSitePass>().ClaimAll().IsDone),
        ("crit road", TakeCrit),
        ("lab", static game => Enumerable.Range(0, 5).Sum(reward => game.Get<DnaController>().TakeReward(reward).Count) > 0),
        ("free gems", static game => Buy(game, game.Get<GemPacks>().Packs.Select(game.Get<GemPacks>().GetDeal))),
        ("daily power", static game => Buy(game, [game.Get<DailyPower>().GetDeal()]) | Buy(game, [game.Get<DailyPower>().GetDeal()])),
        ("trader's gifts", static game => TakeEach(() =>
        {
            if (!game.Get<Trader>().HasGift) game.Get<Trader>().TryCall();
            return game.Get<PurchaseService>().Buy(game.Get<Trader>().GetGift()).Received;
        })),
        ("career", TakeCareer),
        ("wheel", static game => TakeEach(() => game.Get<SurvivorsLuckRewardsService>().Spin(isPremium: false)?.Receipt.Received ?? [])),
        ("summons", static game => TakeEach(() => game.Get<CardSummon>().SummonForBreak(ESummonTabCode.FirstLegend).Receipt.Received)),
        ("co-op chests", TakeChests),
        ("quests of the week", static game => TakeEach(() => Finish(game.Get<MetaGameQuestController>().Quests, game.Get<MetaGameQuestController>().Claim))),
        ("steps of the week", static game => TakeEach(game.Get<MetaGameQuestController>().TakeReward)),
        ("challenge", TakeChallenge),
        ("quests of the day", TakeQuests),
        ("quests of the season", static game =>
            TakeEach(() => Finish(game.Get<QuestController>().SeasonQuests, game.Get<QuestController>().Claim))),
        ("tournament", TryJoin),
        ("letters", TakeLetters),
    ];

    /// <summary>The names of all kinds of rewards.</summary>
    public static IEnumerable<string> Kinds => Rewards.Select(static reward => reward.Kind);

    /// <summary>Changes the save as if the player had come far and never claimed a reward.</summary>
    public static void Play(StartedGame game)
    {
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        // The next quest of the career asks for a rank that the player already has.
        game.Get<QuestsData>().LastCompletedCareerId = 1022;
        Rise(game);
        // The bonus on critical hits, which grows with the levels of the cards, is then high enough for all of co-op.
        foreach (var tower in game.Get<CharactersStateData>().CharacterStates.ToArray())
        {
            game.Get<InventoryItemsService>().ApplyReward(
                [new(EInventoryType.UnblockCharacterCard, 1, tower.Id), new(EInventoryType.CharacterCard, 1, tower.Id)], "test");
            tower.Level = 15;
        }
        game.Get<GlobalCrit>().SyncGlobalCrit();
        game.Get<PlayerRatingData>().GoneSeasonMaxRating.Value = 1800;
        game.Get<GameCalendar>().BringUpToDate();
        game.Get<BattlePassData>().BPPoints.Value = 9000;
        game.Get<ChampionsBattlePassData>().BPPoints.Value = 2600;
        game.Get<TestSitePlayerData>().TestSitePoints.Value = 1235;
        game.Get<CurrencyService>().ChangeCount(ECustomCurrency.Loot, 400, "");
        game.Get<DnaData>().SpendCount = 30;
        foreach (var stage in game.Get<CoopProgress>().GetStages(1)) game.Get<CoopPlayerData>().GetOrAddStage(1, stage.Stage).IsCompleted = true;
        game.Get<MailController>().AddMail("hill", [new(EInventoryType.HardCurrency, 50)]);
    }

    /// <summary>
    /// Completes all quests of the day, the week and the season, joins the tournament and wins the race of the weekly event. Claims nothing.
    /// </summary>
    public static void Finish(StartedGame game)
    {
        var (days, challenge) = (game.Get<QuestController>(), game.Get<ChallengeQuestController>());
        challenge.Accept();
        foreach (var quest in days.DayQuests.Concat(days.SeasonQuests).Concat(game.Get<TestQuestController>().Quests)
            .Concat(game.Get<MetaGameQuestController>().Quests).Append(challenge.Quest!)
            // Quests of this kind count the claimed ones.
            .Where(static quest => quest.Config.Type != EQuestType.CompletedQuests).ToArray())
            quest.Add(quest.Target);
        TryJoin(game);
        WinRace(game);
    }

    /// <summary>Gives the player a high rating and a hundred finished battles, which open most of the game.</summary>
    public static void Rise(StartedGame game)
    {
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<PlayerRatingData>().RatingPoints.Value = 2000;
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = game.Get<BattleResultsData>().PVPCompletedBattles = 100;
    }

    /// <summary>Claims rewards until none is left. Returns the kinds that had any.</summary>
    /// <param name="kind">The only one of <see cref="Kinds"/> to claim. If null, all are.</param>
    public static string[] TakeAll(StartedGame game, string? kind = null)
    {
        var all = new HashSet<string>();
        for (var round = 0; Take(game, kind) is { Length: > 0 } taken; round++)
        {
            if (round == 20) throw new InvalidOperationException($"These pay without end: {string.Join(", ", taken)}");
            all.UnionWith(taken);
        }
        return [.. Kinds.Where(all.Contains)];
    }

    private static string[] Take(StartedGame game, string? kind)
    {
        string[] taken = [];
        game.Run(() =>
        {
            taken = [.. Rewards.Where(reward => reward.Kind == (kind ?? reward.Kind) && reward.Take(game)).Select(static reward => reward.Kind)];
            return Task.CompletedTask;
        });
        return taken;
    }

    /// <summary>Claims the gifts along the rating track. Counts steps instead of items, since some steps only unlock a card.</summary>
    private static bool TakeRoad(StartedGame game)
    {
        var (track, gifts, count) = (game.Get<RatingTrack>(), game.Get<RatingGifts>(), 0);
        for (track.Update(); track.Next is { } next; track.Update(), count++)
        {
            if (count == Endless) throw new InvalidOperationException($"The gift of step {next.Index} is never taken.");
            gifts.Take(next.Index);
        }
        return count > 0;
    }

    private static bool TakeCrit(StartedGame game)
    {
        var road = game.Get<CritRewardsService>();
        return TakeEach(() =>
        {
            if (!road.Waiting.Any()) return [];
            var next = road.Waiting.First();
            if (road.NeedsBreak(next)) road.CountBreak(next);
            return road.Claim(next).Received;
        });
    }

    private static bool TakeCareer(StartedGame game)
    {
        var career = game.Get<CareerQuestController>();
        return TakeEach(() =>
            [.. new[] { career.ActiveSubQuest, career.ActiveMainQuest }.OfType<Quest>().SelectMany(quest => career.Claim(quest).Received)]);
    }

    private static bool TakeChests(StartedGame game)
    {
        var coop = game.Get<CoopProgress>();
        return TakeEach(() =>
            [.. game.Get<CoopConfig>().RewardData.SelectMany(stage => coop.TakeChest(stage).Received), .. coop.TakeChest(1).Received]);
    }

    private static bool TakeChallenge(StartedGame game)
    {
        var challenge = game.Get<ChallengeQuestController>();
        return TakeEach(() =>
        {
            if (!challenge.IsOffered) return [];
            challenge.Accept();
            return Finish([challenge.Quest!], _ => challenge.Claim());
        });
    }

    private static bool TakeQuests(StartedGame game)
    {
        var (days, small) = (game.Get<QuestController>(), game.Get<TestQuestController>());
        return TakeEach(() => Finish(days.DayQuests, days.Claim)) | TakeEach(() => Finish(small.Quests, small.Claim));
    }

    private static bool TakeLetters(StartedGame game)
    {
        WinRace(game);
        return TakeEach(() =>
            [.. game.Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().ToArray()
                .SelectMany(letter => game.Get<MailController>().Claim(letter))]);
    }

    /// <summary>Wins the race of the weekly event with pass points. The reward comes by mail.</summary>
    public static void WinRace(StartedGame game) => game.Get<GameEventsController>().OnGetPassPoints.Raise(new(100_000, "test"));

    private static bool TryJoin(StartedGame game)
    {
        if (game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>()
            .FirstOrDefault(static tournament => tournament is { IsActive: true, IsParticipates: false, IsCompleted: false }) is not { } today) return false;
        game.Get<TournamentTable>().Join(today.Tournament);
        return true;
    }

    private static bool Buy(StartedGame game, IEnumerable<Deal> deals)
    {
        var shop = game.Get<PurchaseService>();
        return deals.Where(deal => shop.GetPrice(deal) is null).Sum(deal => shop.Buy(deal).Received.Count) > 0;
    }

    /// <summary>Completes and claims the quests. Returns what they paid.</summary>
    private static InventoryItem[] Finish(IEnumerable<Quest> quests, Func<Quest, Receipt> claim) => [.. quests.ToArray().SelectMany(quest =>
    {
        quest.Add(quest.Target);
        return claim(quest).Received;
    })];

    /// <summary>Claims again and again until nothing is received. Returns whether there was anything.</summary>
    private static bool TakeEach(Func<IReadOnlyList<InventoryItem>> take)
    {
        var count = 0;
        for (; take() is { Count: > 0 } received; count++)
        {
            if (count == Endless) throw new InvalidOperationException($"This is paid without end: {string.Join(", ", received)}");
        }
        return count > 0;
    }
}
