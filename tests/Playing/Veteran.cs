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

/// <summary>Somebody who has come far, and has something to take everywhere.</summary>
public static class Veteran
{
    /// <summary>He has come far, and left everything where it was.</summary>
    public static void Play(StartedGame game)
    {
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        // The next quest of his career asks for a rank that he has.
        game.Get<QuestsData>().LastCompletedCareerId = 1022;
        Rise(game);
        foreach (var tower in game.Get<CharactersStateData>().CharacterStates) tower.Level = 15;
        game.Get<GlobalCrit>().SyncGlobalCrit();
        game.Get<GameCalendar>().BringUpToDate();
        game.Get<BattlePassData>().BPPoints.Value = 1500;
        game.Get<ChampionsBattlePassData>().BPPoints.Value = 500;
        game.Get<TestSitePlayerData>().TestSitePoints.Value = 200;
        game.Get<CurrencyService>().ChangeCount(ECustomCurrency.Loot, 400, "");
        game.Get<DnaData>().SpendCount = 30;
        foreach (var stage in game.Get<CoopProgress>().GetStages(1)) game.Get<CoopPlayerData>().GetOrAddStage(1, stage.Stage).IsCompleted = true;
        game.Get<MailController>().AddMail("hill", [new(EInventoryType.HardCurrency, 50)]);
    }

    public static void Rise(StartedGame game)
    {
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<PlayerRatingData>().RatingPoints.Value = 2000;
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = game.Get<BattleResultsData>().PVPCompletedBattles = 100;
    }

    /// <returns>The kinds of which there was something.</returns>
    public static int[] TakeAll(StartedGame game)
    {
        int[] taken = [];
        game.Run(() =>
        {
            var (track, ranks, lab, packs, wheel) = (
                game.Get<RatingTrack>(),
                game.Get<RatingGifts>(),
                game.Get<DnaController>(),
                game.Get<GemPacks>(),
                game.Get<SurvivorsLuckRewardsService>());
            var (career, summon, coop, week, shop) = (
                game.Get<CareerQuestController>(),
                game.Get<CardSummon>(),
                game.Get<CoopProgress>(),
                game.Get<MetaGameQuestController>(),
                game.Get<PurchaseService>());
            var (days, small) = (game.Get<QuestController>(), game.Get<TestQuestController>());
            track.Update();
            // They carry him to the goal of the week's race, which pays by mail.
            game.Get<GameEventsController>().OnGetPassPoints.Raise(new(100_000, "test"));
            bool[] kinds =
            [
                TakeRoad(),
                game.Get<BattlePassController>().ClaimAll().IsDone,
                game.Get<ChampionsBattlePassController>().ClaimAll().IsDone,
                game.Get<TestSitePass>().ClaimAll().IsDone,
                game.Get<CritRewardsService>().ClaimAll().IsDone,
                Enumerable.Range(0, 5).Sum(reward => lab.TakeReward(reward).Count) > 0,
                Buy(packs.Packs.Select(packs.GetDeal)), Buy([game.Get<DailyPower>().GetDeal()]) | Buy([game.Get<DailyPower>().GetDeal()]),
                TakeEach(() => shop.Buy(game.Get<Trader>().GetGift()).Received, () => game.Get<Trader>().TryCall()),
                TakeEach(() => new[] { career.ActiveSubQuest, career.ActiveMainQuest }
                    .OfType<Quest>()
                    .SelectMany(quest => career.Claim(quest).Received)
                    .ToArray()),
                TakeEach(() => wheel.Spin(isPremium: false)?.Receipt.Received ?? []),
                TakeEach(() => summon.SummonForBreak(ESummonTabCode.FirstLegend).Receipt.Received),
                TakeEach(() => game.Get<CoopConfig>().RewardData.SelectMany(stage => coop.TakeChest(stage)?.Received ?? [])
                    .Concat(coop.TakeChest(1)?.Received ?? []).ToArray()),
                TakeEach(() => Finish(week.Quests, week.Claim)) | TakeEach(week.TakeReward),
                TakeEach(() => TryAccept() ? Finish([game.Get<ChallengeQuestController>().Quest!], _ => game.Get<ChallengeQuestController>().Claim()) : []),
                TakeEach(() => Finish(days.DayQuests.Concat(days.SeasonQuests), days.Claim)) | TakeEach(() => Finish(small.Quests, small.Claim)), TryJoin(),
                TakeEach(() => game.Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().ToArray()
                    .SelectMany(letter => game.Get<MailController>().Claim(letter)).ToArray()),
            ];
            taken = [.. kinds.Index().Where(static kind => kind.Item).Select(static kind => kind.Index)];
            return Task.CompletedTask;

            static InventoryItem[] Finish(IEnumerable<Quest> quests, Func<Quest, QuestReward> claim) => [.. quests.ToArray().SelectMany(quest =>
            {
                quest.Add(quest.Target);
                return claim(quest).Received;
            })];

            // Some of its steps only unlock a card.
            bool TakeRoad()
            {
                var count = 0;
                for (; track.Next is { } next; track.Update(), count++) ranks.Take(next.Index);
                return count > 0;
            }

            bool TryAccept()
            {
                var challenge = game.Get<ChallengeQuestController>();
                if (!challenge.IsOffered) return false;
                challenge.Accept();
                return true;
            }

            bool TryJoin()
            {
                var today = game.Get<IEnumerable<IMetaGameActivityController>>()
                    .OfType<MetaGameTournamentController>()
                    .First(static tournament => tournament.IsActive);
                if (today.IsParticipates || today.IsCompleted) return false;
                game.Get<TournamentTable>().Join(today.Tournament);
                return true;
            }

            bool Buy(IEnumerable<Deal> deals) => deals.Where(deal => shop.GetPrice(deal) is null).Sum(deal => shop.Buy(deal).Received.Count) > 0;
        });
        return taken;

        static bool TakeEach(Func<IReadOnlyList<InventoryItem>> take, Action? goOn = null)
        {
            var count = 0;
            for (; take().Count > 0; count++) goOn?.Invoke();
            return count > 0;
        }
    }
}
