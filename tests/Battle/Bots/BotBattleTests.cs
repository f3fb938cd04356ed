/*
 * Lets a bot with unchanged settings play a long battle and checks that it develops its own board
 * while the player's stays his.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Xunit;

namespace Corvane.Tests.Battle.Bots;

public sealed class BotBattleTests
{
    [Fact]
    public void The_rival_buys_merges_and_upgrades_and_never_touches_the_players_board()
    {
        using var battle = new HeadlessBattle(bots: static _ => { });
        for (var i = 0; i < 4; i++) battle.Buy();
        var towers = battle.Towers();

        // Raised so that enemies who get through don't end the battle during the 230 seconds.
        battle.User.Get<PlayerHealthValue>().Value = 99;
        battle.Step(230);

        // Bosses may have removed some of the player's towers.
        Assert.Subset(towers.ToHashSet(), battle.Towers().ToHashSet());
        // Still four, so nothing was bought on the player's behalf.
        Assert.Equal(4, battle.User.Get<Team>().BoughtTowers);
        var rival = battle.Opponent;
        Assert.InRange(rival.Get<Team>().BoughtTowers, 8, 60);
        Assert.Contains(battle.Towers(rival), static tower => tower.Get<TowerTier>().Tier > 1);
        Assert.Contains(rival.Get<TowersDeck>().TowersIDs, tower => rival.GetTowerUpgrade(tower) > 1);
    }
}
