using Autofac;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Activities;

/// <summary>
/// Plays thousands of tournaments and races, and checks that their invented rivals are a fair match: a player can beat them, but not everybody does.
/// </summary>
public sealed class RivalsTests : IDisposable
{
    private const int Players = 1000;
    // The share of battles that an average and a strong player win.
    private const double Average = 0.5, Strong = 0.7;

    private readonly string _folder = TestFolder.Create();
    private readonly TestClock _clock = new(new(2026, 3, 1, 9, 0, 0));
    private readonly Random _random = new(7);
    private readonly StartedGame _game;

    public RivalsTests() => _game = new(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));

    public void Dispose() => _game.Dispose();

    [Theory]
    [InlineData("heart")]
    [InlineData("hill")]
    [InlineData("horizon")]
    public void Six_battles_in_the_hour_of_a_tournament(string id) => AssertFair(share => PlayTournament(id, share));

    [Fact]
    public void A_usual_week_of_the_race()
    {
        _game.Get<PlayerRatingData>().MaxRatingPoints.Value = 700;
        AssertFair(PlayRace);
    }

    private static void AssertFair(Func<double, int> play)
    {
        var average = Enumerable.Range(0, Players).Select(_ => play(Average)).ToArray();
        var strong = Enumerable.Range(0, Players).Select(_ => play(Strong)).ToArray();
        var (wins, last, strongWins) = (Share(average, 0), Share(average, PlayerFakeTournamentService.Places - 1), Share(strong, 0));

        Assert.True(wins is >= 0.10 and <= 0.25 && last <= 0.2 && strongWins is >= 0.4 and <= 0.6,
            $"An average player wins {wins:0%} and comes last in {last:0%}; one who wins 7 of 10 battles wins {strongWins:0%}.");

        static double Share(int[] places, int place) => places.Count(one => one == place) / (double)Players;
    }

    /// <summary>Plays six battles in a tournament. Returns the player's place, counted from 0.</summary>
    /// <param name="share">The player's chance to win a battle.</param>
    private int PlayTournament(string id, double share)
    {
        var (table, events) = (_game.Get<TournamentTable>(), _game.Get<GameEventsController>());
        table.Join(_game.Get<MetaGameActivitiesConfig>().Tournaments.First(tournament => tournament.Id == id));
        for (var battle = 0; battle < 6; battle++)
        {
            _clock.Now += TimeSpan.FromMinutes(6.5 + 3 * _random.NextDouble());
            table.BringUpToDate();
            var isWon = _random.NextDouble() < share;
            // As in real battles between bots: half of all victories cost two hearts, three of ten cost one, and the battles end in waves 7 to 10.
            var hearts = !isWon ? 0 : _random.Next(10) switch { < 5 => 1, < 8 => 2, _ => 3 };
            events.OnEndBattle.Raise(new(isWon ? EBattleResultType.WON : EBattleResultType.LOSE, EBattleMode.Pvp, [], 1, _random.Next(7, 11), hearts));
        }
        _clock.Now += TimeSpan.FromHours(1);
        _ = table.TakeUnclaimed().ToArray();
        return table.History.Now!.Value;
    }

    /// <summary>Plays a whole race, with ten battles a day and three of four quests. Returns the player's place, counted from 0.</summary>
    /// <param name="share">The player's chance to win a battle.</param>
    private int PlayRace(double share)
    {
        var (race, events) = (_game.Get<RaceOfChampionsController>(), _game.Get<GameEventsController>());
        _clock.Now = race.Config.StartBefore(_clock.Now).AddDays(7).AddHours(1);
        race.BringUpToDate();
        for (var day = 0; day < 5; day++)
        {
            var streak = 0;
            for (var battle = 0; battle < 10; battle++)
            {
                streak = _random.NextDouble() < share ? streak + 1 : 0;
                Earn(streak > 0 ? (int)(12 * (1 + 0.1 * Math.Min(streak - 1, 5))) : 5);
            }
            int[] quests = [30, 40, 40, 40, 40, 60, 120, 15, 15, 15];
            foreach (var points in quests)
                if (_random.NextDouble() < 0.75) Earn(points);
            _clock.Now += TimeSpan.FromDays(day < 4 ? 1 : 0.5);
            race.BringUpToDate();
        }
        _clock.Now += TimeSpan.FromDays(1);
        _ = race.TakeUnclaimed().ToArray();
        return race.History.Now!.Value;

        void Earn(int points) => events.OnGetPassPoints.Raise(new(points, "race"));
    }
}
