using Corvane.Config.Reading;

namespace Corvane.Config.Waves;

/// <summary>A wave for one side that a developer puts together for a test battle.</summary>
/// <param name="Seconds">How long usual units come.</param>
/// <param name="Unit">The id of the usual units.</param>
/// <param name="Units">The number of usual units.</param>
/// <param name="Boss">The id of the boss. Null for none.</param>
/// <param name="Special">The ids of further units, each with the seconds at which it comes.</param>
public sealed record SideWave(
    float Seconds,
    string Unit = "walker",
    int Units = 0,
    float Health = 1,
    string? Boss = null,
    float BossHealth = 1,
    Dictionary<string, float[]>? Special = null,
    float Armor = 0)
{
    private const float BossSeconds = 4;

    /// <summary>Creates the wave.</summary>
    public WaveConfig Build(UnitsConfigs units) => new()
    {
        DeadUnitDelayOpponentSpawn = 1,
        CurveUnitSpawn = Curves.Linear([[0, 0], [Seconds, Units]]),
        UsualUnitToSpawn = units.FindByName(Unit),
        SpecialSpawnUnits =
        [
            .. from special in Special ?? []
               from second in special.Value
               orderby second
               select new SpecialSpawnUnitConfig(units.FindByName(special.Key), second),
        ],
        AvailableBosses = Boss is null ? [] : [units.FindByName(Boss)],
        CurveBossSpawn = Curves.Linear(Boss is null ? [[0, 0], [BossSeconds, 0]] : [[0, 1], [BossSeconds, 1]]),
        HealthConfig = new([Health], [BossHealth]),
        Armor = Armor,
    };
}
