/*
 * Checks the accounts of the pass: which rewards wait, that each is paid once, and what a new
 * season resets, sends by mail or offers again. Most of the work goes through
 * BattlePassController, while points and the golden side are often set directly in BattlePassData.
 * Tests that need the menu run a Player, and the others a StartedGame without its screens. Time
 * moves either by a shift in DateTimeService or by a TestClock given to the container, and the
 * game then needs a moment to run before it notices.
 */
using Autofac;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Engine.Frame;
using Corvane.Meta.Economy;
using Corvane.Meta.Menu;
using Corvane.Meta.Passes;
using Corvane.Meta.Passes.Views;
using Corvane.Meta.Quests;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class PassTests
{
    /// <summary>
    /// xUnit makes a new instance for each test and each seed, so this runs again for every one of
    /// them. Within a test, games that are started on it one after another share their saved data.
    /// </summary>
    private readonly string _folder = TestFolder.Create();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_reward_is_paid_once_over_seasons_restarts_and_jumps(int seed)
    {
        // The seed fixes all points, claims and jumps, so a failure can be repeated.
        var random = new Random(seed);
        // The test keeps its own books: rewards earned, rewards paid, season events heard, and
        // season changes seen from outside. They live outside the loop, because each round is
        // another game.
        var (earned, paid, seasons, changes) = (0, 0, 0, 0);
        for (var i = 0; i < 8; i++)
        {
            // Closed at the end of each round, so the next round is a restart on the same data.
            using var player = Player.InMenu(_folder);
            player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
            player.Get<GameEventsController>().OnStartedNewSeason.Listen(() => seasons++);
            var (pass, data, time) = (player.Get<BattlePassController>(), player.Get<BattlePassData>(), player.Get<DateTimeService>());
            Assert.Equal(player.Get<SeasonCalendar>().Number, pass.Season);

            var before = pass.ReachedCount;
            player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.BPPoint, random.Next(400)), "test");
            // Counts the levels that were added, not the points. From 0 to 160 points, the reached
            // levels go from 1 to 2, so one is earned.
            earned += pass.ReachedCount - before;
            // Claims up to two rewards one by one, and counts only those that the pass says are
            // done.
            for (var claims = random.Next(3); claims > 0 && pass.Waiting.Any(); claims--) paid += pass.Claim(pass.Waiting.First()).IsDone ? 1 : 0;
            if (random.Next(4) == 0)
            {
                // Counted before the claim, since nothing waits after it.
                paid += pass.Waiting.Count();
                Assert.True(pass.ClaimAll().IsDone || pass.ReachedCount > 0);
            }
            // Both are noted before time moves, because a new season empties the list.
            var (left, season) = (pass.Waiting.Count(), pass.Season);
            // Between 0 and 39 days: some jumps stay within the season, and with 28 days in each,
            // some can pass two ends at once.
            time.ChangeDateTimeDiff(TimeSpan.FromDays(random.Next(40)));
            player.Wait(0.1f);
            // In the same season, unclaimed rewards simply wait for the next round.
            if (pass.Season == season) continue;
            changes++;
            // One event for each change, even if the jump went over two seasons, and none from a
            // mere restart.
            Assert.Equal(changes, seasons);
            // What was left counts as paid, because it comes by mail.
            paid += left;
            // The new season starts without points, but with its first level already reached. That
            // level is the one added to the earned ones below.
            Assert.Equal((0, 1), (data.BPPoints.Value, pass.ReachedCount));
            if (left > 0) Assert.NotNull(player.Get<MailBoxData>().GetMailRecord("battle_pass"));
            earned++;
        }
        using var last = Player.InMenu(_folder);
        // The one that is added is the first level of the very first season, which was reached
        // before the counting began. All that was earned is now either paid or still waiting.
        Assert.Equal(earned + 1, paid + last.Get<BattlePassController>().Waiting.Count());
        // Makes sure that the seed led through at least two changes, or the test would say little.
        Assert.True(seasons > 1);
    }

    [Fact]
    public void A_season_that_ends_in_an_open_game_says_so_before_its_letters_come()
    {
        var clock = new TestClock(new(2026, 3, 4, 12, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        // Leaves rewards unclaimed, so that there is something to send by letter.
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.BPPoint, 400), "test");
        clock.Now = player.Get<SeasonCalendar>().EndTime.AddSeconds(1);
        // Waits for whatever first covers the menu. If that were a letter, the check below would
        // fail.
        player.WaitUntil(() => player.Open.Last() is not (MainScreen or MainBattleScreen), most: 15);
        Assert.IsType<NewSeasonScreen>(player.Open.Last());
    }

    [Fact]
    public void All_together_is_as_much_as_one_by_one()
    {
        Assert.Equal(Take(static pass =>
        {
            // The pattern matches anything, even the default that comes from an empty list. So it
            // is the refused claim that ends the loop, not the end of the list.
            while (pass.Waiting.FirstOrDefault() is var place && pass.Claim(place).IsDone) { }
        }), Take(static pass => pass.ClaimAll()));

        // Plays the same pass in a game of its own and writes the gain as text, so that two ways
        // of claiming can be compared at once.
        string Take(Action<BattlePassController> claim)
        {
            // Each call needs its own folder. Otherwise, the second game would begin with the
            // rewards that the first had claimed.
            var folder = Directory.CreateDirectory(Path.Combine(_folder, Guid.NewGuid().ToString())).FullName;
            using var game = new StartedGame(folder);
            game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
            var (pass, data) = (game.Get<BattlePassController>(), game.Get<BattlePassData>());
            // With these points, the player doesn't reach the first chest, whose contents would be random.
            (data.BPPoints.Value, data.IsPremiumBP.Value) = (300, true);
            var before = Wealth.Of(game);
            claim(pass);
            Assert.Empty(pass.Waiting);
            var after = Wealth.Of(game);
            // Cards are summed up over all their kinds, so the two games may differ in which cards
            // they got, but not in how many.
            return $"{after["gold"] - before["gold"]} gold, {after["gems"] - before["gems"]} gems, "
                + $"{after.Where(static entry => entry.Key.EndsWith(" cards", StringComparison.Ordinal)).Sum(entry => entry.Value - before[entry.Key])} cards";
        }
    }

    [Fact]
    public void Points_only_raise_the_level_and_each_chest_after_the_last_is_paid_once()
    {
        using var game = new StartedGame(_folder);
        game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        var (pass, points) = (game.Get<BattlePassController>(), game.Get<BattlePassData>().BPPoints);
        // The last entry of the list isn't a level: its points are the price of each further
        // chest. The one before it holds the points at which the last level is reached.
        var (last, chest) = (pass.Config.BPLevels[^2].BPPoints, pass.Config.BPLevels[^1].BPPoints);
        for (var level = 0; points.Value < 2 * last; points.Value += 10)
        {
            // The points go up in tens to twice what the last level needs, so the steps beyond the
            // end are covered, too.
            Assert.True(pass.CurrentLevel.Level >= level);
            level = pass.CurrentLevel.Level;
        }

        // One point short of the third chest, so only two are full.
        points.Value = last + 3 * chest - 1;
        // The tuple is read from left to right: the chests are counted before they are claimed.
        Assert.Equal((2, true), (pass.WaitingChests, pass.ClaimAll().IsDone));
        Assert.Equal((0, 0), (pass.Waiting.Count(), pass.WaitingChests));
        Assert.False(pass.ClaimAll().IsDone || pass.ClaimChests().IsDone);
        // The missing point fills the third chest. The two that are already paid mustn't come
        // again with it.
        points.Value++;
        Assert.Single(pass.ClaimChests().Chests);
        Assert.False(pass.ClaimChests().IsDone);
    }

    [Fact]
    public void A_golden_pass_opens_each_reward_of_one_season_and_the_last_chests_come_by_mail()
    {
        using var player = Player.InMenu(_folder);
        player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        var (pass, data) = (player.Get<BattlePassController>(), player.Get<BattlePassData>());
        for (var season = 0; season < 2; season++)
        {
            // In the second round, this shows that the golden side ended with its season.
            Assert.False(pass.IsPremium);
            (data.BPPoints.Value, data.IsPremiumBP.Value) = (pass.Config.BPLevels[^2].BPPoints, true);
            // At the points of the last level, each level has a reward on both sides.
            Assert.Equal(2 * pass.LevelsCount, pass.Waiting.Count());
            Assert.True(pass.ClaimAll().IsDone);
            // One more chest, which he leaves there.
            data.BPPoints.Value += pass.Config.BPLevels[^1].BPPoints;
            player.Get<DateTimeService>().ChangeDateTimeDiff(TimeSpan.FromDays(30));
            player.Wait(0.1f);
            Assert.True(player.Get<MailBoxData>().HasMail(pass.Letter));
        }
    }

    [Fact]
    public void In_each_season_the_golden_side_is_offered_again_at_its_great_rewards_and_not_before()
    {
        using var player = Player.InMenu(_folder);
        player.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        var (pass, data) = (player.Get<BattlePassController>(), player.Get<BattlePassData>());
        for (var season = 0; season < 3; season++)
        {
            var great = pass.Config.BPLevels.First(static level => level.ExtendedBpBuyScreen).BPPoints;
            data.BPPoints.Value = great - 1;
            // From the second round on, this also shows that the new season has taken the flag
            // back.
            Assert.False(data.GridBpBuyScreenFlag);
            data.BPPoints.Value = great;
            Assert.True(data.GridBpBuyScreenFlag);
            player.Get<DateTimeService>().ChangeDateTimeDiff(TimeSpan.FromDays(30));
            player.Wait(0.1f);
        }
    }

    [Fact]
    public void Gold_of_the_pass_grows_with_the_rank_and_what_the_player_owns_becomes_gems()
    {
        using var game = new StartedGame(_folder);
        var pass = game.Get<BattlePassController>();
        // The places are found before anything changes. Afterwards, the place of the emoji gives
        // gems, and a search by kind would miss it.
        var (gold, emoji) = (Find(EInventoryType.SoftCurrency), Find(EInventoryType.Emoji));
        var before = pass.RewardAt(gold).Count;
        game.Get<InventoryItemsService>().ApplyReward(
            [pass.RewardAt(emoji), new(EInventoryType.RatingPoints, game.Get<RatingConfig>().RatingData[8].LowRatingPoints)], "test");
        Assert.True(pass.RewardAt(gold).Count > before);
        Assert.Equal(EInventoryType.HardCurrency, pass.RewardAt(emoji).InventoryType);

        // Searches the golden side only, from the first level up. It throws if there is no such
        // reward.
        PassPlace Find(EInventoryType kind) => Enumerable.Range(0, pass.LevelsCount).Select(static row => new PassPlace(row, true))
            .First(place => pass.RewardAt(place).InventoryType == kind);
    }

    [Fact]
    public void Each_gem_that_is_spent_brings_one_medal()
    {
        using var game = new StartedGame(_folder);
        var (items, medals) = (game.Get<InventoryItemsService>(), game.Get<ChampionsBattlePassData>().BPPoints);
        game.Get<PlayerRatingData>().MaxRatingPoints.Value = game.Get<RatingConfig>().RatingData[9].LowRatingPoints;
        // Gets 50 gems and spends 10 in each round, so the medals must be 10, 20 and 30. Gems that
        // are only received bring none.
        for (var i = 1; i < 4; i++)
        {
            items.ApplyReward([new(EInventoryType.HardCurrency, 50)], "test");
            items.TrySpend(new(EInventoryType.HardCurrency, 10), "test");
            Assert.Equal(10 * i, medals.Value);
        }
    }

    [Fact]
    public void The_store_of_points_empties_and_fills_by_ten_each_half_hour()
    {
        var clock = new TestClock(new(2026, 3, 4, 12, 0, 0));
        using var game = new StartedGame(_folder, builder => builder.RegisterInstance<TimeProvider>(clock));
        game.Get<QuestsData>().LastCompletedCareerId = CareerQuestController.OpensQuests;
        var store = game.Get<BPPointsBufferController>();
        game.Get<BattlePassData>().CurrentBPBufferPoints.Value = 50;
        // The payment comes first in the tuple, so the store is read after it: 50 less 20 leaves
        // 30.
        Assert.Equal((20, 30), (Assert.Single(store.Pay([new(EInventoryType.BPPoint, 20)]).ToArray()).Count, store.Points));
        // He only leaves the game open.
        for (var minute = 0; minute < 30; minute++)
        {
            // Goes on in small steps and lets the game run after each, without a call to the
            // store, so it has to fill by itself.
            clock.Now += TimeSpan.FromMinutes(1);
            game.Run(() => game.Get<Waits>().RealSeconds(10));
        }
        Assert.Equal(40, store.Points);
        // The half hour has already been counted, so asking again mustn't add another ten.
        store.BringUpToDate();
        Assert.Equal(40, store.Points);
    }
}
