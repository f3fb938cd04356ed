using System.Text.Json.Nodes;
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
using Corvane.Data.Saves;
using Corvane.Engine.Files;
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
using Corvane.Meta.Players;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Summon;
using Corvane.Meta.TestSite;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class ProfileTests
{
    /// <summary>What is missing there was never put in.</summary>
    private static readonly string[] Dictionaries = ["/Counts", "/AdsSummonLastRefreshTime"];

    /// <summary>Everything is open.</summary>
    private static readonly DateTime Wednesday = new(2025, 3, 12, 14, 0, 0);

    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void A_new_player_has_his_first_cards_and_three_starts_change_nothing()
    {
        string id, cards, currency, gifts;
        using (var first = new StartedGame(_folder))
        {
            var towers = first.Get<CharactersStateData>();
            Assert.Equal([21, 3, 5, 6, 1, 24], towers.CharacterStates.Where(state => state.Found).Select(state => state.Id));
            Assert.Equal([24], towers.CharacterStates.Where(state => state.New).Select(state => state.Id));
            Assert.Equal([21, 3, 5, 6, 1], first.Get<DeckStateData>().CurrentDeck.TowerIds);
            Assert.Equal([21, 3, 5, 6, 1], first.Get<PvpPlayersData>().UserDeck.Value);
            Assert.Equal((1, 1, true), first.Get<HeroesStateData>().FindById(1) is var hero ? (hero.Id, hero.Level, hero.Found) : default);
            Assert.StartsWith("Player", first.Get<PlayerAccountData>().NameAccount.Value);
            Assert.Equal(1, first.Get<GameSessionData>().NumberSession);
            Assert.All(first.Get<CoopPlayerData>().Chapters, static chapter => Assert.False(chapter.IsCompleted));
            Assert.Equal(first.Get<CoopConfig>().RewardData.Count, first.Get<CoopPlayerData>().Chapters.Sum(static chapter => chapter.Stages.Count));
            (id, cards, currency, gifts) = Read(first);
        }

        for (var start = 2; start <= 4; start++)
        {
            using var game = new StartedGame(_folder);
            Assert.Equal(start, game.Get<GameSessionData>().NumberSession);
            Assert.Equal((id, cards, currency, gifts), Read(game));
            Assert.DoesNotContain(game.Log.Lines, line => line.StartsWith("error", StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData("""{"Ind":0,"Decks":[{"TowerIds":[21,3,5,6,999],"TalentIds":[]}],"HeroIds":[77],"Equipments":[]}""")]
    [InlineData("""{"Ind":4,"Decks":[{"TowerIds":null},{"TowerIds":[]},null],"HeroIds":[],"Equipments":[null,null]}""")]
    [InlineData("""{"Ind":-1,"Decks":[{"TowerIds":[21,3,5,6,1],"TalentIds":null}]}""")]
    public void Whoever_has_no_whole_deck_gets_the_first_one(string saved)
    {
        using (new StartedGame(_folder)) { }
        using (var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog())) store.SetString("deck_state", saved);
        using var game = new StartedGame(_folder);
        var user = game.Get<PlayersDataBuilder>().CreateUser();
        Assert.Equal([21, 3, 5, 6, 1], user.Deck);
        Assert.Equal((1, 0), (user.HeroId, user.Talents.Count));
    }

    [Fact]
    public void A_damaged_mark_makes_nobody_a_new_player_and_nobody_is_left_without_cards()
    {
        using (var game = new StartedGame(_folder))
        {
            game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<PlayerRatingData>().RatingPoints.Value = 500;
            game.Get<RatingScreenStateData>().SetStateAtIndex(3, EGiftState.Got);
        }
        Damage("player_profile_data");
        using (var game = new StartedGame(_folder))
        {
            Assert.Equal(EGiftState.Got, game.Get<RatingScreenStateData>().GetStateAtIndex(3));
            Assert.All(game.Get<CharactersStateData>().CharacterStates, static tower => Assert.True(tower.Cards <= 1));
        }
        Damage("chars_state");
        using (var game = new StartedGame(_folder))
        {
            Assert.Equal(6, game.Get<CharactersStateData>().CharacterStates.Count(static tower => tower.Found));
            Assert.Equal(EGiftState.Got, game.Get<RatingScreenStateData>().GetStateAtIndex(3));
        }

        void Damage(string record)
        {
            using var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog());
            store.SetString(record, "{}");
        }
    }

    [Theory]
    [InlineData("chars_state", """{"States":[{"Id":21,"Found":true,"Level":2147483647}]}""")]
    [InlineData("equips_state", """{"EquipmentStates":[{"Id":7,"Level":2147483647,"Found":true,"EquipmentType":12}]}""")]
    [InlineData("battle_pass_data", """{"BPPoints":2147483647,"CurrentBPSeason":1}""")]
    [InlineData(
        "meta_game",
        """{"RaceOfChampionsSaveData":{"JoinData":{},"UnclaimedRewardFlag":true,"LatestStartDate":-1,"LatestAddPointDate":-1,"Data":[{"us":true}]}}""")]
    public void A_number_that_nobody_can_have_keeps_nobody_from_playing(string record, string damage)
    {
        using (var game = new StartedGame(_folder))
        {
            Play(game);
            game.Get<DataSaver>().SaveAllData();
        }
        using (var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog())) store.SetString(record, damage);
        using (var game = new StartedGame(_folder))
        {
            game.Get<GameCalendar>().BringUpToDate();
            Assert.InRange(game.Get<GlobalCrit>().Value, 1, 10_000);
            Assert.All(game.Get<EquipmentsStateData>().States, static item => Assert.InRange(item.Level, 1, 50));
            Assert.DoesNotContain(game.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
        }
    }

    [Fact]
    public void What_a_damaged_save_has_forgotten_is_not_paid_again()
    {
        var clock = new TestClock(Wednesday);
        var wealth = TakeAllThereIs(clock);
        Faults.MustBeNone(DamageEachField().Where(_ =>
        {
            using var game = Start(clock);
            return TakeAll(game).Length > 0 || Wealth.Of(game).Any(now => now.Value > wealth[now.Key]) || game.Get<TutorialData>().IsActive
                || !game.Get<CareerQuestController>().IsCompleted(CareerQuestController.EndsGuidance);
        }));
    }

    [Fact]
    public void What_a_damaged_save_has_forgotten_locks_nothing_for_ever()
    {
        var clock = new TestClock(Wednesday);
        TakeAllThereIs(clock);
        clock.Now = Wednesday.AddDays(1);
        // New quests wait in the save.
        using (var game = Start(clock)) game.Get<GameCalendar>().BringUpToDate();

        HashSet<string>? whole = null;
        var locked = new List<string>();
        foreach (var damage in DamageEachField())
        {
            clock.Now = Wednesday.AddDays(1);
            using var game = Start(clock);
            var seen = GoOn(game);
            whole ??= seen;
            if (string.Join(", ", whole.Except(seen)) is { Length: > 0 } lost) locked.Add($"{lost}: {damage}");
        }
        Faults.MustBeNone(locked);

        // A season later, whatever comes back has done so.
        HashSet<string> GoOn(StartedGame game)
        {
            Rise(game);
            var seen = new HashSet<string>();
            game.Get<GameEventsController>().OnDoneQuest.Listen(done =>
            {
                if (done.ConfigId == QuestLoader.ChestQuest) seen.Add("the day's chest");
            });
            foreach (var days in new[] { 28, 30, 33 })
            {
                clock.Now = Wednesday.AddDays(days);
                game.Get<GameCalendar>().BringUpToDate();
                game.Get<CareerQuestController>().ActiveSubQuest?.Add(1_000_000);
                (string Name, bool IsThere)[] others =
                [
                    ("co-op tickets", game.Get<CoopPlayerData>().SilverTickets > 0),
                    ("pass points", game.Get<BPPointsBufferController>().Points > 0),
                    ("saved rating", game.Get<UIData>().SaveLoseRatingWithAdsTries > 0),
                    ("an offer", game.Get<OffersService>().GetNext() is not null),
                    ("season offers", game.Get<SeasonOffersController>().Offers.Any()),
                    ("the trader", game.Get<Trader>().CallsLeft > 0),
                ];
                seen.UnionWith(others.Where(static one => one.IsThere).Select(static one => one.Name));
                seen.UnionWith(TakeAll(game).Select(static kind => $"reward {kind}"));
            }
            return seen;
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(9 * 24)]
    [InlineData(1200 * 24)]
    [InlineData(-1000 * 24)]
    public void A_clock_that_goes_forward_and_back_pays_once(int hours)
    {
        var clock = new TestClock(new(2025, 3, 12, 14, 0, 0));
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(clock));
        Play(game);
        var paid = 0;
        // What had no room at first may still follow.
        for (var round = 0; round < 6; round++)
        {
            paid = 0;
            foreach (var ahead in new[] { 0, hours })
            {
                clock.Now = new DateTime(2025, 3, 12, 14, 0, round).AddHours(ahead);
                game.Get<GameCalendar>().BringUpToDate();
                for (int kinds; (kinds = TakeAll(game).Length) > 0;) paid += kinds;
            }
        }
        Assert.Equal(0, paid);
    }

    [Fact]
    public void A_damaged_or_missing_record_is_taken_from_the_file_before_but_not_from_another_players()
    {
        using (var game = new StartedGame(_folder))
        {
            game.Get<PlayerCurrencyData>().HardCurrency.Value = 77;
            game.Get<DataSaver>().SaveAllData();
        }
        using (new StartedGame(_folder)) { }
        Damage(static save => (save["player_currency_data"], save["offers"]) = (null, "{"));
        using (var game = new StartedGame(_folder)) Assert.Equal(77, game.Get<PlayerCurrencyData>().HardCurrency.Value);
        using (new StartedGame(_folder)) { }
        Damage(static save => (save["player_currency_data"], save["player_account_data"]) = (null, """{"AccountID":"somebody else"}"""));
        using (var game = new StartedGame(_folder)) Assert.NotEqual(77, game.Get<PlayerCurrencyData>().HardCurrency.Value);

        void Damage(Action<JsonNode> damage)
        {
            var path = Path.Combine(_folder, "save.json");
            var save = JsonNode.Parse(File.ReadAllText(path))!;
            damage(save);
            File.WriteAllText(path, save.ToJsonString());
        }
    }

    /// <summary>
    /// First takes nothing out of the save, then each record, then each field, one of each record at a time. In between, the caller looks.
    /// </summary>
    private IEnumerable<string> DamageEachField()
    {
        var path = Path.Combine(_folder, "save.json");
        var whole = File.ReadAllText(path);
        var fields =
            Parse().SelectMany(static record => FindFields(record.Value).Distinct().Select((field, i) => (i, Record: record.Key, Field: field))).ToArray();
        yield return Write("nothing", static _ => { });
        foreach (var record in SavedRecords.Keys) yield return Write(record, save => save.Remove(record));
        foreach (var list in new[] { "1,x,1", "1" }) yield return Write($"marks {list}", save => save["battle_pass_data"]["BPStandardRewardTaken"] = list);
        foreach (var group in fields.GroupBy(static field => field.i))
            yield return Write(string.Join(", ", group.Select(static one => $"{one.Record} {one.Field}")), save =>
            {
                foreach (var (_, record, field) in group) Remove(save[record], field);
            });

        Dictionary<string, JsonObject> Parse() =>
            SavedRecords.Keys.ToDictionary(static key => key, key => JsonNode.Parse(JsonNode.Parse(whole)![key]!.GetValue<string>())!.AsObject());

        string Write(string name, Action<Dictionary<string, JsonObject>> damage)
        {
            var save = Parse();
            damage(save);
            File.WriteAllText(
                path,
                new JsonObject(save.Select(static record => KeyValuePair.Create<string, JsonNode?>(record.Key, record.Value.ToJsonString()))).ToJsonString());
            File.Delete(path + ".old");
            return name;
        }
    }

    /// <returns>What he has then.</returns>
    private Dictionary<string, int> TakeAllThereIs(TimeProvider clock)
    {
        using var game = Start(clock);
        Play(game);
        Assert.Equal(18, TakeAll(game).Length);
        // Some of it has opened the way to more.
        while (TakeAll(game).Length > 0) { }
        game.Get<DataSaver>().SaveAllData();
        return Wealth.Of(game);
    }

    private StartedGame Start(TimeProvider clock) => new(_folder, builder => builder.RegisterInstance(clock));

    /// <summary>The names of all fields, also of those in things and lists. Keys of dictionaries are none.</summary>
    private static IEnumerable<string> FindFields(JsonNode? node, string path = "") => node switch
    {
        JsonObject thing =>
            thing.Where(_ => !Dictionaries.Contains(path)).SelectMany(field => FindFields(field.Value, $"{path}/{field.Key}").Prepend($"{path}/{field.Key}")),
        JsonArray list => list.SelectMany(item => FindFields(item, path)),
        _ => [],
    };

    private static void Remove(JsonNode? node, string path)
    {
        if (node is JsonArray list) foreach (var item in list) Remove(item, path);
        if (node is not JsonObject thing) return;
        if (path.IndexOf('/', 1) is > 0 and var end) Remove(thing[path[1..end]], path[end..]);
        else thing.Remove(path[1..]);
    }

    /// <summary>He has come far, and left everything where it was.</summary>
    private static void Play(StartedGame game)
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

    private static void Rise(StartedGame game)
    {
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<PlayerRatingData>().RatingPoints.Value = 2000;
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = game.Get<BattleResultsData>().PVPCompletedBattles = 100;
    }

    /// <returns>The kinds of which there was something.</returns>
    private static int[] TakeAll(StartedGame game)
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

    private static (string Id, string Cards, string Currency, string Gifts) Read(StartedGame game) => (
        game.Get<PlayerAccountData>().AccountID,
        string.Join(' ', game.Get<CharactersStateData>().CharacterStates.Select(state => $"{state.Id}:{state.Level}:{state.Cards}:{state.Blocked}")),
        game.Get<PlayerCurrencyData>().GetCurrencyAnalyticsString(),
        string.Join(' ', game.Get<RatingScreenStateData>().Gifts));
}
