using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Engines;
using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Data;
using Corvane.Engine;

namespace Corvane.Bench.Config;

/// <summary>Measures how long it takes to read all tables when the game starts, and so for the first time in the process.</summary>
[SimpleJob(RunStrategy.ColdStart, launchCount: 10, iterationCount: 1, invocationCount: 1)]
public class LoadContent
{
    private sealed class Silence : ILogger
    {
        public void Print(string text)
        {
        }

        public void PrintWarning(string text)
        {
        }

        public void PrintError(string text)
        {
        }
    }

    [Benchmark]
    public GameConfig Load() => GameConfig.Load(GameOptions.ContentFolder, new Silence(), ContentFiles.All.Released);
}
