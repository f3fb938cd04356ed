using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Dev.Panel;
using Corvane.Engine.Platform;
using Corvane.Meta.Ranks;
using Corvane.Tests.Playing;
using Xunit;

namespace Corvane.Tests.Dev;

public sealed class DevPanelTests
{
    [Fact]
    public void In_the_menu_developers_change_the_clock_the_rank_and_what_the_player_has()
    {
        using var player = Player.InMenu(developer: true);
        player.Loop.KeyDown(Key.F1);
        player.Wait(0.1f);
        var now = player.Get<DateTimeService>().Now;
        player.Tap("+ 30 days");
        Assert.Equal(30, (player.Get<DateTimeService>().Now - now).TotalDays, 0.01);
        player.Tap("Real time");
        Assert.Equal(0, (player.Get<DateTimeService>().Now - now).TotalDays, 0.01);

        player.Tap("DATA");
        Unfold(player, "Items");
        var gold = player.Get<PlayerCurrencyData>().SoftCurrency.Value;
        player.Tap("Give");
        Assert.Equal(gold + 1000, player.Get<PlayerCurrencyData>().SoftCurrency.Value);

        player.Tap("Items");
        Unfold(player, "Rank and progress");
        player.Tap("12");
        Assert.Equal(12, player.Get<RatingController>().CurrentRank);

        player.Loop.KeyDown(Key.F1);
        player.Wait(0.1f);
        Assert.False(player.Get<DevPanel>().IsVisible);
    }

    [Fact]
    public void In_a_battle_they_fill_the_board_and_win()
    {
        using var player = Player.InMenu(developer: true);
        player.GoToBattle();
        player.Tap("Open developer panel");
        player.Tap("BATTLE");
        Unfold(player, "Boards");
        player.Tap("Fill");
        player.Tap("Boards");
        Unfold(player, "This battle");
        player.Tap("Close");
        player.Wait(1);
        player.Picture("dev-filled");
        player.Tap("Open developer panel");
        player.Tap("Win");
        player.Tap("Close");
        player.WaitUntil(() => player.Get<BattleResultsData>().CommonCompletedBattles.Value == 1, 20);
        player.Picture("dev-won");
        Assert.Equal(1, player.Get<BattleResultsData>().CommonWinsCount.Value);
    }

    private static void Unfold(Player player, string page)
    {
        player.Wait(0.1f);
        player.Tap(page);
        player.Wait(0.1f);
    }
}
