/*
 * Checks what a player's profile holds at the first start, and that it withstands restarts,
 * damaged records and a wandering clock. Most tests end one game and start another in the same
 * folder; two of them change a record in the save in between through a KeyValueStore. Veteran
 * stands in for a player who has come far and takes all there is to take.
 */
using Autofac;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Files;
using Corvane.Meta.Economy;
using Corvane.Meta.Players;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class ProfileTests
{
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
            // Across all chapters there are as many stages as the config has rewards.
            Assert.Equal(first.Get<CoopConfig>().RewardData.Count, first.Get<CoopPlayerData>().Chapters.Sum(static chapter => chapter.Stages.Count));
            (id, cards, currency, gifts) = Read(first);
        }

        // Starts 2 to 4 are the three of the test's name. Only the session number may grow; an
        // error in the log is a failure too.
        for (var start = 2; start <= 4; start++)
        {
            using var game = new StartedGame(_folder);
            Assert.Equal(start, game.Get<GameSessionData>().NumberSession);
            Assert.Equal((id, cards, currency, gifts), Read(game));
            Assert.DoesNotContain(game.Log.Lines, line => line.StartsWith("error", StringComparison.Ordinal));
        }
    }

    /// <summary>
    /// The numbers after the JSON are the expected deck. In the first row 999 and 998 are replaced
    /// where they stand, by 21 and 5, which gives 1, 24, 21, 3, 5. In the others the index 4 or -1
    /// points to no deck, and the result is the first deck of a new player. Hero 77 or none at all
    /// becomes hero 1.
    /// </summary>
    [Theory]
    [InlineData("""{"Ind":0,"Decks":[{"TowerIds":[1,24,999,3,998,21,5],"TalentIds":[]}],"HeroIds":[77],"Equipments":[]}""", 1, 24, 21, 3, 5)]
    [InlineData("""{"Ind":4,"Decks":[{"TowerIds":null},{"TowerIds":[]},null],"HeroIds":[],"Equipments":[null,null]}""", 21, 3, 5, 6, 1)]
    [InlineData("""{"Ind":-1,"Decks":[{"TowerIds":[21,3,5,6,1],"TalentIds":null}]}""", 21, 3, 5, 6, 1)]
    public void What_a_deck_lacks_comes_from_the_first_one(string saved, params int[] deck)
    {
        // Creates a complete save first. It has to be closed before the store opens the same file,
        // and then only the deck is replaced.
        using (new StartedGame(_folder)) { }
        using (var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog())) store.SetString("deck_state", saved);
        using var game = new StartedGame(_folder);
        var user = game.Get<PlayersDataBuilder>().CreateUser();
        Assert.Equal(deck, user.Deck);
        Assert.Equal((1, 0), (user.HeroId, user.Talents.Count));
    }

    /// <summary>
    /// 2147483647 is the largest int, so adding to it or multiplying it would overflow unless it is
    /// limited first.
    /// </summary>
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
            Veteran.Play(game);
            game.Get<DataSaver>().SaveAllData();
        }
        // Replaces one record as a whole; the rest is still the veteran's.
        using (var store = new KeyValueStore(Path.Combine(_folder, "save.json"), new TestLog())) store.SetString(record, damage);
        using (var game = new StartedGame(_folder))
        {
            game.Get<GameCalendar>().BringUpToDate();
            // An overflow would show as a value below 1 or far above the upper bound.
            Assert.InRange(game.Get<GlobalCrit>().Value, 1, 10_000);
            Assert.All(game.Get<EquipmentsStateData>().States, static item => Assert.InRange(item.Level, 1, 50));
            Assert.DoesNotContain(game.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
        }
    }

    [Theory]
    [InlineData(30)]
    [InlineData(9 * 24)]
    [InlineData(1200 * 24)]
    [InlineData(-1000 * 24)]
    // The clock is set back by a minute, across midnight.
    [InlineData(-1 / 60.0, 0)]
    public void A_clock_that_goes_forward_and_back_pays_once(double hours, int hour = 14)
    {
        var clock = new TestClock(new(2025, 3, 12, hour, 0, 0));
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(clock));
        Veteran.Play(game);
        var paid = 0;
        // Some rewards only come after others were claimed, so just the last round has to pay nothing.
        for (var round = 0; round < 6; round++)
        {
            // Counts anew in each round, over both positions of the clock, so that after the loop
            // only the last round is left.
            paid = 0;
            foreach (var ahead in new[] { 0, hours })
            {
                // The round serves as the seconds, so each return is slightly later than the one
                // before. With 30 hours, the clock goes from 12 March, 14:00:00, to 13 March,
                // 20:00:00, and back to 12 March, 14:00:01.
                clock.Now = new DateTime(2025, 3, 12, hour, 0, round).AddHours(ahead);
                game.Get<GameCalendar>().BringUpToDate();
                paid += Veteran.TakeAll(game).Length;
            }
        }
        Assert.Equal(0, paid);
    }

    /// <summary>
    /// Turns what must last into strings, so that it can be compared after its game has ended. The
    /// session number is left out because it grows with each start.
    /// </summary>
    private static (string Id, string Cards, string Currency, string Gifts) Read(StartedGame game) => (
        game.Get<PlayerAccountData>().AccountID,
        string.Join(' ', game.Get<CharactersStateData>().CharacterStates.Select(state => $"{state.Id}:{state.Level}:{state.Cards}:{state.Blocked}")),
        game.Get<PlayerCurrencyData>().GetCurrencyAnalyticsString(),
        string.Join(' ', game.Get<RatingScreenStateData>().Gifts));
}
