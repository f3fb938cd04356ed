using Corvane.Battle.Components;
using Corvane.Config;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Towers that count their kind.</summary>
public sealed class PackTests : TowerTests
{
    [Fact]
    public void Hockey_players_change_their_phase_together()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.HockeyPlayer, TowerIds.HockeyPlayer, TowerIds.HockeyPlayer, TowerIds.HockeyPlayer, TowerIds.HockeyPlayer]);
        battle.User.Get<Mana>().Value = 10_000;
        var phases = new List<int>();
        for (var i = 0; i < 6; i++)
        {
            battle.Buy();
            phases.Add(battle.Towers().Select(tower => tower.Get<TowerPhase>().Phase).Distinct().Single());
        }
        Assert.Equal([1, 1, 2, 2, 2, 3], phases);

        var towers = battle.Towers();
        var target = towers[1].Get<TransformComponent>().Position;
        battle.DragTower(towers[0], new(target.X, target.Y));
        Assert.All(battle.Towers(), tower => Assert.Equal(2, tower.Get<TowerPhase>().Phase));
    }

    [Fact]
    public void Annihilators_hit_one_enemy_harder_each_time_and_more_so_in_a_crowd()
    {
        var damage = Stat(TowerIds.Annihilator, "PhysicalDamageValue");
        var (first, next) = (Stage.Unit(2, health: 1e6f), Stage.Unit(1, health: 1e6f));
        var tower = Stage.Tower(TowerIds.Annihilator);
        tower.Set(new TowerPhase { Phase = 1 });
        Assert.Equal([damage, damage * 1.08f, damage * 1.16f], [NextHit(first), NextHit(first), NextHit(first)], (a, b) => Math.Abs(a - b) < 0.1f);
        first.Dispose();
        tower.Get<TowerPhase>().Phase = 3;
        Assert.Equal(damage * 1.2f, NextHit(next), 0.1);
    }
}
