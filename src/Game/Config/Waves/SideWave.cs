using Corvane.Config.Reading;

namespace Corvane.Config.Waves;

/// <summary>A wave for one side that stands in no row of ranks.</summary>
/// <param name="Special">Further units, and the seconds at which they come.</param>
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
