using Corvane.Config.Coop;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>On the entity of the battle: the number of the present wave, and its times in seconds.</summary>
public struct CommonWavesData : IComponent
{
    public int WaveNumber;
    /// <summary>The seconds since the wave and its boss phase began, and the seconds after which the last usual unit of the wave comes.</summary>
    public float TimeSinceStartWave, TimeSinceBossWave, LastMobSpawnTime, LastMobSpawnTimeForBossPhase;
    /// <summary>The seconds until the boss phase begins. Below 0, it has begun.</summary>
    public readonly float TimeBeforeBossPhase => LastMobSpawnTimeForBossPhase - TimeSinceStartWave;
}

/// <summary>On the entity of a battle between rivals: what the present wave sends to each of the two roads.</summary>
public struct PVPWavesData : IComponent
{
    public WaveConfig[] WaveConfigs;
    public readonly bool HasWave => WaveConfigs is { Length: > 0 };

    /// <summary>How many seconds after the start of the wave the last usual unit comes, on either road.</summary>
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

/// <summary>On the entity of a co-op battle: its stage, and how far the players have come in it.</summary>
public struct COOPWavesData : IComponent
{
    /// <summary>The numbers of the last wave of the stage and of the last wave of the round.</summary>
    public int LastWaveIndex, LastWaveInRoundIndex;
    public int Chapter, Stage, RoundIndex;
    /// <summary>The groups of units in the present wave.</summary>
    public COOPUnitSpawnData[] WaveData;

    /// <summary>The bosses at the end of the present round.</summary>
    public UnitConfig[] Bosses;

    /// <summary>The seconds until the wave sends units, and those between the last unit's death and the victory.</summary>
    public float IntervalBeforeWave, DelayBeforeWin;
}

/// <summary>A group of units in a co-op wave, and how many of them are still to come.</summary>
public sealed class COOPUnitSpawnData(CoopWaveRow group)
{
    private int _countToSpawn = group.Quantity;

    /// <summary>The seconds until the next unit.</summary>
    private float _spawnInterval = group.FirstExitDelay;

    public CoopWaveRow Group => group;

    public bool HaveMobsToSpawn => _countToSpawn > 0;

    /// <summary>Lets time pass and returns the id of the group's next unit if it is due. Otherwise null.</summary>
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

/// <summary>On the entity of a co-op battle: asks for the units of the wave that is next.</summary>
public struct LoadWaveRequest : IComponent;

/// <summary>Raised when a wave begins.</summary>
public struct NextWaveEvent : IComponent;

/// <summary>Raised when the boss phase of a wave is over.</summary>
public struct EndBossPhaseEvent : IComponent;
