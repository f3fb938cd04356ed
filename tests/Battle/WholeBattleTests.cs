/*
 * Lets two bots play whole battles and compares two runs with the same seed and rank. Play steps a
 * HeadlessBattle until it has a result and checks its log for errors. The two runs must then agree
 * in result, duration, board and tower damage.
 */
using Corvane.Battle.End;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class WholeBattleTests
{
    private const int MostSeconds = 600;

    [Theory]
    [Trait("takes", "long")]
    [InlineData(1, 1)]
    [InlineData(2, 1)]
    [InlineData(3, 5)]
    [InlineData(4, 10)]
    [InlineData(5, 20)]
    [InlineData(6, 20)]
    public void Two_bots_fight_it_out_and_the_same_seed_ends_alike(int seed, int rank)
    {
        var (first, second) = (Play(seed, rank), Play(seed, rank));
        Assert.Equal((first.UserResult, first.BattleTime, first.BoardProfile), (second.UserResult, second.BattleTime, second.BoardProfile));
        Assert.Equal(first.GetUserResult().TowerDamages, second.GetUserResult().TowerDamages);
    }

    private static BattleResult Play(int seed, int rank)
    {
        using var battle = new HeadlessBattle(seed, rank: rank, bots: static settings => settings.PlayerAsBot = true);
        // One turn is one simulated second, so a battle that does not end stops after 600 and
        // fails at the check for a result.
        for (var time = 0; battle.Result is null && time < MostSeconds; time++) battle.Step(1);
        Assert.DoesNotContain(battle.Log.Lines, static line => line.StartsWith("error", StringComparison.Ordinal));
        Assert.NotNull(battle.Result);
        return battle.Result;
    }
}
