/*
 * Checks what happens to daily values, the season, the premium status and mining rewards when the
 * clock moves on, jumps years or days ahead, or falls behind. Each test sets the clock by hand,
 * calls BringUpToDate on the game's calendar, and then reads the records and services. To carry
 * state across a restart, a test ends one game and starts another in the same folder. TakeMine and
 * Start are the steps shared by the tests.
 */
using Autofac;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers;
using Corvane.Meta.Passes;
using Corvane.Meta.Players;
using Corvane.Meta.Shop.Shelves;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class DaysTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so only the games within one test share this
    /// folder and clock.
    /// </summary>
    private readonly string _folder = TestFolder.Create();
    /// <summary>
    /// At 22:00, midnight is two hours away and the end of the first 24 hours much further, which
    /// keeps the two kinds of reset apart.
    /// </summary>
    private readonly TestClock _clock = new(new(2025, 3, 10, 22, 0, 0));

    [Fact]
    public void Daily_values_come_back_24_hours_after_the_first_start_and_at_midnight()
    {
        using var game = Start();
        var (ui, network, day) = (game.Get<UIData>(), game.Get<NetworkData>(), game.Get<GameCalendar>());
        // The start value is 3. Both values are then moved away from what a reset gives, so that a
        // reset can be seen.
        Assert.Equal(3, ui.SaveLoseRatingWithAdsTries);
        (ui.SaveLoseRatingWithAdsTries, network.NoInternetCountInDay) = (0, 5);

        Check(hours: 1, tries: 0, offline: 5);
        // It is 01:00 on the next day: midnight has passed and clears the offline count, but only
        // 3 of the 24 hours are over, so the tries stay at 0.
        Check(hours: 3, tries: 0, offline: 0);
        // Now more than 24 hours have passed since the first start, so the tries are back at 3.
        Check(hours: 25, tries: 3, offline: 0);

        void Check(int hours, int tries, int offline)
        {
            // Counted from the first start, not from the last check, so the hours don't add up.
            _clock.Now = new DateTime(2025, 3, 10, 22, 0, 0).AddHours(hours);
            day.BringUpToDate();
            Assert.Equal((tries, offline), (ui.SaveLoseRatingWithAdsTries, network.NoInternetCountInDay));
        }
    }

    [Fact]
    public void A_clock_that_was_years_ahead_costs_no_day()
    {
        // Ten years and two days ahead. The visit and the purchase below are thus dated far beyond
        // the later, correct clock.
        _clock.Now = new(2035, 3, 12, 22, 0, 0);
        using (var ahead = Start())
        {
            ahead.Get<PlayerRatingData>().MaxRatingPoints.Value = 2000;
            ahead.Get<GameCalendar>().BringUpToDate();
            ahead.Get<MetaGameQuestController>().JoinData.HasVisitActivityScreen = true;
            var packs = ahead.Get<GemPacks>();
            Assert.True(ahead.Get<PurchaseService>().Buy(packs.GetDeal(packs.Packs[0])).IsDone);
            ahead.Get<DataSaver>().SaveAllData();
        }
        _clock.Now = new(2025, 3, 10, 22, 0, 0);
        using var game = Start();
        (game.Get<UIData>().SaveLoseRatingWithAdsTries, game.Get<CoopPlayerData>().SilverTickets) = (0, 0);

        // The values were set to 0 after the restart, so what is found below must come from this
        // update.
        _clock.Now += TimeSpan.FromDays(2);
        game.Get<GameCalendar>().BringUpToDate();

        Assert.Equal(
            (3, game.Get<CoopTicketsService>().SilverTicketsAtStart),
            (game.Get<UIData>().SaveLoseRatingWithAdsTries, game.Get<CoopPlayerData>().SilverTickets));
        // The visit is forgotten and the extra is there, though both were used on a date that is
        // still almost ten years away.
        Assert.False(game.Get<MetaGameQuestController>().JoinData.HasVisitActivityScreen);
        Assert.True(game.Get<GemPacks>().HasExtraOnce);
    }

    [Fact]
    public void A_clock_that_was_years_ahead_leaves_the_season_as_it_is()
    {
        _clock.Now = new(2035, 3, 10, 22, 0, 0);
        using (var game = Start())
        {
            game.Get<BattlePassData>().BPPoints.Value = 77;
            game.Get<DataSaver>().SaveAllData();
        }
        _clock.Now = new(2025, 3, 10, 22, 0, 0);
        using var later = Start();
        _clock.Now += TimeSpan.FromDays(1);
        later.Get<GameCalendar>().BringUpToDate();
        // The points survive the correction of the clock, and the season is the one that the
        // calendar gives for the present date.
        Assert.Equal((later.Get<SeasonCalendar>().Number, 77), (later.Get<BattlePassController>().Season, later.Get<BattlePassController>().Points));

        // The counterpart: a season that really ends does take the points. The end time itself
        // already counts as over.
        _clock.Now = later.Get<SeasonCalendar>().EndTime;
        later.Get<GameCalendar>().BringUpToDate();
        Assert.Equal((later.Get<SeasonCalendar>().Number, 0), (later.Get<BattlePassController>().Season, later.Get<BattlePassController>().Points));
    }

    [Fact]
    public void What_lasts_for_days_and_came_under_a_clock_that_was_years_ahead_begins_a_day_later()
    {
        _clock.Now = new(2035, 3, 10, 22, 0, 0);
        using (var ahead = Start())
        {
            ahead.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 7), "test");
            TakeMine(ahead);
        }
        _clock.Now = new(2025, 3, 10, 22, 0, 0);
        using var game = Start();
        _clock.Now += TimeSpan.FromDays(1);
        game.Get<GameCalendar>().BringUpToDate();
        // The seven days run from the corrected clock, one day after the restart: from 11 March
        // 2025, 22:00, to 18 March, 22:00. Without that the status would last until 2035.
        Assert.Equal(_clock.Now.AddDays(7), game.Get<PremiumStatusController>().EndTime);
        Assert.False(game.Get<MiningRewards>().HasDue);

        // The mine has begun anew too: nothing was due at the update before, and two days later
        // exactly one reward of 800 is.
        _clock.Now += TimeSpan.FromDays(2);
        game.Get<GameCalendar>().BringUpToDate();
        Assert.Equal(800, Assert.Single(game.Get<MiningRewards>().ApplyDelayedRewards()).Count);
    }

    [Fact]
    public void One_start_with_a_clock_that_is_years_behind_leaves_what_lasts_for_days_as_it_is()
    {
        DateTime end;
        using (var game = Start())
        {
            game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 30), "test");
            TakeMine(game);
            end = game.Get<PremiumStatusController>().EndTime;
        }
        // One start and update five years too early. It must not be mistaken for a correction that
        // moves the dates of the status and the mine.
        _clock.Now = new(2020, 1, 1);
        using (var behind = Start()) behind.Get<GameCalendar>().BringUpToDate();
        // Only an hour after the first start, so the end has to be the same and the mine can't be
        // due yet.
        _clock.Now = new(2025, 3, 10, 23, 0, 0);
        using var later = Start();
        later.Get<GameCalendar>().BringUpToDate();
        Assert.Equal((end, false), (later.Get<PremiumStatusController>().EndTime, later.Get<MiningRewards>().HasDue));
    }

    [Fact]
    public void A_clock_that_was_days_ahead_pays_nothing_twice_and_costs_at_most_a_day()
    {
        var today = _clock.Now;
        using (var game = Start()) TakePower(game);
        _clock.Now = today.AddDays(10);
        using (var game = Start()) Assert.True(TakePower(game));

        // The clock is right again, but the battery was last taken ten days ahead. It is refused
        // now, on that later day once more, and at midnight of 11 March. At 27 hours it is 01:00
        // on 12 March and it is paid, so the jump has cost one day.
        _clock.Now = today.AddHours(1);
        using (var game = Start())
        {
            Assert.False(TakePower(game));
            _clock.Now = today.AddDays(10);
            Assert.False(TakePower(game));
            _clock.Now = today.AddHours(2);
            Assert.False(TakePower(game));
            _clock.Now = today.AddHours(27);
            Assert.True(TakePower(game));
            Assert.False(TakePower(game));
        }

        static bool TakePower(StartedGame game)
        {
            // The update comes first, so that HasBattery answers for the time just set. If there
            // is no battery, no deal is asked for.
            game.Get<GameCalendar>().BringUpToDate();
            var power = game.Get<DailyPower>();
            return power.HasBattery && game.Get<PurchaseService>().Buy(power.GetDeal()).IsDone;
        }
    }

    [Fact]
    public void What_came_with_the_premium_status_goes_with_it()
    {
        using (var game = Start())
        {
            game.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 7), "test");
            game.Get<PlayerAccountData>().AvatarID.Value = game.Get<AvatarsConfig>().Avatars.Values.First(avatar => avatar.PremiumStatus).Id;
            // Written straight into the records, as if the player had chosen a look and an emoji
            // that need the status.
            game.Get<PlayerAccountData>().SelectedEmoji[2] = game.Get<EmojisConfig>().Configs.First(emoji => emoji.IsPremiumStatus).Id;
        }
        // Six of the seven days are over, so everything must still work.
        _clock.Now += TimeSpan.FromDays(6);
        using (var game = Start())
        {
            Assert.True(game.Get<PremiumStatusController>().TryUseFreeLose());
            Assert.True(game.Get<PlayerAvatarController>().Look.IsPremium);
            game.Get<CoopTicketsService>().AddSilverTicket(100);
            game.Get<GameCalendar>().BringUpToDate();
            Assert.True(game.Get<CoopPlayerData>().GoldenTickets > 0);
            Assert.True(game.Get<BPPointsBufferController>().Points > 100);
        }

        // Now eight days have passed, one more than the status lasts.
        _clock.Now += TimeSpan.FromDays(2);
        using (var game = Start())
        {
            var account = game.Get<PlayerAccountData>();
            Assert.False(game.Get<PremiumStatusController>().TryUseFreeLose());
            Assert.False(game.Get<PlayerAvatarController>().Look.IsPremium);
            Assert.Equal(game.Get<AvatarsConfig>().DefaultPlayerAvatarKey, account.AvatarID.Value);
            Assert.All(account.SelectedEmoji, id => Assert.False(game.Get<EmojisConfig>().GetConfigById(id)!.IsPremiumStatus));
            // The emoji that takes the place of the lost one must not be one that is already
            // selected, or fewer than eight different ones would be left.
            Assert.Equal(8, account.SelectedEmoji.Distinct().Count());
            game.Get<GameCalendar>().BringUpToDate();
            // The 100 tickets added under the status don't stay on top: the count is exactly the
            // limit.
            Assert.Equal(game.Get<CoopTicketsService>().SilverTicketsLimit, game.Get<CoopPlayerData>().SilverTickets);
        }
    }

    /// <summary>
    /// Begins the offer and calls the grant of its first deal directly, without a purchase. The
    /// offer must exist in the config, and its deal must have a grant.
    /// </summary>
    private static void TakeMine(StartedGame game)
    {
        var offers = game.Get<OffersService>();
        offers.GetDeals(offers.Begin(game.Get<OffersConfig>().Offers.First(static offer => offer.Id == "CurrencySoftMine")))[0].Grant!();
    }

    /// <summary>
    /// Registered as TimeProvider, because Autofac would otherwise know the instance only by its
    /// own type, TestClock.
    /// </summary>
    private StartedGame Start() => new(_folder, builder => builder.RegisterInstance(_clock).As<TimeProvider>());
}
