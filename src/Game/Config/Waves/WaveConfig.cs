using Corvane.Engine.Animation;

namespace Corvane.Config.Waves;

/// <summary>A wave of one side in a battle against a rival: first its units come, then its bosses.</summary>
public sealed class WaveConfig
{
    /// <summary>How many seconds must pass after a unit before one that comes over from the other side can follow.</summary>
    public required float DeadUnitDelayOpponentSpawn { get; init; }

    /// <summary>
    /// How many usual units have come at each second since the start of the wave. The units' part of the wave ends with the last key.
    /// </summary>
    public required Curve CurveUnitSpawn { get; init; }

    /// <summary>The kind of the wave's usual units.</summary>
    public required UnitConfig UsualUnitToSpawn { get; init; }

    /// <summary>Further units that each come once, in the order of their times.</summary>
    public required IReadOnlyList<SpecialSpawnUnitConfig> SpecialSpawnUnits { get; init; }

    /// <summary>The bosses from which those of the wave are drawn.</summary>
    public required IReadOnlyList<UnitConfig> AvailableBosses { get; init; }

    /// <summary>How many bosses have come at each second since the end of the units' part. The bosses' part ends with the last key.</summary>
    public required Curve CurveBossSpawn { get; init; }

    public required HealthConfig HealthConfig { get; init; }

    /// <summary>The share of damage that the armour of all the side's units absorbs. 0 for no armour.</summary>
    public required float Armor { get; init; }

    /// <summary>Returns how many more usual units must come now.</summary>
    /// <param name="time">The seconds since the start of the wave.</param>
    /// <param name="spawned">How many usual units have come already.</param>
    public int CountDue(float time, int spawned) => Math.Max(0, (int)MathF.Round(CurveUnitSpawn.At(time) - spawned));

    /// <summary>Returns the length of the units' part in seconds.</summary>
    public float GetTimeLastKeyMobs() => CurveUnitSpawn.Last.Time;

    /// <summary>Returns the length of the bosses' part in seconds.</summary>
    public float GetTimeLastKeyBoss() => CurveBossSpawn.Last.Time;

    /// <summary>Returns the length of the whole wave in seconds.</summary>
    public float GetFullTimeWave() => GetTimeLastKeyMobs() + GetTimeLastKeyBoss();

    /// <summary>Returns the health of a unit that comes at this second of the units' part.</summary>
    public float GetUnitHpAtTime(float currentTime) => HealthConfig.GetUnitHpAtTime(currentTime, GetTimeLastKeyMobs());

    /// <summary>Returns the health of a boss that comes at this second of the bosses' part.</summary>
    public float GetBossHpAtTime(float currentTime) => HealthConfig.GetBossHpAtTime(currentTime, GetTimeLastKeyBoss());
}

/// <summary>A single unit that comes at a fixed time of a wave.</summary>
/// <param name="TimeSpawn">The seconds since the start of the wave.</param>
public sealed record SpecialSpawnUnitConfig(UnitConfig SpecialUnitToSpawn, float TimeSpawn);

/// <summary>
/// The health of units and bosses, which changes in the course of a wave. The entries of a list follow each other, each for an equal time.
/// </summary>
/// <param name="TimePress">The number of seconds at the end that aren't shared out among the entries. The last entry counts for them, too.</param>
public sealed record HealthConfig(IReadOnlyList<float> UnitHp, IReadOnlyList<float> BossHp, float TimePress = 0)
{
    public float GetUnitHpAtTime(float currentTime, float maxTimeUnitSpawn) => AtTime(UnitHp, currentTime, maxTimeUnitSpawn);

    public float GetBossHpAtTime(float currentTime, float maxTimeUnitSpawn) => AtTime(BossHp, currentTime, maxTimeUnitSpawn);

    /// <summary>Returns the health that counts at a time.</summary>
    private float AtTime(IReadOnlyList<float> health, float currentTime, float length)
    {
        var span = length - TimePress;
        return span > 0 ? health[Math.Clamp((int)(currentTime / span * health.Count), 0, health.Count - 1)] : health[^1];
    }
}
