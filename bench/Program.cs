using System.Globalization;
using BenchmarkDotNet.Running;
using Corvane.Bench.Battle;

int Number(int index, int otherwise) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : otherwise;

switch (args)
{
    case ["battles", ..]: await Battles.Run(Number(1, 200), Number(2, 1)); break;
    case ["difficulties", ..]: await Battles.CompareDifficulties(Number(1, 100), Number(2, 5)); break;
    case ["battles-part", .. var part]: Battles.RunPart(part); break;
    default: BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args); break;
}
