using Corvane.Engine.Animation;

namespace Corvane.Config.Waves;

/// <summary>One wave of one side: its units, then its bosses.</summary>
public sealed class WaveConfig
{
    /// <summary>Seconds between units that the other side sends over.</summary>
    public required float DeadUnitDelayOpponentSpawn { get; init; }

    /// <summary>Usual units released since the start of the wave. Its last key ends the unit part.</summary>
    public required Curve CurveUnitSpawn { get; init; }

    public required UnitConfig UsualUnitToSpawn { get; init; }

    /// <summary>Units that come once each, the earliest first.</summary>
    public required IReadOnlyList<SpecialSpawnUnitConfig> SpecialSpawnUnits { get; init; }

    public required IReadOnlyList<UnitConfig> AvailableBosses { get; init; }

    /// <summary>Bosses released since the end of the unit part. Its last key is the length of the boss part.</summary>
    public required Curve CurveBossSpawn { get; init; }

    public required HealthConfig HealthConfig { get; init; }

    /// <summary>For every unit of the side; 0 is none.</summary>
    public required float Armor { get; init; }

    /// <summary>How many usual units have to come now, after so many.</summary>
    public int CountDue(float time, int spawned) => Math.Max(0, (int)MathF.Round(CurveUnitSpawn.At(time) - spawned));

    public float GetTimeLastKeyMobs() => CurveUnitSpawn.Last.Time;

    public float GetTimeLastKeyBoss() => CurveBossSpawn.Last.Time;

    public float GetFullTimeWave() => GetTimeLastKeyMobs() + GetTimeLastKeyBoss();

    public float GetUnitHpAtTime(float currentTime) => HealthConfig.GetUnitHpAtTime(currentTime, GetTimeLastKeyMobs());

    public float GetBossHpAtTime(float currentTime) => HealthConfig.GetBossHpAtTime(currentTime, GetTimeLastKeyBoss());
}

/// <param name="TimeSpawn">Seconds since the start of the wave.</param>
public sealed record SpecialSpawnUnitConfig(UnitConfig SpecialUnitToSpawn, float TimeSpawn);

/// <summary>Health that grows during a wave: the entries share its length equally.</summary>
public sealed record HealthConfig(IReadOnlyList<float> UnitHp, IReadOnlyList<float> BossHp, float TimePress = 0)
{
    public float GetUnitHpAtTime(float currentTime, float maxTimeUnitSpawn) => AtTime(UnitHp, currentTime, maxTimeUnitSpawn);

    public float GetBossHpAtTime(float currentTime, float maxTimeUnitSpawn) => AtTime(BossHp, currentTime, maxTimeUnitSpawn);

    /// <summary>The last entry is reached <see cref="TimePress"/> seconds early.</summary>
    private float AtTime(IReadOnlyList<float> health, float currentTime, float length)
    {
        var span = length - TimePress;
        return span > 0 ? health[Math.Clamp((int)(currentTime / span * health.Count), 0, health.Count - 1)] : health[^1];
    }
}
