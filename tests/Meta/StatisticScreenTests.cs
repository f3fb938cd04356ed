/*
 * Plays a battle without a view to its end and shows its result on the statistic screen. Early
 * taps must not leave that screen, the tower with the most damage must come first, and CONTINUE
 * must call back once.
 */
using Corvane.Meta.Collection.Popups;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Tests.Battle;
using Corvane.Tests.Playing;
using Corvane.Ui;
using Corvane.Ui.Texts;
using Xunit;

namespace Corvane.Tests.Meta;

public sealed class StatisticScreenTests
{
    [Fact]
    public void The_strongest_tower_stands_first()
    {
        using var battle = new HeadlessBattle();
        for (var i = 0; i < 3; i++) battle.RequestTower();
        battle.StepUntil(() => battle.Result is not null);
        var damages = battle.Result!.GetUserResult().TowerDamages.Values;
        var continued = 0;

        using var player = new Player();
        player.Get<Screens>().ShowScreenOnMainLayer<StatisticScreen>(screen => screen.Initialize(battle.Result, () => continued++));
        // In the battle, BUY was here.
        foreach (var pause in (float[])[0.3f, 1.3f, 0.4f, 0.4f, 0.9f, 1.3f])
        {
            // Six taps within 4.6 seconds fall on the same spot while the screen builds up. None
            // of them may open a card or close the screen.
            player.Wait(pause);
            player.Tap(400, 1600);
        }
        Assert.IsType<StatisticScreen>(Assert.Single(player.Open));
        player.Wait(1.5f);
        player.Picture("statistic");

        var best = player.Find("User").Children.Single(static part => part.Name == "Towers").Children[0];
        Assert.Contains(best.Children, part => part.Name == player.Get<LocalizationManager>().Amount((long)damages.Max()));
        // The same spot now opens the character, so the earlier taps hit something that wasn't
        // ready yet.
        player.Tap(400, 1600);
        player.WaitUntil(() => player.Open.Last() is CharacterScreen);
        player.Wait(1);
        player.Tap("Close");
        player.Wait(1);
        player.Tap("CONTINUE");
        Assert.Equal(1, continued);
    }
}
