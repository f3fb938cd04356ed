using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ui;
using Xunit;

namespace Corvane.Tests.Battle.End;

public sealed class LastFrameTests
{
    [Fact]
    public void What_ends_together_with_the_battle_is_not_left_half_cleared()
    {
        using var player = Playing.Player.InMenu();
        player.GoToBattle();
        player.Wait(0.5f);
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var (user, old) = (world.First<Corvane.Battle.Components.Player>()!, world.CreateEntity());
        old.Set<ClearEntityTimer>();
        world.First<GameState>()!.Set(new EndedGameState { UserWon = true, TeamWon = user, TeamLoses = user.Get<InTeam>().OppositeTeamEntity });
        player.Wait(0.1f);
        Assert.NotNull(world.First<CalledResultPanel>());
        Assert.True(old.IsDisposed);
    }

    /// <summary>
    /// If both rivals lose their last heart in the same frame, the one who let the weaker enemy through has lost. Partners lose together.
    /// </summary>
    /// <param name="own">The health of the enemy that has come through to the player.</param>
    /// <param name="others">The health of the enemy that has come through to the rival or partner.</param>
    [Theory]
    [InlineData(false, 10, 50, EBattleResultType.LOSE)]
    [InlineData(false, 50, 10, EBattleResultType.WON)]
    [InlineData(true, 50, 10, EBattleResultType.LOSE)]
    public void Both_lines_may_fall_in_the_same_frame(bool isCoop, float own, float others, EBattleResultType expected)
    {
        using var battle = new HeadlessBattle(stage: isCoop ? new() { CoopChapter = 1, CoopStage = 1 } : null);
        foreach (var (team, left) in new[] { (battle.User, own), (battle.Opponent, others) })
            team.Set(new PlayerHealthValue { Value = 0, LastUnitHealth = left });
        battle.StepUntil(() => battle.Result is not null, most: 10);
        Assert.Equal(expected, battle.Result!.UserResult);
    }
}
