using Corvane.Config.Coop;
using Corvane.Data.Records;
using Corvane.Engine.Files;
using Corvane.Meta.MatchFlow.Players;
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

    private static (string Id, string Cards, string Currency, string Gifts) Read(StartedGame game) => (
        game.Get<PlayerAccountData>().AccountID,
        string.Join(' ', game.Get<CharactersStateData>().CharacterStates.Select(state => $"{state.Id}:{state.Level}:{state.Cards}:{state.Blocked}")),
        game.Get<PlayerCurrencyData>().GetCurrencyAnalyticsString(),
        string.Join(' ', game.Get<RatingScreenStateData>().Gifts));
}
