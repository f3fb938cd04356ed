using System.Globalization;
using BenchmarkDotNet.Running;
using Corvane.Bench.Battle;

int Number(int index, int otherwise) => args.Length > index ? int.Parse(args[index], CultureInfo.InvariantCulture) : otherwise;

switch (args)
{
    case ["battles", ..]: await Battles.Run(Number(1, 200), Number(2, 1)); break;
    case ["battles-part", _, _, _, _]: Battles.RunPart(Number(1, 0), Number(2, 1), Number(3, 1), Number(4, 1)); break;
    default: BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args); break;
}
