using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using Corvane.Battle;
using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Bench.Battle;

/// <summary>Plays many battles between bots, spread over several processes, and prints how they went. The same seeds give the same battles.</summary>
internal static class Battles
{
    /// <summary>The settings of battles. Each side has the given deck, or else one for its difficulty, or else any towers.</summary>
    /// <param name="Hero">The player's hero. If given, his rival has the same deck, but no hero.</param>
    /// <param name="Stage">The co-op stage that both play together. Null if they play against each other.</param>
    /// <param name="IsOnline">Whether the rival behaves like a person, who may lose his connection, do nothing for a while or leave.</param>
    public readonly record struct Match(
        int Rank, int? Difficulty = null, int? RivalDifficulty = null, int[]? Deck = null, int? Hero = null, BattleData? Stage = null, bool IsOnline = false);

    public static int Chapters => Tests.Content.Config.CoopConfig.RewardData.Max(static stage => stage.Chapter);

    public static async Task Run(int count, int rank, int[]? deck) => BattlesReport.Print(await Play(new(rank, Deck: deck), count));

    /// <summary>Prints how often the hardest bot beats an easy one, and how often each bot beats the next easier one.</summary>
    public static async Task CompareDifficulties(int count, int rank)
    {
        foreach (var (difficulty, rival) in new[] { (9, 1) }.Concat(Enumerable.Range(0, 9).Select(static easy => (easy + 1, easy))))
        {
            var battles = await Play(new(rank, difficulty, rival), count);
            Console.WriteLine($"difficulty {difficulty} beats {rival} in {battles.Count(static battle => battle.Winner == "player") / (float)battles.Length:0%}"
                + $" of {battles.Length} battles, {battles.Sum(static battle => battle.Errors.Length)} errors");
        }
    }

    /// <summary>Prints how often a player with each of these heroes beats a rival without a hero.</summary>
    public static async Task CompareHeroes(int count, int rank, int[] heroes)
    {
        foreach (var hero in heroes)
        {
            var battles = await Play(new(rank, Hero: hero), count);
            Console.WriteLine($"rank {rank}, hero {hero}: wins {battles.Count(static battle => battle.Winner == "player") / (float)battles.Length:0%} of "
                + $"{battles.Length} battles,"
                + $" median {battles.Select(static battle => battle.Seconds).Order().ElementAt(battles.Length / 2):0} s, "
                + $"{battles.Sum(static battle => battle.Errors.Length)} errors");
        }
    }

    /// <summary>Prints how often each deck that the game suggests beats the usual ones of its rank.</summary>
    public static async Task CompareSuggestions(int count)
    {
        foreach (var deck in Tests.Content.Config.Get<InfoDecksGenerationConfig>().Configs)
        {
            int[] towers = [.. deck.SlotsData.Select(static slot => slot.PreferTowerId)];
            var battles = await Play(new(deck.Rank, RivalDifficulty: BenchPlayers.EqualDifficulty, Deck: towers), count);
            Console.WriteLine($"rank {deck.Rank}, deck {string.Join(' ', towers)}: wins "
                + $"{battles.Count(static battle => battle.Winner == "player") / (float)battles.Length:0%}"
                + $" of {battles.Length} battles, {battles.Sum(static battle => battle.Errors.Length)} errors");
        }
    }

    /// <summary>Prints how many rivals are disturbed by something, and how many of them leave the battle.</summary>
    public static async Task CountLeavers(int count, int rank)
    {
        var battles = await Play(new(rank, IsOnline: true), count);
        foreach (var disturbance in battles.GroupBy(static battle => battle.Disturbance).OrderByDescending(static disturbance => disturbance.Count()))
            Console.WriteLine($"{disturbance.Key}: {disturbance.Count() / (float)count:0.0%} of all battles; the rival leaves "
                + $"{disturbance.Count(static battle => battle.HasRivalLeft) / (float)disturbance.Count():0.0%} of them,"
                + $" the player wins {disturbance.Count(static battle => battle is { HasRivalLeft: true, Winner: "player" })} of "
                + $"{disturbance.Count(static battle => battle.HasRivalLeft)} then");
        Console.WriteLine($"errors: {battles.Sum(static battle => battle.Errors.Length)}");
    }

    /// <summary>Prints how often each co-op stage is won by two players who have just come far enough for it.</summary>
    /// <param name="rank">If it isn't 0, both players are as strong as usual on this rank, whatever the stage.</param>
    public static async Task PlayStages(int count, int firstChapter, int rank)
    {
        foreach (var chapter in Tests.Content.Config.CoopConfig.RewardData.GroupBy(static stage => stage.Chapter).Where(chapter => chapter.Key >= firstChapter))
        {
            var shares = new List<float>();
            foreach (var stage in chapter)
            {
                var battles = await Play(
                    new(rank > 0 ? rank : BenchPlayers.FindRankFor(stage.OpenStageCrit), Stage: new() { CoopChapter = stage.Chapter, CoopStage = stage.Stage }),
                    count);
                shares.Add(battles.Count(static battle => battle.Winner == "player") / (float)battles.Length);
                Console.WriteLine($"stage {stage.Chapter}.{stage.Stage}: won {shares[^1]:0%}, median wave "
                    + $"{battles.Select(static battle => battle.Wave).Order().ElementAt(battles.Length / 2)},"
                    + $" median {battles.Select(static battle => battle.Seconds).Order().ElementAt(battles.Length / 2):0} s, "
                    + $"{battles.Sum(static battle => battle.Errors.Length)} errors");
            }
            Console.WriteLine($"chapter {chapter.Key}: won {shares.Average():0%}");
        }
    }

    /// <summary>Plays the battles of one process, and prints each of them as a line of JSON.</summary>
    public static void RunPart(string[] args)
    {
        var (part, parts, count) = (Number(args[0]), Number(args[1]), Number(args[2]));
        var match = JsonSerializer.Deserialize<Match>(args[3]);
        using var disturbances = match.IsOnline ? new Disturbances(part) : null;
        for (var seed = part + 1; seed <= count; seed += parts)
            Console.WriteLine(JsonSerializer.Serialize(BotBattle.Play(seed, match, disturbances?.Next() ?? EFakeOnlineType.None)));

        static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);
    }

    private static async Task<PlayedBattle[]> Play(Match match, int count)
    {
        var processes = Math.Min(count, Math.Min(8, Environment.ProcessorCount));
        var parts = await Task.WhenAll(Enumerable.Range(0, processes).Select(part => RunProcess(
        [
            $"{part}",
            $"{processes}",
            $"{count}",
            JsonSerializer.Serialize(match),
        ])));
        return [.. parts.SelectMany(static battles => battles)];
    }

    private static async Task<IEnumerable<PlayedBattle>> RunProcess(string[] args)
    {
        using var process =
            Process.Start(new ProcessStartInfo("dotnet", [typeof(Battles).Assembly.Location, "battles-part", .. args]) { RedirectStandardOutput = true })!;
        var lines = await process.StandardOutput.ReadToEndAsync();
        await process.WaitForExitAsync();
        if (process.ExitCode != 0) throw new InvalidOperationException($"Process {args[0]} ended with {process.ExitCode}.");
        return lines.Split('\n', StringSplitOptions.RemoveEmptyEntries).Select(static line => JsonSerializer.Deserialize<PlayedBattle>(line)!);
    }
}
