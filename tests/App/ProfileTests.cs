using System.Text.Json.Nodes;
using Corvane.Config.Coop;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Meta.Dna;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.MatchFlow.Players;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;
using Corvane.Meta.Shop.Shelves;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class ProfileTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("corvane").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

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
    [InlineData("rating_screen_state", "_stateGifts")]
    [InlineData("battle_pass_data", "BPStandardRewardTaken")]
    [InlineData("player_crit_rewards_data", "ClaimData")]
    [InlineData("dna", "TakenRewards")]
    [InlineData("purchases", "Counts")]
    [InlineData("quest_data_key", "LastCompletedCareerId")]
    public void What_a_damaged_save_has_forgotten_is_not_paid_again(string record, string field)
    {
        using (var game = new StartedGame(_folder))
        {
            game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<PlayerRatingData>().RatingPoints.Value = 2000;
            game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.EndsGuidance;
            game.Get<BattleResultsData>().CommonCompletedBattles.Value = game.Get<BattleResultsData>().PVPCompletedBattles = 100;
            game.Get<BattlePassData>().BPPoints.Value = 1500;
            game.Get<DnaData>().SpendCount = 30;
            foreach (var tower in game.Get<CharactersStateData>().CharacterStates) tower.Level = 15;
            game.Get<GlobalCrit>().SyncGlobalCrit();
            Assert.Equal(5, TakeAll(game));
            game.Get<DataSaver>().SaveAllData();
        }
        using (var game = new StartedGame(_folder)) Assert.Equal(0, TakeAll(game));

        var path = Path.Combine(_folder, "save.json");
        var save = JsonNode.Parse(File.ReadAllText(path))!;
        var fields = JsonNode.Parse(save[record]!.GetValue<string>())!;
        fields[field] = null;
        save[record] = fields.ToJsonString();
        File.WriteAllText(path, save.ToJsonString());
        File.Delete(path + ".old");
        using (var game = new StartedGame(_folder))
        {
            Assert.Equal(0, TakeAll(game));
            Assert.True(game.Get<CareerQuestController>().IsCompleted(CareerQuestController.EndsGuidance));
        }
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

    /// <returns>Of how many kinds there was something.</returns>
    private static int TakeAll(StartedGame game)
    {
        var taken = 0;
        game.Run(() =>
        {
            var (track, ranks, lab, career, packs) = (game.Get<RatingTrack>(), game.Get<RatingController>(), game.Get<DnaController>(), game.Get<CareerQuestController>(), game.Get<GemPacks>());
            var gifts = 0;
            for (track.Update(); track.Next is { } next && ranks.StateOf(next.Index) == EGiftState.Open; track.Update()) gifts += ranks.TakeGift(next.Index).Count;
            int[] kinds =
            [
                gifts, game.Get<BattlePassController>().ClaimAll().Received.Count, game.Get<CritRewardsService>().ClaimAll().Received.Count,
                Enumerable.Range(0, 5).Sum(reward => lab.TakeReward(reward).Count),
                packs.Packs.Select(packs.GetDeal).Where(deal => game.Get<PurchaseService>().GetPrice(deal) is null).Sum(deal => game.Get<PurchaseService>().Buy(deal).Received.Count),
            ];
            taken = kinds.Count(static kind => kind > 0);
            return Task.CompletedTask;
        });
        return taken;
    }

    private static (string Id, string Cards, string Currency, string Gifts) Read(StartedGame game) => (
        game.Get<PlayerAccountData>().AccountID,
        string.Join(' ', game.Get<CharactersStateData>().CharacterStates.Select(state => $"{state.Id}:{state.Level}:{state.Cards}:{state.Blocked}")),
        game.Get<PlayerCurrencyData>().GetCurrencyAnalyticsString(),
        string.Join(' ', game.Get<RatingScreenStateData>().Gifts));
}
