/*
 * Plays the week of quests with a player in the menu. Quests that are done and claimed bring loot,
 * loot reaches the steps of a track, and the rewards of these steps are taken in order; the ticket
 * opens all days and lets golden quests pay. What was reached but not taken comes by mail when the
 * week is over. The tests depend on the calendar: 3 March 2026 is a Tuesday, and the week ends at
 * midnight after Friday, 6 March.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Meta.Activities.Week;
using Corvane.Meta.Economy;
using Corvane.Meta.Quests;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Meta.Activities;

public sealed class WeekTests
{
    [Fact]
    public void Quests_fill_the_track_the_ticket_opens_all_days_and_the_rest_comes_by_mail()
    {
        var clock = new TestClock(new(2026, 3, 3, 14, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 560;
        player.Wait(4);
        var week = player.Get<MetaGameQuestController>();
        // Days open one by one from Monday, so on Tuesday there are two.
        Assert.Equal(2, week.OpenDays);
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        player.Tap("quest");
        player.Wait(1);
        player.Tap(540, 1000);
        player.Wait(1);

        // The quest has to pay loot, since the claim below must reach a step of the track.
        var quest = week.QuestsOf(1).First(static one => one.Config.Rewards.Any(static item => item.IsCurrency(ECustomCurrency.Loot))
            && one.Config.Type != EQuestType.WatchAds);
        quest.Add(quest.Target);
        player.Wait(0.5f);
        player.Picture("week");
        player.Tap("CLAIM");
        player.Wait(1);
        Assert.True(week.CanTake);

        var golden = week.QuestsOf(1).First(static one => one.Config.Premium);
        golden.Add(golden.Target);
        // Without the ticket, a golden quest pays nothing even if it is done. This failed claim
        // mustn't use it up, as the same quest has to pay after the ticket was added.
        Assert.Empty(week.Claim(golden).Received);
        week.AddTicket();
        Assert.Equal(MetaGameQuestController.Days, week.OpenDays);
        Assert.NotEmpty(week.Claim(golden).Received);

        // This is worked out before the clock moves, because the end of the week clears the loot.
        // If one step is taken and steps need 10, 30, 50 and 80 loot, then 50 loot leaves the
        // second and third.
        var left = week.Config.Rewards.Skip(week.Step).TakeWhile(step => step.Loot <= week.Loot).Sum(static step => step.Reward.Count);
        clock.Now = clock.Now.AddDays(4);
        player.Wait(4);
        Assert.Equal(0, week.Loot);
        Assert.Equal(left, ((MailRecordExtended)player.Get<MailBoxData>().GetMailRecord("quest")!).Rewards.Sum(static item => item.Count));
    }

    [Fact]
    public void The_ticket_is_sold_only_until_the_week_ends()
    {
        var clock = new TestClock(new(2026, 3, 6, 23, 58, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 560;
        player.Wait(4);
        player.Loop.Do(() => player.Loop.Stage.Errors.Forget("The ticket", player.Get<Screens>().ShowScreenOnMainLayer<MetaGameQuestActivityPurchaseScreen>()));
        player.Wait(1);
        player.Picture("week-ticket");
        Assert.True(player.Sees("02m 00s"));
        // It is now exactly midnight, and the page that is still open must take its offer back.
        clock.Now = clock.Now.AddMinutes(2);
        player.Wait(1);
        Assert.False(player.Sees("BUY"));
    }

    [Fact]
    public void The_last_reward_ends_the_week_and_pays_what_else_is_done()
    {
        var clock = new TestClock(new(2026, 3, 6, 14, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 560;
        player.Wait(4);
        var week = player.Get<MetaGameQuestController>();
        // This is the loot that the last step needs, so the whole track is within reach at once.
        player.Get<CurrencyService>().ChangeCount(ECustomCurrency.Loot, week.Config.Rewards[^1].Loot, "");
        var quest = week.QuestsOf(4).First(static one => one.Config.Rewards.Any(static item => item.InventoryType == EInventoryType.SoftCurrency));
        // The quest is done but deliberately not claimed: the end of the week has to pay it.
        quest.Add(quest.Target);
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        player.Tap("quest");
        player.Wait(1);
        player.Tap(540, 1000);
        player.Wait(1);
        while (week.Step < week.Config.Rewards.Count - 1) Assert.NotEmpty(week.TakeReward());
        // The gold is noted after the other steps were taken, so their rewards can't explain the
        // rise that is checked below.
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        player.Tap("REWARDS");
        player.Wait(1);
        player.Tap("CLAIM");
        player.Wait(3);

        Assert.True(week is { IsCompleted: true, IsParticipates: false });
        Assert.True(player.Get<PlayerCurrencyData>().SoftCurrency.Value > gold);
        // This leads to Monday, 9 March, when a new week must begin with an empty track.
        clock.Now = clock.Now.AddDays(3);
        player.Wait(4);
        Assert.True(week is { IsParticipates: true, Step: 0, Loot: 0 });
    }
}
