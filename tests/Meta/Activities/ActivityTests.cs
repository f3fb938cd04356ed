using Autofac;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Mail;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Mail;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Activities;

public sealed class ActivityTests : IDisposable
{
    private const int RatingOfRankSix = 700, RatingOfRankFour = 300;

    private readonly string _folder = Directory.CreateTempSubdirectory("corvane").FullName;
    private readonly TestClock _clock = new(new(2026, 3, 3, 14, 0, 0));

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Eight_weeks_in_jumps_pay_each_table_once(int seed)
    {
        var random = new Random(seed);
        var (joined, paid) = (new HashSet<long>(), 0);
        for (var end = _clock.Now.AddDays(56); _clock.Now < end;)
        {
            using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
            game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankSix;
            var (activities, table, race, mail) = (game.Get<MetaGameActivities>(), game.Get<TournamentTable>(), game.Get<RaceOfChampionsController>(), game.Get<MailController>());
            for (var looks = random.Next(1, 6); looks > 0; looks--)
            {
                activities.BringUpToDate();
                TakeLetters(game, mail);
                var data = game.Get<MetaGameActivityData>();
                Assert.True(race.IsActive || !data.RaceOfChampionsSaveData.UnclaimedRewardFlag, "A race runs in a closed window.");
                Assert.True(table.IsRunning == data.TournamentSaveData.UnclaimedRewardFlag, "A tournament is over and was not paid.");
                if (race.IsParticipates) joined.Add(data.RaceOfChampionsSaveData.LatestStartDate);
                Assert.Equal(joined.Count, paid + (table.IsRunning ? 1 : 0) + (race.IsParticipates ? 1 : 0));
                var open = Assert.Single(game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>(), static one => one.IsActive);
                if (!open.IsParticipates && !open.IsCompleted && random.Next(2) == 0)
                {
                    table.Join(open.Tournament);
                    joined.Add(data.TournamentSaveData.LatestStartDate + 1);
                }
                _clock.Now += TimeSpan.FromMinutes(random.Next(3) switch { 0 => random.Next(1, 50), 1 => random.Next(600), _ => random.Next(6000) });
            }
        }

        void TakeLetters(StartedGame game, MailController mail)
        {
            foreach (var letter in game.Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().Where(static letter => !letter.ClaimedRewards).ToArray())
            {
                // Each table pays medals once; two letters of one kind have become one.
                paid += letter.Rewards.Where(static item => item.InventoryType == EInventoryType.Medal).Sum(static _ => 1);
                mail.Claim(letter);
            }
        }
    }

    [Fact]
    public void A_player_joins_climbs_and_finds_his_prize_in_the_mail()
    {
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankFour;
        player.Wait(4);
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        player.Tap("heart");
        player.Wait(1);
        player.Tap(540, 1000);
        player.Wait(1);
        for (var battle = 0; battle < 2; battle++) player.Get<GameEventsController>().OnEndBattle.Raise(new(EBattleResultType.WON, EBattleMode.Pvp, [], 1, 8, 3));
        player.Tap("×");
        player.Wait(1);
        player.Tap("MainBattleScreen");
        player.WaitUntil(() => player.Sees("Place news"));
        player.Wait(0.5f);
        player.Picture("banner");

        _clock.Now += TimeSpan.FromHours(1.1);
        player.WaitUntil(() => player.Sees("HEART OF STEEL"), most: 20);
        player.Wait(1);
        player.Tap("CLAIM");
        player.Wait(0.5f);

        Assert.Equal(0, player.Get<MailController>().Ready);
    }
}
