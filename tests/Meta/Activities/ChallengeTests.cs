/*
 * Follows a challenge from the offer to its end: exchanged, accepted, done and claimed, or run out
 * and replaced by the next. A player in the menu is used throughout, since the buttons and the
 * running game take part. Each test first sets the rating and then catches up, because only that
 * brings the offer.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Meta.Activities;

public sealed class ChallengeTests
{
    [Fact]
    public void A_challenge_is_accepted_done_in_a_day_and_paid_once()
    {
        var clock = new TestClock(new(2026, 3, 3, 14, 0, 0));
        using var player = Player.InMenu(configure: builder => builder.RegisterInstance<TimeProvider>(clock));
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 300;
        var challenge = player.Get<ChallengeQuestController>();
        challenge.BringUpToDate();
        var first = challenge.Quest;
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        player.Picture("challenge");
        challenge.Reroll();
        Assert.NotEqual(first!.Config, challenge.Quest!.Config);
        Assert.False(challenge.CanReroll);
        // The one exchange is used up. Premium status allows one more, and that is free; after it,
        // the player can't exchange again.
        player.Get<InventoryItemsService>().PipelineApplyReward(new InventoryItem(EInventoryType.PremiumStatus, 1), "");
        Assert.True(challenge is { CanReroll: true, IsRerollFree: true });
        challenge.Reroll();
        Assert.False(challenge.CanReroll);

        player.Wait(0.1f);
        player.Tap("ACCEPT");
        Assert.True(challenge.IsParticipates);
        player.Wait(1);
        // At the first challenge, the player is told that he has only a day.
        player.Tap("Tap");
        player.Wait(1);
        challenge.Quest.Add(challenge.Quest.Target);
        Assert.NotEmpty(challenge.Claim().Received);
        // The second claim must bring nothing, or the reward could be taken repeatedly.
        Assert.Empty(challenge.Claim().Received);
        player.Wait(0.1f);
        // It is 14:00 on the last day of this challenge, so the next one is due at midnight, in
        // ten hours.
        Assert.Contains("New quests in 10h 00m", player.Texts);

        clock.Now = clock.Now.AddDays(2);
        challenge.BringUpToDate();
        Assert.True(challenge is { IsOffered: true, CanReroll: true });
    }

    [Fact]
    public void The_button_also_accepts_a_challenge_if_it_stops_being_new_during_the_press()
    {
        using var player = Player.InMenu();
        player.Get<PlayerRatingData>().RatingPoints.Value = player.Get<PlayerRatingData>().MaxRatingPoints.Value = 300;
        var challenge = player.Get<ChallengeQuestController>();
        challenge.BringUpToDate();
        player.Tap("MetaGameActivitiesScreen");
        player.Wait(1);
        // The press lasts long enough for the page to count the challenge as seen while the finger
        // is still down.
        player.LongPress("ACCEPT");
        Assert.True(challenge.IsParticipates);
    }

    /// <summary>Challenges last two days each. The first one is accepted on its first day, the second one on its last.</summary>
    [Theory]
    [InlineData(4, false)]
    [InlineData(5, true)]
    public void A_day_after_it_was_accepted_a_challenge_ends_and_the_next_one_comes_if_it_is_due(int day, bool isNextDue)
    {
        using var player = Player.InMenu();
        var (clock, rating, challenge) = ((TestClock)player.Get<TimeProvider>(), player.Get<PlayerRatingData>(), player.Get<ChallengeQuestController>());
        // The challenge covers 4 and 5 March. Accepted at noon on the 4th, it ends at noon on the
        // 5th, when no other is due; accepted on the 5th, it ends on the 6th, when the next one
        // has begun.
        clock.Now = new(2026, 3, day, 12, 0, 0);
        rating.RatingPoints.Value = rating.MaxRatingPoints.Value = 300;
        challenge.BringUpToDate();
        challenge.Accept();
        var quest = challenge.Quest!;
        clock.Now = challenge.End.AddSeconds(-20);
        // Meanwhile, the game notices that the clock was moved. After that, only the end of the challenge can change something.
        player.Wait(15);
        Assert.Equal((true, false), (quest.IsListening, challenge.IsOffered));
        // The first wait stopped five seconds before the end. This one goes five seconds past it.
        player.Wait(10);
        Assert.Equal((false, isNextDue), (quest.IsListening, challenge.IsOffered));
    }
}
