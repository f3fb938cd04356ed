using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Plays many seeded battles at full speed, spread over processes, and tells how they went.</summary>
internal static class Battles
{
    private const float MostSeconds = 1800;

    private sealed record Played(int Seed, string Winner, float Seconds, int Wave, double RealSeconds, Dictionary<int, double> Damages, string[] Errors);

    public static async Task Run(int count, int rank)
    {
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        var processes = Math.Min(count, Math.Min(8, Environment.ProcessorCount));
        var parts = await Task.WhenAll(Enumerable.Range(0, processes).Select(part => RunProcess(part, processes, count, rank)));
        Report([.. parts.SelectMany(static battles => battles)]);
    }

    /// <summary>One process's share: every so many-th seed. Each battle is a line.</summary>
    public static void RunPart(int part, int parts, int count, int rank)
    {
        for (var seed = part + 1; seed <= count; seed += parts) Console.WriteLine(JsonSerializer.Serialize(Play(seed, rank)));
    }

    private static async Task<IEnumerable<Played>> RunProcess(int part, int parts, int count, int rank)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["battles-part", $"{part}", $"{parts}", $"{count}", $"{rank}"])
        {
            RedirectStandardOutput = true,
        })!;
        var lines = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        if (process.ExitCode != 0) throw new InvalidOperationException($"Process {part} ended with {process.ExitCode}.");
        return lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => JsonSerializer.Deserialize<Played>(line)!);
    }

    private static Played Play(int seed, int rank)
    {
        var watch = Stopwatch.StartNew();
        using var battle = new HeadlessBattle(seed, rank: rank, bots: static settings => settings.PlayerAsBot = true);
        var error = "";
        try
        {
            for (var time = 0f; battle.Result is null && time < MostSeconds; time++) battle.Step(1);
        }
        catch (Exception exception)
        {
            error = exception.ToString();
        }
        var damages = battle.All<TowerDamageStatistics>().SelectMany(static team => team.Get<TowerDamageStatistics>().DamagesByTowerId)
            .GroupBy(static tower => tower.Key).ToDictionary(static tower => tower.Key, static tower => tower.Sum(static team => team.Value));
        string[] errors = [.. battle.Log.Lines.Where(static line => line.StartsWith("error", StringComparison.Ordinal)), .. error.Length > 0 ? [error] : Array.Empty<string>()];
        var winner = battle.Result?.UserResult switch { null => "nobody", EBattleResultType.WON => "player", _ => "rival" };
        var state = battle.All<GameState>().First();
        return new(seed, winner, state.Get<BattleTime>().Time, state.Get<CommonWavesData>().WaveNumber, watch.Elapsed.TotalSeconds, damages, errors);
    }

    private static void Report(Played[] battles)
    {
        Console.WriteLine($"{battles.Length} battles; won by {string.Join(", ", battles.CountBy(static battle => battle.Winner).Select(static side => $"{side.Key}: {side.Value}"))}");
        float[] lengths = [.. battles.Select(static battle => battle.Seconds).Order()];
        Console.WriteLine($"length in seconds: {lengths[0]:0} to {lengths[^1]:0}, median {lengths[lengths.Length / 2]:0}; "
            + $"waves: {battles.Min(static battle => battle.Wave)} to {battles.Max(static battle => battle.Wave)}");
        Console.WriteLine($"{battles.Sum(static battle => battle.Seconds) / battles.Sum(static battle => battle.RealSeconds):0} times as fast as real time on one core");
        var damages = battles.SelectMany(static battle => battle.Damages).GroupBy(static tower => tower.Key, static tower => tower.Value).ToDictionary(static tower => tower.Key, Enumerable.Sum);
        foreach (var (tower, damage) in damages.OrderByDescending(static tower => tower.Value)) Console.WriteLine($"tower {tower}: {damage / damages.Values.Sum():0.0%} of the damage");
        var errors = battles.SelectMany(static battle => battle.Errors).CountBy(static error => error).ToArray();
        Console.WriteLine($"errors: {errors.Sum(static error => error.Value)}");
        foreach (var (error, times) in errors) Console.WriteLine($"{times} x {error}");
    }
}
