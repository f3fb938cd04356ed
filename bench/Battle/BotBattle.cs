using System.Diagnostics;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>The result of a battle between two bots.</summary>
/// <param name="Sides">What both sides have done. The player's side comes first.</param>
/// <param name="Crossed">
/// For each wave, the dead that came over to the other side: see <see cref="WaveWatch"/>. Index 0 is before the first wave.
/// </param>
/// <param name="QuietParts">When no unit was hit: see <see cref="QuietWatch.Parts"/>.</param>
internal sealed record PlayedBattle(
    int Seed, string Winner, float Seconds, int Wave, string Boss, double RealSeconds, Dictionary<int, double> Damages, PlayedSide[] Sides,
    float[] Crossed, float[] Mana, string[] Errors, EFakeOnlineType Disturbance, bool HasRivalLeft, float Quiet, float[] QuietParts, float FirstHit);

/// <summary>What one side has done in a battle.</summary>
/// <param name="LongestWait">For how many seconds the bot has done nothing at most, although it could have.</param>
internal sealed record PlayedSide(int[] Deck, int Purchases, int Merges, int Upgrades, int LongestWait, string WaitedOn);

/// <summary>Plays a battle between two bots.</summary>
internal static class BotBattle
{
    private const int MostSeconds = 1800;

    public static PlayedBattle Play(int seed, Battles.Match match, EFakeOnlineType disturbance)
    {
        var watch = Stopwatch.StartNew();
        using var battle = new HeadlessBattle(
            seed,
            rank: match.Rank,
            players: BenchPlayers.Create(seed, match),
            stage: match.Stage,
            disturbance: disturbance,
            isOnline: match.IsOnline,
            bots: static settings =>
            {
                settings.PlayerAsBot = true;
                settings.BotLogs = true;
            });
        BotWatch[] sides = [new(battle, battle.User), new(battle, battle.Opponent)];
        var waves = new WaveWatch(battle);
        var quiet = new QuietWatch(battle);
        var error = "";
        try
        {
            for (var time = 0; battle.Result is null && time < MostSeconds; time++)
            {
                for (var left = 1f; left > 0.001f; left -= battle.Frame)
                {
                    battle.Step(battle.Frame);
                    waves.Look();
                    quiet.Look();
                }
                quiet.EndSecond();
                foreach (var side in sides) side.Look();
            }
        }
        catch (Exception exception)
        {
            error = exception.ToString();
        }
        var damages = battle.All<TowerDamageStatistics>().SelectMany(static team => team.Get<TowerDamageStatistics>().DamagesByTowerId)
            .GroupBy(static tower => tower.Key).ToDictionary(static tower => tower.Key, static tower => tower.Sum(static team => team.Value));
        var errors = battle.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)).ToList();
        if (error.Length > 0) errors.Add(error);
        var winner = battle.Result?.UserResult switch { null => "nobody", EBattleResultType.WON => "player", _ => "rival" };
        var state = battle.All<GameState>().First();
        return new(
            seed, winner, state.Get<BattleTime>().Time, state.Get<CommonWavesData>().WaveNumber, battle.Result?.BossId ?? "",
            watch.Elapsed.TotalSeconds, damages,
            [.. sides.Select(static side => side.Report())], [.. waves.Crossed], [.. waves.Mana], [.. errors], disturbance,
            battle.Opponent.Has<GiveUp>(), quiet.Share, quiet.Parts, quiet.First);
    }
}
