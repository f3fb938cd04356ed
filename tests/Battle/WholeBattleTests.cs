using Corvane.Battle.End;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class WholeBattleTests
{
    private const float MostSeconds = 600;

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 5)]
    [InlineData(4, 10)]
    [InlineData(5, 20)]
    [InlineData(6, 20)]
    public void Two_players_fight_it_out_and_the_same_seed_ends_alike(int seed, int rank)
    {
        var (first, second) = (Play(seed, rank), Play(seed, rank));
        Assert.Equal((first.UserResult, first.BattleTime, first.BoardProfile), (second.UserResult, second.BattleTime, second.BoardProfile));
        Assert.Equal(first.GetUserResult().TowerDamages, second.GetUserResult().TowerDamages);
    }

    private static BattleResult Play(int seed, int rank)
    {
        using var battle = new HeadlessBattle(seed, rank: rank);
        ScriptedPlayer[] players = [new(battle, battle.User), new(battle, battle.Opponent)];
        for (var time = 0f; battle.Result is null && time < MostSeconds; time += 0.5f)
        {
            foreach (var player in players) player.Act();
            battle.Step(0.5f);
        }
        Assert.DoesNotContain(battle.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
        Assert.NotNull(battle.Result);
        return battle.Result;
    }
}
