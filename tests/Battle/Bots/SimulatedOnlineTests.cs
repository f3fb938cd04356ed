using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.MatchFlow.Players;
using Xunit;

namespace Corvane.Tests.Battle.Bots;

public sealed class SimulatedOnlineTests
{
    [Fact]
    public void Whoever_is_away_does_nothing_and_comes_back()
    {
        using var battle = new HeadlessBattle(mood: EFakeOnlineType.Afk, bots: static _ => { });
        var rival = battle.Opponent;
        battle.StepUntil(rival.Has<AfkFlag>);
        battle.Step(0.2f);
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
        using var battle = new HeadlessBattle(mood: EFakeOnlineType.BotLeave, bots: static settings => settings.PlayerAsBot = true);
        battle.StepUntil(() => battle.Result is not null);
        Assert.Equal(EBattleResultType.WON, battle.Result!.UserResult);
        Assert.True(battle.Result.DisableUseBotEmoji);
    }

    [Fact]
    public void One_battle_in_ten_is_disturbed_after_four_quiet_ones()
    {
        using var game = Playing.Player.InMenu();
        game.Get<TutorialData>().FinishedTutorial.Value = true;
        game.Get<ApplicationLaunchData>().FirstLaunchDate = DateTime.Now.AddDays(-5);
        using var battle = new HeadlessBattle();
        var moods = Enumerable.Range(0, 2800).Select(_ => game.Get<FakeOnlineController>().Decide(battle.Setup).Mood).Where(static mood => mood != EFakeOnlineType.None).ToArray();
        // Ten draws on average, and four quiet battles between.
        Assert.InRange(moods.Length, 150, 250);
        Assert.All(moods.CountBy(static mood => mood), mood => Assert.InRange(mood.Value, moods.Length / 5, moods.Length / 2));
    }
}
