using Autofac;
using Corvane.App;
using Corvane.Config;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.App;

public sealed class StartTests
{
    [Fact]
    public void A_new_player_reads_one_notice_on_his_way_to_the_menu()
    {
        using var player = new Player();
        player.Start();
        player.WaitUntil(() => player.Sees("Accept"));
        player.Wait(1);
        player.Tap("Accept");
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        player.Wait(0.1f);
        Assert.False(player.Sees("Progress"));
    }

    [Fact]
    public void A_game_that_cannot_be_played_says_so()
    {
        using var player = new Player(builder => builder.Register<GameConfig>(_ => throw new InvalidDataException("towers.json is damaged.")));
        player.Start();
        player.WaitUntil(() => player.Sees("Quit"));
        Assert.Contains(player.Texts, text => text.Contains("towers.json is damaged.", StringComparison.Ordinal));
    }

    [Fact]
    public void A_step_that_fails_is_left_behind()
    {
        using var player = new Player(builder => builder.Register<GameStatisticController>(_ => throw new InvalidOperationException("No statistics.")));
        player.Start();
        player.WaitUntil(() => player.Sees("Accept"));
        Assert.Contains(player.Log.Lines, line => line.Contains("No statistics.", StringComparison.Ordinal));
    }
}
