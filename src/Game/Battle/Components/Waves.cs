/*
 * Holds the state of battle waves: timers, the wave configs of a PVP battle and the unit groups of
 * a co-op wave. The structs store values and derive a few from them. A COOPUnitSpawnData is a
 * countdown driven from outside: lower SpawnInterval, test NeedSpawnNow, read GetSpawnUnitId, then
 * call SpawnMob.
 */
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

public struct CommonWavesData : IComponent
{
    public int WaveNumber;
    public float TimeSinceStartWave, TimeSinceBossWave, LastMobSpawnTime, LastMobSpawnTimeForBossPhase;
    public readonly float TimeBeforeBossPhase => LastMobSpawnTimeForBossPhase - TimeSinceStartWave;
}

public struct PVPWavesData : IComponent
{
    public WaveConfig[] WaveConfigs;
    public readonly bool HasWave => WaveConfigs is { Length: > 0 };

    /// <summary>When the usual units of both sides are out.</summary>
    public readonly float LastUnitTime
    {
        get
        {
            // An empty array gives 0, but a null one throws, so check HasWave first.
            var last = 0f;
            foreach (var wave in WaveConfigs) last = Math.Max(last, wave.GetTimeLastKeyMobs());
            return last;
        }
    }
}

public struct COOPWavesData : IComponent
{
    public int LastWaveIndex, LastWaveInRoundIndex;
    public int Chapter, Stage, RoundIndex;
    public COOPUnitSpawnData[] WaveData;
    public float IntervalBeforeWave, DelayBeforeWin;
}

/// <summary>One group of a co-op wave: so many units at regular intervals, of several kinds in turn.</summary>
public sealed class COOPUnitSpawnData
{
    public required string[] UnitIds { get; init; }
    public required int StartCount { get; init; }
    /// <summary>
    /// Starts at 0, so the group sends nothing until this is set.
    /// </summary>
    public int CountToSpawn { get; set; }
    public float SpawnPeriod { get; init; }
    public float FirstExitDelay { get; init; }

    /// <summary>The time to the next unit.</summary>
    public float SpawnInterval { get; set; }
    public int Health { get; init; }
    public int Mutagen { get; init; }
    public int Special { get; init; }
    public bool HaveMobsToSpawn => CountToSpawn > 0;
    public bool NeedSpawnNow => HaveMobsToSpawn && SpawnInterval < 0;

    /// <summary>
    /// Takes the ids in turn by the number already sent: with 3 ids, StartCount 5 and CountToSpawn
    /// 1, (5 - 1) % 3 = 1, the second id.
    /// </summary>
    public string GetSpawnUnitId() => UnitIds[(StartCount - CountToSpawn) % UnitIds.Length];

    public void SpawnMob()
    {
        // Time overshot below 0 is dropped, not taken off the next period.
        SpawnInterval = SpawnPeriod;
        CountToSpawn--;
    }
}

public struct NextWaveEvent : IComponent { public WaveConfig[] WaveConfigs; }

public struct EndBossPhaseEvent : IComponent;
