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
        Assert.Empty(challenge.Claim().Received);
        player.Wait(0.1f);
        Assert.Contains("New quests in 10h 00m", player.Texts);

        clock.Now = clock.Now.AddDays(2);
        challenge.BringUpToDate();
        Assert.True(challenge is { IsOffered: true, CanReroll: true });
    }
}
