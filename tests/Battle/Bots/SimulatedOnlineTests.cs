/*
 * Runs headless battles to check a rival who seems to be online: he may be away, leave, give up or
 * have a weak connection. The tests put the deciding flags and values on the entities, step the
 * battle and read the state that results. Two of them share CountTilts, which repeats one decision
 * many times because chance is involved. The last test also needs menu data and asks
 * FakeOnlineController directly, without stepping a battle.
 */
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Players;
using Xunit;

namespace Corvane.Tests.Battle.Bots;

public sealed class SimulatedOnlineTests
{
    [Fact]
    public void Whoever_is_away_does_nothing_and_comes_back()
    {
        using var battle = new HeadlessBattle(disturbance: EFakeOnlineType.Afk, bots: static _ => { });
        var rival = battle.Opponent;
        battle.StepUntil(rival.Has<AfkFlag>);
        battle.Step(0.2f);
        // Both values are copied before the mana is overwritten. With 10,000 mana the rival is not
        // short of means, so an unchanged tower count over the next 4 seconds comes from being
        // away.
        var (bought, mana) = (rival.Get<Team>().BoughtTowers, rival.Get<Mana>().Value);
        rival.Get<Mana>().Value = 10_000;
        battle.Step(4);
        Assert.True(mana >= 0);
        Assert.Equal(bought, rival.Get<Team>().BoughtTowers);
        battle.StepUntil(() => !rival.Has<AfkFlag>(), most: 15);
        battle.Step(3);
        Assert.True(rival.Get<Team>().BoughtTowers > bought);
    }

    [Fact]
    public void A_rival_who_leaves_has_lost()
    {
        using var battle = new HeadlessBattle(disturbance: EFakeOnlineType.BotLeave, bots: static settings => settings.PlayerAsBot = true);
        battle.StepUntil(() => battle.Result is not null);
        Assert.Equal(EBattleResultType.WON, battle.Result!.UserResult);
        Assert.True(battle.Result.DisableUseBotEmoji);
    }

    [Theory]
    [InlineData(3, 0)]
    [InlineData(2, 0.07)]
    [InlineData(1, 0.175)]
    public void The_more_hearts_a_rival_is_behind_the_sooner_he_gives_up(int hearts, double expected)
    {
        using var battle = new HeadlessBattle();
        battle.Opponent.Get<PlayerHealthValue>().Value = hearts;
        // The event prompts the decision in the stepped frame. At a chance of 0.175, 1000 tries
        // have a standard deviation of about 0.012, so the margin of 0.04 covers more than three
        // of them.
        Assert.InRange(CountTilts(battle, 1000, () => battle.Opponent.Set<OnChangedTeamHP>()) / 1000d, expected - 0.04, expected + 0.04);
    }

    [Theory]
    [InlineData("walker", 11, 0.9f, false)]
    [InlineData("walker", 12, 0.9f, true)]
    [InlineData("walker", 12, 0.5f, false)]
    [InlineData("butcher", 1, 0.65f, true)]
    [InlineData("butcher", 1, 0.5f, false)]
    public void A_rival_whose_board_is_lost_may_not_want_to_see_the_end(string enemy, int count, float progress, bool isLost)
    {
        using var battle = new HeadlessBattle();
        var rival = battle.Opponent;
        rival.Get<PlayerHealthValue>().Value = 1;
        // Without MoveSpeed the units stay where they are, so the board is the same for all 60
        // tries.
        for (var i = 0; i < count; i++) battle.Send(enemy, rival).Remove<MoveSpeed>();
        battle.All<Unit>().First().Get<PassedDistance>().Distance = progress * rival.Get<UnitPath>().MoveTargetDistance;
        // Time 0 makes the check due in the stepped frame. One tilt in 60 tries proves a lost
        // board; otherwise none may occur.
        Assert.Equal(isLost, CountTilts(battle, 60, () => rival.Get<Tilt>().Time = 0) > 0);
    }

    [Fact]
    public void Signs_of_a_weak_connection_come_and_go()
    {
        using var battle = new HeadlessBattle();
        battle.User.Set<BadInternet>();
        battle.StepUntil(() => battle.User.Get<BadInternet>().IsActive, most: 0.1f);
        Assert.InRange(battle.StepUntil(() => !battle.User.Has<BadInternet>() || !battle.User.Get<BadInternet>().IsActive), 2, 5.1f);
    }

    private static int CountTilts(HeadlessBattle battle, int tries, Action test)
    {
        var count = 0;
        for (var i = 0; i < tries; i++)
        {
            // Every try starts from a new Tilt, since an approved leave takes the old one away.
            battle.Opponent.Set(new Tilt { Time = 100 });
            test();
            battle.Step(battle.Frame);
            if (!battle.Opponent.Has<LeaveApproved>()) continue;
            Assert.False(battle.Opponent.Has<Tilt>());
            battle.Opponent.Remove<LeaveApproved>();
            count++;
        }
        return count;
    }

    [Fact]
    public void One_battle_in_ten_is_disturbed_after_four_quiet_ones()
    {
        using var game = Playing.Player.InMenu();
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        game.Get<ApplicationLaunchData>().FirstLaunchDate -= TimeSpan.FromDays(5);
        using var battle = new HeadlessBattle();
        // ToArray draws once and keeps the outcome. Without it each later use of the sequence
        // would draw 2800 new battles.
        var disturbances = Enumerable.Range(0, 2800).Select(_ => game.Get<FakeOnlineController>().Decide(battle.Setup).BotDisturbance)
            .Where(static disturbance => disturbance != EFakeOnlineType.None).ToArray();
        // Each disturbed battle takes ten draws on average, and the next four battles are always quiet: that makes 200 of 2800.
        Assert.InRange(disturbances.Length, 150, 250);
        Assert.All(
            disturbances.CountBy(static kind => kind), kind => Assert.InRange(kind.Value, disturbances.Length / 5, disturbances.Length / 2));
    }
}
