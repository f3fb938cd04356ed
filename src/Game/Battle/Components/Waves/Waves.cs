using Corvane.Config.Coop;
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

    /// <summary>Those who end the round.</summary>
    public UnitConfig[] Bosses;

    public float IntervalBeforeWave, DelayBeforeWin;
}

/// <summary>What is still to come of one group of a co-op wave.</summary>
public sealed class COOPUnitSpawnData(CoopWaveRow group)
{
    private int _countToSpawn = group.Quantity;

    /// <summary>Until the next unit.</summary>
    private float _spawnInterval = group.FirstExitDelay;

    public CoopWaveRow Group => group;

    public bool HaveMobsToSpawn => _countToSpawn > 0;

    /// <summary>The next unit of the group, once it is due.</summary>
    public string? TakeUnit(float deltaTime)
    {
        if (!HaveMobsToSpawn) return null;
        if (_spawnInterval >= 0)
        {
            _spawnInterval -= deltaTime;
            return null;
        }
        _spawnInterval = group.Periodicity;
        return group.UnitsIds[(group.Quantity - _countToSpawn--) % group.UnitsIds.Length];
    }
}

public struct NextWaveEvent : IComponent { public WaveConfig[] WaveConfigs; }

public struct EndBossPhaseEvent : IComponent;
