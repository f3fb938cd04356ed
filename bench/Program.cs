using System.Globalization;
using BenchmarkDotNet.Running;
using Corvane.Bench;
using Corvane.Bench.Battle;
using Corvane.Engine.Platform;

int Number(int index, int otherwise) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : otherwise;

ImageMemory.Prepare();
switch (args)
{
    case ["battles", _, _, _, _, _, _, _]: await Battles.Run(Number(1, 200), Number(2, 1), [.. Enumerable.Range(3, 5).Select(slot => Number(slot, 0))]); break;
    case ["battles", ..]: await Battles.Run(Number(1, 200), Number(2, 1), deck: null); break;
    case ["difficulties", ..]: await Battles.CompareDifficulties(Number(1, 100), Number(2, 5)); break;
    case ["suggestions", ..]: await Battles.CompareSuggestions(Number(1, 100)); break;
    case ["stages", ..]: await Battles.PlayStages(Number(1, 50), Number(2, 1), Number(3, 0)); break;
    case ["leavers", ..]: await Battles.CountLeavers(Number(1, 1000), Number(2, 5)); break;
    case ["newcomers", ..]: Newcomers.Compare(Number(1, 100)); break;
    case ["heroes", ..]: await Battles.CompareHeroes(
        Number(1, 200),
        Number(2, 1),
        [.. args.Length > 3 ? Enumerable.Range(3, args.Length - 3).Select(arg => Number(arg, 0)) : Enumerable.Range(1, 8)]); break;
    case ["month", ..]: Month.Play(Number(1, 8), Number(2, 1)); break;
    case ["career", ..]: Career.Play(Number(1, 30), Number(2, 5), Number(3, 1)); break;
    case ["openings"]: Openings.Measure(null); break;
    case ["openings", "window", ..]: Openings.MeasureInWindow(Number(2, 540), args.ElementAtOrDefault(3)); break;
    case ["openings", _]: Openings.Measure(Number(1, 540)); break;
    case ["pages", var folder, ..]: Pages.Measure(folder, Number(2, 540)); break;
    case ["hour", "window", ..]: Hour.PlayInWindow(Number(2, 60), Number(3, 1), args.ElementAtOrDefault(4)); break;
    case ["hour", ..]: Hour.Play(Number(1, 60), Number(2, 1)); break;
    case ["battles-part", .. var part]: Battles.RunPart(part); break;
    case ["frame", ..]: FullBattle.Draw(Number(1, 600)); break;
    default: BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args); break;
}
