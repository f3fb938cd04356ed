/*
 * Simulates first battles of new players against rivals and with co-op partners, and prints a
 * table of how often they do well. Compare chooses the rows, Print plays the same seeds for each
 * column, and MeetRival or MeetPartner sets up the battle for a seed. Play then runs it second by
 * second, with a player who waits, and afterwards either acts as a bot or just buys towers.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Coop;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Ecs;
using Corvane.Meta.Players;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>
/// Measures how often new players win their first battles if they hesitate before their first tower, or if they never merge towers.
/// </summary>
internal static class Newcomers
{
    private const float SecondsBetweenPurchases = 1, MostSeconds = 600;
    /// <summary>
    /// The weakest rival and partner are the difficulties passed to OpponentBuilder.
    /// </summary>
    private const int Ranks = 6, Stages = 3, WeakestRival = 0, WeakestPartner = 2;

    private static readonly int[] Deck = [21, 3, 5, 6, 1];

    private static readonly float[] FirstPurchases = [4, 15, 18, 20, 25];

    public static void Compare(int count)
    {
        Console.WriteLine($"{"first tower after",-28}{string.Concat(FirstPurchases.Select(static second => $"{second,6:0} s"))}   only buys   never buys");
        // Two rivals share a rank: met 0 and 1 are played at rank 1, met 2 and 3 at rank 2. The
        // loop ends at the first number that is no longer an entry level.
        for (var met = 0; Tests.Content.Config.ResourcesConfig.BotsConfigurationConfig.IsEntryLevels(met); met++) Compare(count, rank: 1 + met / 2, met);
        // The largest int stands for a player who is past the entry rivals, and makes the row say
        // "usual rival".
        for (var rank = 1; rank <= Ranks; rank++) Compare(count, rank, int.MaxValue);
        var paid = BattleResultData.GetFirstPaidWave(EBattleMode.Coop);
        Console.WriteLine($"With a partner: how often they get into wave {paid}");
        foreach (var stage in Tests.Content.Config.CoopConfig.RewardData.Take(Stages))
            Print(
                $"stage {stage.Chapter}.{stage.Stage}",
                count,
                seed => MeetPartner(seed, stage),
                result => result.WavesCount >= paid);
    }

    /// <param name="met">How many of his first rivals the player has beaten.</param>
    private static void Compare(int count, int rank, int met) => Print(
        $"{(met < int.MaxValue ? $"rival {met + 1}" : "usual rival")} at rank {rank}",
        count,
        seed => MeetRival(seed, rank, met),
        static result => result.Result == EBattleResultType.WON);

    /// <summary>
    /// The delegate begin must return a new battle on each call, because Play disposes of it.
    /// </summary>
    private static void Print(string name, int count, Func<int, HeadlessBattle> begin, Predicate<TeamBattleResult> isGood)
    {
        var row = FirstPurchases.Select(second => $"{Count(second, merges: true) / (float)count,8:0%}");
        // The player who only buys starts at the earliest of the times. With an infinite first
        // purchase nothing is ever bought, so the last column shows how long seed 1 lasts without
        // towers, at most MostSeconds.
        Console.WriteLine(name.PadRight(28) + string.Concat(row) + $"{Count(FirstPurchases[0], merges: false) / (float)count,12:0%}"
            + $"   lost after {Play(begin(1), float.PositiveInfinity, merges: false).Seconds:0} s");

        // Battles run in parallel, so begin may not share a Random between seeds; both Meet
        // methods create their own. A battle that reaches the time limit has no result and counts
        // as not good.
        int Count(float firstPurchase, bool merges) => Enumerable.Range(1, count).AsParallel()
            .Count(seed => Play(begin(seed), firstPurchase, merges).Result is { } result && isGood(result));
    }

    private static HeadlessBattle MeetRival(int seed, int rank, int met)
    {
        var (config, random) = (Tests.Content.Config, new Random(seed));
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Pvp, met, rank);
        var user = BenchPlayers.CreateUser(rank, Deck);
        return new(seed, rank: rank, players: (user, CreateBuilder(random).Build(bot, user, WeakestRival)), bots: static _ => { }, rival: bot);
    }

    /// <summary>
    /// The rank follows from the stage: it is the first co-op rank whose usual critical damage is
    /// enough to open it. The partner is built from the same value.
    /// </summary>
    private static HeadlessBattle MeetPartner(int seed, CoopStageRewardData stage)
    {
        var random = new Random(seed);
        var rank = BenchPlayers.FindRankFor(stage.OpenStageCrit);
        var bot = Tests.Content.Config.ResourcesConfig.BotsConfigurationConfig.GetBotConfig(EBattleMode.Coop, 0, rank);
        var user = BenchPlayers.CreateUser(rank, Deck);
        var partner = CreateBuilder(random).Build(new NewStagePartner(bot, user, WeakestPartner, stage.OpenStageCrit, random));
        BattleData place = new() { CoopChapter = stage.Chapter, CoopStage = stage.Stage };
        return new(seed, rank: rank, players: (user, partner), stage: place, bots: static _ => { }, rival: bot);
    }

    private static OpponentBuilder CreateBuilder(Random random) => new(Tests.Content.Config, new BotDeckBuilder(Tests.Content.Config, random), new(), random);

    /// <param name="merges">Whether the player also merges towers, like a slow bot. If not, he only buys them.</param>
    private static (TeamBattleResult? Result, float Seconds) Play(HeadlessBattle begun, float firstPurchase, bool merges)
    {
        using var battle = begun;
        battle.Frame = 1 / 30f;
        var time = 0f;
        for (; battle.Result is null && time < MostSeconds; time += SecondsBetweenPurchases)
        {
            battle.Step(SecondsBetweenPurchases);
            // The battle goes on while the player hesitates, so mana and enemies are not held
            // back.
            if (time < firstPurchase) continue;
            // Once awake, the player is driven by the bot components and Play requests no towers
            // itself. Otherwise he buys at most one tower per second, if there is a free place and
            // enough mana.
            if (merges) WakeUp(battle.User);
            else if (battle.Towers().Count < GameConstants.TowerPlacesTotal && battle.User.Get<Mana>().Value >= battle.User.CostNextTower())
                battle.RequestTower();
        }
        return (battle.Result?.GetUserResult(), time);
    }

    private static void WakeUp(Entity player)
    {
        // Play calls this every second from the first purchase on. Returning early keeps the time
        // and decision components from being set anew each time.
        if (player.Has<Bot>()) return;
        player.Set<Bot>();
        player.Set<TimeComponent>();
        player.Set(new BotDecisionWithTime { MinTime = 1, MaxTime = 2.5f });
    }
}
