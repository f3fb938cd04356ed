/*
 * Plays a headless battle between two fixed decks, with a bot in the player's place, steps it
 * until FullBattleSystem reports that it is full, and only then times single steps.
 */
using BenchmarkDotNet.Attributes;
using Corvane.Config;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Measures a frame of the largest battle without drawing it.</summary>
[MemoryDiagnoser]
public class UpdateBenchmark : IDisposable
{
    private readonly HeadlessBattle _battle = new(
        deck: [TowerIds.Marine, TowerIds.Electrician, TowerIds.Welder, TowerIds.MouthPiece, TowerIds.Molotov],
        opponentDeck: [TowerIds.Sheriff, TowerIds.Beekeeper, TowerIds.Iceman, TowerIds.TeslaCoil, TowerIds.Lumberjack],
        bots: static settings => settings.PlayerAsBot = true);

    [GlobalSetup]
    public void Fill()
    {
        var full = new FullBattleSystem();
        _battle.World.Systems.Add(full);
        _battle.StepUntil(() => full.IsFull);
    }

    [GlobalCleanup]
    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Each call moves the same battle on by one step, so a call starts from what the one before
    /// has left.
    /// </summary>
    [Benchmark]
    public void Update() => _battle.Step(_battle.Frame);
}
