using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Meta.Players;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>How often somebody wins his first battles who hesitates before his first tower, or who only ever buys.</summary>
internal static class Newcomers
{
    private const float SecondsBetweenPurchases = 1, MostSeconds = 600;
    private const int Ranks = 6, WeakestRival = 0;

    private static readonly float[] FirstPurchases = [4, 15, 18, 20, 25];

    public static void Compare(int count)
    {
        Console.WriteLine($"{"first tower after",-28}{string.Concat(FirstPurchases.Select(static second => $"{second,6:0} s"))}   only buys   never buys");
        for (var met = 0; Tests.Content.Config.ResourcesConfig.BotsConfigurationConfig.IsEntryLevels(met); met++) Compare(count, rank: 1 + met / 2, met);
        for (var rank = 1; rank <= Ranks; rank++) Compare(count, rank, int.MaxValue);
    }

    /// <param name="met">How many of the first rivals he has beaten.</param>
    private static void Compare(int count, int rank, int met)
    {
        var row = FirstPurchases.Select(second => $"{CountVictories(second, merges: true) / (float)count,8:0%}");
        Console.WriteLine($"{(met < int.MaxValue ? $"rival {met + 1}" : "usual rival")} at rank {rank}".PadRight(28) + string.Concat(row)
            + $"{CountVictories(FirstPurchases[0], merges: false) / (float)count,12:0%}"
            + $"   lost after {Play(1, rank, met, float.PositiveInfinity, merges: false).Seconds:0} s");

        int CountVictories(float firstPurchase, bool merges) =>
            Enumerable.Range(1, count).AsParallel().Count(seed => Play(seed, rank, met, firstPurchase, merges).HasWon);
    }

    /// <param name="merges">He plays like a slow bot, else he only buys.</param>
    private static (bool HasWon, float Seconds) Play(int seed, int rank, int met, float firstPurchase, bool merges)
    {
        var (config, random) = (Tests.Content.Config, new Random(seed));
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Pvp, met, rank);
        var user = BenchPlayers.CreateUser(rank, [21, 3, 5, 6, 1]);
        var opponent = new OpponentBuilder(config, new BotDeckBuilder(config, random), new(), random).Build(bot, user, WeakestRival);
        using var battle = new HeadlessBattle(seed, rank: rank, players: (user, opponent), bots: static _ => { }, rival: bot);
        battle.Frame = 1 / 30f;
        var time = 0f;
        for (; battle.Result is null && time < MostSeconds; time += SecondsBetweenPurchases)
        {
            battle.Step(SecondsBetweenPurchases);
            if (time < firstPurchase) continue;
            if (merges) WakeUp(battle.User);
            else if (battle.Towers().Count < GameConstants.TowerPlacesTotal && battle.User.Get<Mana>().Value >= battle.User.CostNextTower())
                battle.RequestTower();
        }
        return (battle.Result?.UserResult == EBattleResultType.WON, time);
    }

    private static void WakeUp(Entity player)
    {
        if (player.Has<Bot>()) return;
        player.Set<Bot>();
        player.Set<TimeComponent>();
        player.Set(new BotDecisionWithTime { MinTime = 1, MaxTime = 2.5f });
    }
}
