using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class WaveTests
{
    [Fact]
    public void Without_towers_the_hearts_fall_and_the_battle_ends_once()
    {
        using var battle = new HeadlessBattle();

        var firstUnit = battle.StepUntil(() => battle.All<Unit>().Any());
        var hearts = new List<int>();
        while (battle.Result is null)
        {
            var now = battle.User.Get<PlayerHealthValue>().Value;
            if (hearts.Count == 0 || hearts[^1] != now) hearts.Add(now);
            battle.Step(1 / 60f);
        }
        battle.Step(3);

        Assert.InRange(firstUnit, 6.3f, 8);
        Assert.Equal(3, hearts[0]);
        // A boss may take more than are left.
        Assert.Equal(0, hearts[^1]);
        Assert.Equal(hearts.OrderDescending(), hearts);
        Assert.Equal(1, battle.Results);
        Assert.Contains(battle.Result.UserResult, new[] { EBattleResultType.WON, EBattleResultType.LOSE });
        Assert.NotEqual(battle.Result.TeamsResult[0].Result, battle.Result.TeamsResult[1].Result);
    }

    [Fact]
    public void The_result_tells_what_towers_stood_and_what_they_did()
    {
        using var battle = new HeadlessBattle(deck: [21, 21, 21, 21, 21]);
        battle.Buy();
        battle.Buy();
        battle.StepUntil(() => battle.Result is not null);

        var result = battle.Result!;
        Assert.Equal("p:n2/t1-1/id21:1x2|b:n0/t0-0", result.BoardProfile);
        Assert.Matches(@"^p_\d+/b_\d+$", result.MobPathProgress);
        Assert.Equal(2, result.PawnsInstalled.Sum());
        Assert.True(result.GetUserResult().TowerDamages[21] > 0);
        Assert.Empty(result.GetBotResult().TowerDamages);
    }

    [Theory]
    [InlineData(TowerIds.Boy)]
    [InlineData(TowerIds.GreenSnake)]
    [InlineData(TowerIds.Beekeeper)]
    public void What_an_enemy_loses_is_credited_to_the_tower(int tower)
    {
        const float health = 100_000;
        using var battle = new HeadlessBattle(deck: [tower, tower, tower, tower, tower]);
        battle.Place(tower, 0, 2);
        battle.Place(tower, 0, 1);
        var enemy = battle.Send("rhino");
        enemy.Set(new HealthValue { Value = health, StartValue = health });
        battle.Step(8);

        var damage = battle.User.Get<TowerDamageStatistics>().DamagesByTowerId[tower];
        Assert.True(damage > 100);
        Assert.Equal(health - enemy.Get<HealthValue>().Value, damage, 2.0);
    }

    [Fact]
    public void Both_sides_have_the_same_way_to_go()
    {
        using var battle = new HeadlessBattle();
        Assert.Equal(battle.User.Get<UnitPath>().MoveTargetDistance, battle.Opponent.Get<UnitPath>().MoveTargetDistance, 0.001f);
    }
}
