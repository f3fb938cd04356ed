/*
 * Checks when the game opens something to the player: a feature by rating, gifts for critical
 * hits, and the request for his opinion. Each test starts a game on a folder of its own, changes
 * the data objects directly and reads the answer from the service, so no screen takes part.
 */
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Economy;
using Corvane.Meta.Passes.Crit;
using Corvane.Meta.Profile;
using Corvane.Meta.Ranks;
using Corvane.Tests.Playing;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class AccessTests
{
    private readonly string _folder = TestFolder.Create();

    [Fact]
    public void A_feature_opens_once_and_stays_open()
    {
        using var game = new StartedGame(_folder);
        var (rating, opened) = (game.Get<PlayerRatingData>(), 0);
        var access = new ByRank(rating, 3, game.Get<PlayerRank>(), game.Get<LocalizationManager>());
        access.WaitForAccess(() => opened++);
        Assert.Equal((false, "Opens at Rookie III", 0), (access.IsAccessible, access.AccessDescription, opened));

        rating.MaxRatingPoints.Value = 5000;
        // Access is already open here, so this second rise must not run the callback again: opened
        // stays 1.
        rating.MaxRatingPoints.Value = 5100;
        Assert.Equal((true, 1), (access.IsAccessible, opened));
    }

    [Fact]
    public void Gifts_for_critical_hits_are_counted_up_to_the_first_break()
    {
        using var game = new StartedGame(_folder);
        var (service, data) = (game.Get<CritRewardsService>(), game.Get<PlayerCritRewardsData>());
        Assert.Empty(service.Waiting);

        game.Get<CharactersStateData>().CharacterStates[0].Level = 60;
        game.Get<GlobalCrit>().SyncGlobalCrit();
        Assert.Equal(4, service.WaitingWithoutBreak.Count());

        data.ClaimData![0].HasStandardClaimed = true;
        // One standard gift of the four is marked as claimed, which leaves three. With the pass
        // unlocked, more than eight wait.
        Assert.Equal(3, service.WaitingWithoutBreak.Count());
        data.HasPassUnlocked = true;
        Assert.True(service.WaitingWithoutBreak.Count() > 8);
        // Each claim must shorten the list by exactly one. A claim that takes two gifts, or none,
        // fails at that turn and not only at the end.
        for (var left = service.Waiting.Count() - 1; left >= 0; left--)
        {
            Assert.True(service.Claim(service.Waiting.First()).IsDone);
            Assert.Equal(left, service.Waiting.Count());
        }
    }

    [Fact]
    public void Nobody_is_asked_for_his_opinion_too_often()
    {
        var clock = new TestClock(new(2025, 3, 10, 22, 0, 0));
        File.WriteAllText(Path.Combine(_folder, "settings.json"), """{"RateAddress":"https://example.org/rate"}""");
        using var game = new StartedGame(_folder, builder => Autofac.RegistrationExtensions.RegisterInstance(builder, (TimeProvider)clock));
        var asking = game.Get<RateUsController>();
        game.Get<BattleResultsData>().CommonCompletedBattles.Value = 4;
        game.Get<SceneDataTransfer>().LastBattleResult = EBattleResultType.WON;
        Assert.False(asking.CanShow);

        asking.Showed();
        Assert.False(asking.CanShow);
        // Nothing but the clock changes between the two checks, so the three days alone must turn
        // the no into a yes.
        clock.Now += TimeSpan.FromDays(3);
        Assert.True(asking.CanShow);
        asking.Answered(5);
        Assert.False(asking.CanShow);
    }
}
