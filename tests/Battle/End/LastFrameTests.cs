using Autofac;
using Corvane.Battle;
using Corvane.Battle.Components;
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
}
