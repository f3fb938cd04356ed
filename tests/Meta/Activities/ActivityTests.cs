/*
 * Runs tournaments, the race and the challenge, with their letters, invitations and reminders,
 * against a clock that the tests move by hand. Tests of the rules start a bare game and tell the
 * calendar or the controllers to catch up; tests of the screens use a player in the menu, who taps
 * and waits. Events end and pay only when the game notices the new time, so moving the clock comes
 * first and catching up second. Games that are started one after another in the same test share
 * its folder and clock, so the later one goes on from what the earlier one saved.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Mail;
using Corvane.Data.Saves;
using Corvane.Meta.Activities;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Mail;
using Corvane.Meta.Menu;
using Corvane.Services.Notifications;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta.Activities;

public sealed class ActivityTests
{
    /// <summary>
    /// The lower rating is enough for a tournament and a challenge. Tests that need the race use
    /// the higher one.
    /// </summary>
    private const int RatingOfRankEight = 800, RatingOfRankFour = 300;

    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// This is a Tuesday. The heart tournament runs on this day and again on the 6th, the hill
    /// tournament on the 4th and the 7th; many dates expected below depend on it.
    /// </summary>
    private readonly TestClock _clock = new(new(2026, 3, 3, 14, 0, 0));

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1)]
    [InlineData(2)]
    public void Eight_weeks_in_jumps_pay_each_event_once_wherever_the_game_is_killed(int seed)
    {
        // The seed fixes the choices this test makes (visits, joins, kills and jumps), so a
        // failing run makes the same ones again.
        var random = new Random(seed);
        // The set holds the start of each event the player took part in, so seeing a race again
        // adds nothing. The number counts the medal prizes that came by mail.
        var (joined, paid) = (new HashSet<long>(), 0);
        for (var end = _clock.Now.AddDays(56); _clock.Now < end;)
        {
            using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
            game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
            // The game may be killed in this round, and the next one should already find this
            // rating in the folder when it starts.
            game.Get<LocalStorage>().Save(game.Get<PlayerRatingData>());
            var (activities, table, race, mail) =
                (game.Get<MetaGameActivities>(), game.Get<TournamentTable>(), game.Get<RaceOfChampionsController>(), game.Get<MailController>());
            for (var looks = random.Next(1, 6); looks > 0; looks--)
            {
                activities.BringUpToDate();
                TakeLetters(game, mail);
                var data = game.Get<MetaGameActivityData>();
                Assert.True(race.IsActive || !data.RaceOfChampionsSaveData.UnclaimedRewardFlag, "A race runs in a closed window.");
                // This is checked in both directions: a running tournament must have its reward
                // outstanding, and one that has ended must have none left after catching up.
                Assert.True(table.IsRunning == data.TournamentSaveData.UnclaimedRewardFlag, "A tournament is over and was not paid.");
                if (race.IsParticipates) joined.Add(data.RaceOfChampionsSaveData.LatestStartDate);
                // Each event that was joined is either paid or still running. With five joined,
                // and a tournament and the race running, three must have been paid: two would mean
                // a lost prize, four a prize paid twice.
                Assert.Equal(joined.Count, paid + (table.IsRunning ? 1 : 0) + (race.IsParticipates ? 1 : 0));
                // Single also fails if two tournaments are open at once, or none is.
                var open = Assert.Single(
                    game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>(), static one => one.IsOpen());
                if (!open.IsParticipates && !open.IsCompleted && random.Next(2) == 0)
                {
                    table.Join(open.Tournament);
                    // Races and tournaments share the set, and both may start at the same moment.
                    // One tick more keeps their entries apart.
                    joined.Add(data.TournamentSaveData.LatestStartDate + 1);
                }
                // The kill comes only at the last look, as the game can't be used afterwards. It
                // may directly follow a join, which then has to survive it.
                if (looks == 1 && random.Next(2) == 0) game.Kill();
                // A third of the jumps stay below 50 minutes, a third below ten hours, and the
                // rest reach just over four days. So events are met while they run, shortly after
                // their end, and after several were missed.
                _clock.Now += TimeSpan.FromMinutes(random.Next(3) switch { 0 => random.Next(1, 50), 1 => random.Next(600), _ => random.Next(6000) });
            }
        }

        void TakeLetters(StartedGame game, MailController mail)
        {
            // The letters are copied to an array before the first claim, because claiming changes
            // what the filter looks at. Claimed letters are passed over, so no prize is counted at
            // two looks.
            foreach (var letter in game.Get<MailBoxData>().MailRecords.OfType<MailRecordExtended>().Where(static letter => !letter.ClaimedRewards).ToArray())
            {
                // Each tournament and race pays medals once. If two letters came from the same sender, they have become one.
                paid += letter.Rewards.Where(static item => item.InventoryType == EInventoryType.Medal).Sum(static _ => 1);
                mail.Claim(letter);
            }
        }
    }

    [Fact]
    public void An_hour_goes_on_over_midnight_and_the_next_tournament_waits_for_its_end()
    {
        // The tournament lasts an hour, so one that is joined now ends at 00:55, on the day that
        // belongs to the hill tournament.
        _clock.Now = new(2026, 3, 3, 23, 55, 0);
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        var (today, tomorrow) = (game.Get<MetaGameHeartController>(), game.Get<MetaGameHillController>());
        game.Get<TournamentTable>().Join(today.Tournament);
        foreach (var minutes in new[] { 0, 10, 59 })
        {
            // The time is worked out from the start and not from the last turn, so 0, 10 and 59
            // give 23:55, 00:05 and 00:54. The hill tournament must then be 60, 50 and 1 minutes
            // away, although its day begins at midnight.
            _clock.Now = new DateTime(2026, 3, 3, 23, 55, 0).AddMinutes(minutes);
            game.Get<GameCalendar>().BringUpToDate();
            Assert.Equal((true, false), (today.IsParticipates, tomorrow.IsOpen()));
            Assert.Equal(TimeSpan.FromMinutes(60 - minutes), tomorrow.BeforeActivityStartTime);
        }
        _clock.Now = new(2026, 3, 4, 0, 55, 0);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Equal((false, true, false), (today.IsOpen(), tomorrow.IsActive, tomorrow.IsCompleted));
        Assert.Equal(new(2026, 3, 7), tomorrow.NextStart);
    }

    [Fact]
    public void A_clock_that_is_set_back_brings_no_second_tournament_or_challenge()
    {
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        var (today, challenge) = (_clock.Now, game.Get<ChallengeQuestController>());
        // From 3 March, 14:00, the hours lead to the 3rd, to 7 March, 18:00, back to 3 March,
        // 16:00, and to 4 March, 20:00. The third stop is a day already played, so nothing is new.
        // The last one is new, although a later day was played before it.
        foreach (var (hours, isNew) in new[] { (0, true), (100, true), (2, false), (30, true) })
        {
            _clock.Now = today.AddHours(hours);
            game.Get<GameCalendar>().BringUpToDate();
            var tournament = game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>().First(static one => one.IsActive);
            Assert.Equal((isNew, isNew), (!tournament.IsCompleted, challenge.IsOffered));
            if (!isNew) continue;
            game.Get<TournamentTable>().Join(tournament.Tournament);
            challenge.Accept();
            challenge.Quest!.Add(challenge.Quest.Target);
            Assert.NotEmpty(challenge.Claim().Received);
            // The tournament has to end and be paid before the next turn, or it would still be
            // running when the clock jumps.
            _clock.Now += tournament.Tournament.Length;
            game.Get<GameCalendar>().BringUpToDate();
        }
    }

    /// <summary>
    /// The clock is set back by a second, as in a small correction; by nearly an hour, as at the end of summer time; or by days, since it was ahead.
    /// </summary>
    [Theory]
    [InlineData(1, true)]
    [InlineData(50 * 60, true)]
    [InlineData(10 * 24 * 3600, false)]
    public void A_clock_that_is_set_back_ends_no_tournament_and_costs_no_challenge(int seconds, bool goesOn)
    {
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        game.Get<GameCalendar>().BringUpToDate();
        var (table, challenge, mail) = (game.Get<TournamentTable>(), game.Get<ChallengeQuestController>(), game.Get<MailBoxData>());
        table.Join(game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>().First(static one => one.IsActive).Tournament);
        challenge.Accept();
        challenge.Quest!.Add(challenge.Quest.Target);

        // This comes after joining and accepting, so both events now have a start that lies in the
        // future.
        _clock.Now -= TimeSpan.FromSeconds(seconds);
        game.Get<GameCalendar>().BringUpToDate();
        // The tournament goes on if the clock went back by a second or by 50 minutes, and ends if
        // it was ten days. The challenge stays accepted in all three cases.
        Assert.Equal((goesOn, true), (table.IsRunning, challenge.IsParticipates));

        _clock.Now += TimeSpan.FromDays(2);
        game.Get<GameCalendar>().BringUpToDate();
        // The quest was done but never claimed, so its reward has to wait in a letter. In the case
        // of ten days, the clock is still eight days before the start here, and yet the challenge
        // must have ended.
        Assert.True(MailController.WaitingIn(mail.GetMailRecord(challenge.Letter)!) > 0);
        // The player hasn't fought, so all rivals have overtaken him.
        Assert.Equal(PlayerFakeTournamentService.Places - 1, table.History.Now);
    }

    [Fact]
    public void Each_place_has_its_own_prize()
    {
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        var (table, race, mail) = (game.Get<TournamentTable>(), game.Get<RaceOfChampionsController>(), game.Get<MailBoxData>());
        race.BringUpToDate();
        for (var place = 0; place < 7; place++)
        {
            table.Join(game.Get<MetaGameHeartController>().Tournament);
            // The player is sorted to the front, because false comes before true, and gets one
            // million points. As many rivals as the wanted place get two million, the others none.
            // For place 2, two rivals are ahead and he is third, as places count from 0.
            foreach (var players in new[] { table.Places, race.Places })
                foreach (var (i, player) in players.OrderBy(static one => !one.IsUser).Index()) player.Points = i == 0 ? 1_000_000 : i <= place ? 2_000_000 : 0;
            // The prizes are noted before the clock moves, since the race begins anew when the
            // week is over.
            var prizes = (Describe(table.RewardsAt(place)), Describe(race.RewardsAt(place)));

            _clock.Now += TimeSpan.FromDays(7);
            game.Get<MetaGameActivities>().BringUpToDate();
            MailRecordExtended[] letters = [(MailRecordExtended)mail.GetMailRecord("heart")!, (MailRecordExtended)mail.GetMailRecord(race.Config.Id)!];
            Assert.Equal(prizes, (Describe(letters[0].Rewards), Describe(letters[1].Rewards)));
            // Unclaimed letters from the same sender become one, so the next turn would find this
            // prize together with its own.
            foreach (var letter in letters) game.Get<MailController>().Claim(letter);
        }

        // Sorting makes the texts equal even if the letter holds the same items in another order.
        static string Describe(IEnumerable<InventoryItem> prize) => string.Join(", ", prize.Select(static item => $"{item}").Order());
    }

    [Fact]
    public void Whoever_returns_when_the_next_race_has_begun_still_hears_where_he_finished()
    {
        var place = 0;
        // He may have to leave again before he has heard it.
        for (var start = 0; start < 2; start++)
        {
            // The second start doesn't move the clock or touch the race, so the result it reads
            // can come only from the folder.
            using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
            var race = game.Get<RaceOfChampionsController>();
            if (start == 0)
            {
                game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
                race.BringUpToDate();
                _clock.Now += TimeSpan.FromDays(7);
                game.Get<MetaGameActivities>().BringUpToDate();
                place = race.History.Final!.Value.Place;
            }
            // He already takes part in the next race, and the result of the last one must still be
            // there beside it.
            Assert.True(race.IsParticipates);
            Assert.Equal((place, race.Config), race.History.Final);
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
        // The battles aren't fought, only reported by the event that the tournament counts them
        // from.
        for (var battle = 0; battle < 2; battle++)
            player.Get<GameEventsController>().OnEndBattle.Raise(new(EBattleResultType.WON, EBattleMode.Pvp, [], 1, 8, 3));
        player.Tap("×");
        player.Wait(1);
        player.Tap("MainBattleScreen");
        player.WaitUntil(() => player.Sees("Place news"));
        player.Wait(0.5f);
        player.Picture("banner");

        // That is 66 minutes, so the hour of the tournament is over even though the taps above
        // took some time.
        _clock.Now += TimeSpan.FromHours(1.1);
        player.WaitUntil(() => player.Sees("CLAIM"), most: 20);
        player.Wait(1);
        player.Tap("CLAIM");
        player.Wait(0.5f);

        Assert.Equal(0, player.Get<MailController>().Ready);
    }

    [Fact]
    public void A_race_that_begins_anew_while_the_player_looks_at_it_shows_its_own_rivals()
    {
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));
        player.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        var race = player.Get<RaceOfChampionsController>();
        race.BringUpToDate();
        // The page gets the controller itself and stays open while the race behind it is replaced.
        player.Loop.Do(() => player.Loop.Stage.Errors.Forget(
            "The race", player.Get<Screens>().ShowScreenOnMainLayer<MetaGameRaceOfChampionsScreen>(page => page.Initialize(race))));
        player.Wait(1);

        // With its start moved back by a week, the running race counts as the last one, and
        // catching up begins a new one without moving the clock.
        player.Get<MetaGameActivityData>().RaceOfChampionsSaveData.LatestStartDate = _clock.Now.AddDays(-7).Ticks;
        race.BringUpToDate();
        player.Wait(1);
        // The rivals are read only now, after the change, so a page that still shows the old names
        // fails.
        Assert.All(race.Places.Where(static place => !place.IsUser), rival => Assert.True(player.Sees(rival.Nickname)));
    }

    /// <summary>The player plays one battle a day, always at the same hour, and never looks at the events himself.</summary>
    [Theory]
    [InlineData(7)]
    [InlineData(12)]
    [InlineData(21)]
    [InlineData(23.75)]
    public void Each_event_invites_once_a_season_whoever_has_only_his_own_hours(double hour)
    {
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        // Activities leave this set when their invitation has been shown. The test ends early when
        // it is empty, and fails if something is left after four weeks.
        var missed = player.Get<IEnumerable<IMetaGameActivityController>>().Where(static activity => activity.IsAccessible).ToHashSet();
        for (var day = 0; day < 28 && missed.Count > 0; day++)
        {
            // The clock is set anew each day, so the minutes spent in the menu never shift the
            // player's hour.
            _clock.Now = new DateTime(2026, 3, 30).AddDays(day).AddHours(hour);
            player.Get<GameCalendar>().BringUpToDate();
            // He comes to the menu twice a day: before his battle, with 0 battles in the session,
            // and three minutes later, with 1.
            for (var battles = 0; battles <= 1; battles++, _clock.Now += TimeSpan.FromMinutes(3))
            {
                player.Get<BattleResultsData>().CompletedBattlesInSession.Value = battles;
                ComeToMenu();
            }
        }
        Assert.Empty(missed.Select(static activity => activity.Config.Id));

        void ComeToMenu()
        {
            // Going to another tab and back makes the battle page appear again, which is when news
            // may come up.
            player.Open.OfType<MainScreen>().First().GoTo(EMenuTab.Clan);
            player.Wait(0.5f);
            player.Open.OfType<MainScreen>().First().GoTo(EMenuTab.Battle);
            // News can follow one another, so the wait begins again after each. Without any, three
            // quiet rounds end it; after news two are enough, because the loop raises the 0 to 1
            // at once.
            for (var idle = 0; idle < 3; idle++)
            {
                player.Wait(0.7f);
                if (player.Open.LastOrDefault(static page => page is not (MainScreen or MainBattleScreen)) is not { } news) continue;
                // The page isn't asked which event it invites to. The event is known by its
                // counter, which has run down to 0.
                if (news is JoinMetaGameActivityInfoScreen) missed.RemoveWhere(static activity => activity.JoinData.RemainingNumbersOfShowJoinScreen == 0);
                news.Close();
                idle = 0;
            }
        }
    }

    [Fact]
    public void A_challenge_is_news_until_the_player_has_seen_it()
    {
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(_clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankFour;
        var challenge = player.Get<ChallengeQuestController>();
        challenge.BringUpToDate();
        player.Wait(4);
        Assert.Equal(1, challenge.New);

        player.Tap("MetaGameActivitiesScreen");
        player.Wait(4);
        Assert.Equal(0, challenge.New);
        // The player still has the page open, so the challenge he gets in exchange is offered but
        // doesn't count as news.
        challenge.Reroll();
        Assert.Equal((0, true), (challenge.New, challenge.IsOffered));
    }

    [Fact]
    public void Reminders_tell_of_the_next_tournaments_the_end_of_the_own_one_and_the_race()
    {
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(_clock));
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = RatingOfRankEight;
        game.Get<MetaGameActivities>().BringUpToDate();
        var open = game.Get<IEnumerable<IMetaGameActivityController>>().OfType<MetaGameTournamentController>().Single(static one => one.IsActive);
        game.Get<TournamentTable>().Join(open.Tournament);

        // Building the dictionary throws if two reminders have the same id, so this also checks
        // that each id is used once.
        var due = game.Get<IEnumerable<ILocalNotificator>>().SelectMany(static one => one.GetNotification()).ToDictionary(
            static one => one.Id, static one => one.FireDate);

        // The tournament was joined at this moment and lasts an hour. The heart tournament's next
        // start, three days later, has a reminder of its own.
        Assert.Equal(_clock.Now.AddHours(1), due[ENotificationId.TournamentHeartFinish]);
        Assert.Equal(new(2026, 3, 4), due[ENotificationId.TournamentHillStart]);
        Assert.Equal(new(2026, 3, 6), due[ENotificationId.TournamentHeartStart]);
        Assert.Equal(new(2026, 3, 8, 10, 0, 0), due[ENotificationId.RaceOfChampionsStart]);
        Assert.Equal(new(2026, 3, 4, 10, 0, 0), due[ENotificationId.RaceOfChampionsFinish]);
    }
}
