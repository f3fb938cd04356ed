using Corvane.Ecs;

namespace Corvane.Battle.Components;

public struct CommonWavesData : IComponent
{
    public int WaveNumber;
    public float TimeSinceStartWave, TimeSinceBossWave, LastMobSpawnTime, LastMobSpawnTimeForBossPhase;
}

public struct EndBossPhaseEvent : IComponent;
