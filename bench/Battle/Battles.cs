using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Corvane.Data;

namespace Corvane.Bench.Battle;

/// <summary>Plays many seeded battles of bots at full speed, spread over processes, and tells how they went.</summary>
internal static class Battles
{
    /// <summary>What the two sides are made for: each has this deck, else one for its difficulty, else any of released towers.</summary>
    /// <param name="Hero">Of the player only. His rival has the same deck, but no hero.</param>
    /// <param name="Stage">They hold it together instead of playing against each other.</param>
    public readonly record struct Match(int Rank, int? Difficulty = null, int? RivalDifficulty = null, int[]? Deck = null, int? Hero = null, BattleData? Stage = null);

    public static async Task Run(int count, int rank, int[]? deck) => BattlesReport.Print(await Play(new(rank, Deck: deck), count));

    /// <summary>The hardest bot against an easy one, then each against the next.</summary>
    public static async Task CompareDifficulties(int count, int rank)
    {
        foreach (var (difficulty, rival) in new[] { (9, 1) }.Concat(Enumerable.Range(0, 9).Select(static easy => (easy + 1, easy))))
        {
            var battles = await Play(new(rank, difficulty, rival), count);
            Console.WriteLine($"difficulty {difficulty} beats {rival} in {battles.Count(static battle => battle.Winner == "player") / (float)battles.Length:0%}"
                + $" of {battles.Length} battles, {battles.Sum(static battle => battle.Errors.Length)} errors");
        }
    }

    /// <summary>What heroes are worth against somebody who has none.</summary>
    public static async Task CompareHeroes(int count, int rank, int[] heroes)
    {
        foreach (var hero in heroes)
        {
            var battles = await Play(new(rank, Hero: hero), count);
            Console.WriteLine($"rank {rank}, hero {hero}: wins {battles.Count(static battle => battle.Winner == "player") / (float)battles.Length:0%} of {battles.Length} battles,"
                + $" median {battles.Select(static battle => battle.Seconds).Order().ElementAt(battles.Length / 2):0} s, {battles.Sum(static battle => battle.Errors.Length)} errors");
        }
    }

    /// <summary>Each co-op stage for two who have just come far enough for it.</summary>
    public static async Task PlayStages(int count, int firstChapter)
    {
        foreach (var chapter in Tests.Content.Config.CoopConfig.RewardData.GroupBy(static stage => stage.Chapter).Where(chapter => chapter.Key >= firstChapter))
        {
            var shares = new List<float>();
            foreach (var stage in chapter)
            {
                var battles = await Play(new(BenchPlayers.FindRankFor(stage.OpenStageCrit), Stage: new() { CoopChapter = stage.Chapter, CoopStage = stage.Stage }), count);
                shares.Add(battles.Count(static battle => battle.Winner == "player") / (float)battles.Length);
                Console.WriteLine($"stage {stage.Chapter}.{stage.Stage}: won {shares[^1]:0%}, median wave {battles.Select(static battle => battle.Wave).Order().ElementAt(battles.Length / 2)},"
                    + $" median {battles.Select(static battle => battle.Seconds).Order().ElementAt(battles.Length / 2):0} s, {battles.Sum(static battle => battle.Errors.Length)} errors");
            }
            Console.WriteLine($"chapter {chapter.Key}: won {shares.Average():0%}");
        }
    }

    /// <summary>One process's share: every so many-th seed. Each battle is a line.</summary>
    public static void RunPart(string[] args)
    {
        var (part, parts, count) = (Number(args[0]), Number(args[1]), Number(args[2]));
        Tests.Content.Released = null;
        var match = JsonSerializer.Deserialize<Match>(args[3]);
        for (var seed = part + 1; seed <= count; seed += parts) Console.WriteLine(JsonSerializer.Serialize(BotBattle.Play(seed, match)));

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    private static async Task<PlayedBattle[]> Play(Match match, int count)
    {
        var processes = Math.Min(count, Math.Min(8, Environment.ProcessorCount));
        var parts = await Task.WhenAll(Enumerable.Range(0, processes).Select(part => RunProcess([$"{part}", $"{processes}", $"{count}", JsonSerializer.Serialize(match)])));
        return [.. parts.SelectMany(static battles => battles)];
    }

    private static async Task<IEnumerable<PlayedBattle>> RunProcess(string[] args)
    {
        using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, ["battles-part", .. args]) { RedirectStandardOutput = true })!;
        var lines = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        if (process.ExitCode != 0) throw new InvalidOperationException($"Process {args[0]} ended with {process.ExitCode}.");
        return lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => JsonSerializer.Deserialize<PlayedBattle>(line)!);
    }
}
