/*
 * Picks a measurement by the first words of the command line, runs it, and returns 0. The local
 * functions below read the other words by their position in args and fall back to a default where
 * one is missing. A word that doesn't fit throws a WrongWordException, which ends the program with
 * a message and the code 2.
 */
using System.Globalization;
using BenchmarkDotNet.Running;
using Corvane.Bench;
using Corvane.Bench.Battle;
using Corvane.Config;
using Corvane.Engine.Platform;
using Corvane.Tests;

using var folders = new TestFolder();
ImageMemory.Prepare();
try
{
    switch (args)
    {
        // The pattern's length leaves out the first word, but the index of Number counts it, so 1
        // is the first word after "battles".
        case ["battles", .. { Length: <= 2 }]: await Battles.Run(Number(1, 200), Rank(2, 1), deck: null); break;
        // Takes exactly seven more words: the number, the rank and five towers at 3 to 7. With
        // three to six, no case fits.
        case ["battles", _, _, _, _, _, _, _]: await Battles.Run(Number(1, 200), Rank(2, 1), [.. Enumerable.Range(3, 5).Select(Tower)]); break;
        case ["difficulties", .. { Length: <= 2 }]: await Battles.CompareDifficulties(Number(1, 100), Rank(2, 5)); break;
        case ["suggestions", .. { Length: <= 1 }]: await Battles.CompareSuggestions(Number(1, 100)); break;
        case ["stages", .. { Length: <= 3 }]: await Battles.PlayStages(Number(1, 50), Number(2, 1, most: Battles.Chapters), Rank(3, 0)); break;
        case ["leavers", .. { Length: <= 2 }]: await Battles.CountLeavers(Number(1, 1000), Rank(2, 5)); break;
        case ["newcomers", .. { Length: <= 1 }]: Newcomers.Compare(Number(1, 100)); break;
        // Heroes start at index 3. "heroes 200 1 7 9" compares 7 and 9; without any, the defaults
        // of Hero give all from 1 to the last.
        case ["heroes", ..]: await Battles.CompareHeroes(
            Number(1, 200),
            Rank(2, 1),
            [.. Enumerable.Range(3, args.Length > 3 ? args.Length - 3 : HeroIds.Franklinstone).Select(Hero)]); break;
        case ["month", .. { Length: <= 2 }]: Month.Play(Number(1, 8), Number(2, 1)); break;
        case ["career", .. { Length: <= 3 }]: Career.Play(Number(1, 30), Number(2, 5), Number(3, 1)); break;
        case ["openings"]: Openings.Measure(null); break;
        // Must stand before the next case, which would take "window" for a width and refuse it.
        case ["openings", "window", .. { Length: <= 2 }]: Openings.MeasureInWindow(Width(2), Folder(3)); break;
        case ["openings", _]: Openings.Measure(Width(1)); break;
        // The pattern demands a second word, so Folder can't return null here.
        case ["pages", _, .. { Length: <= 1 }]: Pages.Measure(Folder(1)!, Width(2)); break;
        case ["hour", "window", .. { Length: <= 3 }]: Hour.PlayInWindow(Number(2, 60), Number(3, 1), Folder(4)); break;
        case ["hour", .. { Length: <= 2 }]: Hour.Play(Number(1, 60), Number(2, 1)); break;
        case ["battles-part", .. var part]: Battles.RunPart(part); break;
        case ["frame", .. { Length: <= 1 }]: FullBattle.Draw(Number(1, 600)); break;
        // Without words, or if the first starts with a dash, everything goes to BenchmarkDotNet.
        case [] or [['-', ..], ..]:
            var hasMeasured = BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args).Any();
            // If it doesn't understand the arguments, it explains them, but doesn't report a failure.
            return hasMeasured || args.Intersect(["--help", "--info", "--list", "--version"]).Any() ? 0 : 2;
        default: throw new WrongWordException($"There is no measurement \"{string.Join(' ', args)}\".");
    }
    return 0;
}
catch (WrongWordException exception)
{
    Console.Error.WriteLine(exception.Message);
    return 2;
}

// Both limits are allowed values. The default isn't checked against them: "stages" without a rank
// gets 0, though a typed 0 is refused.
int Number(int index, int otherwise, int least = 1, int most = 1_000_000)
{
    if (args.Length <= index) return otherwise;
    return int.TryParse(args[index], CultureInfo.InvariantCulture, out var number) && number >= least && number <= most
        ? number
        : throw new WrongWordException($"\"{args[index]}\" is no number from {least} to {most}.");
}

int Rank(int index, int otherwise) => Number(index, otherwise, most: BenchPlayers.Ranks);

int Width(int index) => Number(index, 540, least: 270, most: 2160);

// The default follows from the position: index 3 gives hero 1, index 4 gives hero 2.
int Hero(int index) => Number(index, index - 2, most: HeroIds.Franklinstone);

int Tower(int index) => Number(index, 0) is var tower && Content.Config.TowersConfig.CheckTowerId(tower)
    ? tower
    : throw new WrongWordException($"There is no tower {tower}.");

// Null if the word is missing. A folder that is named must exist.
string? Folder(int index) => args.ElementAtOrDefault(index) is not { } folder || Directory.Exists(folder)
    ? args.ElementAtOrDefault(index)
    : throw new WrongWordException($"There is no folder \"{folder}\".");

/// <summary>The program can't understand its arguments. The message is a sentence for the user.</summary>
internal sealed class WrongWordException(string message) : Exception(message);
