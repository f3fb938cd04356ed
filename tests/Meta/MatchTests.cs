using Autofac;
using Corvane.App;
using Corvane.Battle.Setup;
using Corvane.Data.Records;
using Corvane.Dev;
using Corvane.Engine.Scene;
using Corvane.Tests.Playing;
using Xunit;
using TowerDamageStatistics = Corvane.Battle.Components.TowerDamageStatistics;
using InTeam = Corvane.Battle.Components.InTeam;
using PlayerHealthValue = Corvane.Battle.Components.PlayerHealthValue;

namespace Corvane.Tests.Meta;

public sealed class MatchTests
{
    [Fact]
    public void A_battle_leads_to_its_result_and_back_to_the_menu()
    {
        using var player = Player.InMenu();
        foreach (var won in new[] { true, false, true })
        {
            var (gold, rating) = (player.Get<PlayerCurrencyData>().SoftCurrency.Value, player.Get<PlayerRatingData>().RatingPoints.Value);
            player.Tap("BATTLE");
            player.Wait(0.9f);
            player.Picture("search");
            player.WaitUntil(() => player.Sees("RIVAL FOUND!"));
            player.Wait(0.9f);
            player.Picture("found");
            player.WaitUntil(() => player.Sees("Buy"));
            player.Wait(1);
            End(player, won);
            player.WaitUntil(() => player.Sees("CONTINUE"));
            player.Wait(3);
            player.Picture(won ? "victory" : "defeat");
            player.Tap("CONTINUE");
            player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
            // Its rewards fly in first.
            player.Wait(2.5f);
            Assert.Equal(won, player.Get<PlayerRatingData>().RatingPoints.Value > rating);
            Assert.True(player.Get<PlayerCurrencyData>().SoftCurrency.Value > gold);
            // A win also opens the track, where a gift waits.
            Assert.Equal(won, player.Sees("CLAIM"));
            if (won) player.Tap("Close");
            player.Wait(0.5f);
        }
    }

    [Fact]
    public void Nothing_of_a_battle_is_left_in_the_next()
    {
        using var player = Player.InMenu();
        player.Get<DevSettings>().PlayerAsBot = true;
        var first = Fight(player);
        var objects = Count(player.Loop.Stage.Root);
        var second = Fight(player);
        Assert.InRange(Count(player.Loop.Stage.Root), 1, objects + 50);

        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        Assert.False(first.IsAlive);
        Assert.False(second.IsAlive);
    }

    /// <summary>Half a minute of battle, from the menu and back to it. Answers with the battle's world.</summary>
    private static WeakReference Fight(Player player)
    {
        player.Tap("BATTLE");
        player.WaitUntil(() => player.Sees("Buy"));
        player.Wait(30);
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        Assert.Contains(world.First<Corvane.Battle.Components.Player>()!.Get<TowerDamageStatistics>().DamagesByTowerId, static tower => tower.Value > 0);
        End(player, won: false);
        player.WaitUntil(() => player.Sees("CONTINUE"));
        player.Wait(3);
        player.Tap("CONTINUE");
        player.WaitUntil(() => player.Get<SceneLoader>().Current == EScene.Menu);
        player.Wait(3);
        return new(world);
    }

    private static int Count(SceneObject item) => 1 + item.Children.Sum(Count);

    /// <summary>Takes one side's last heart.</summary>
    private static void End(Player player, bool won)
    {
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var loser = world.First<Corvane.Battle.Components.Player>()!;
        if (won) loser = loser.Get<InTeam>().OppositeTeamEntity;
        loser.Get<PlayerHealthValue>().Value = 0;
    }
}
