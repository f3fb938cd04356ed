using Autofac;
using Corvane.App;
using Corvane.Battle.Setup;
using Corvane.Data.Records;
using Corvane.Tests.Playing;
using Xunit;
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

    /// <summary>Takes one side's last heart.</summary>
    private static void End(Player player, bool won)
    {
        var world = player.Get<SceneLoader>().Services!.Resolve<ScopeWorld>().World;
        var loser = world.First<Corvane.Battle.Components.Player>()!;
        if (won) loser = loser.Get<InTeam>().OppositeTeamEntity;
        loser.Get<PlayerHealthValue>().Value = 0;
    }
}
