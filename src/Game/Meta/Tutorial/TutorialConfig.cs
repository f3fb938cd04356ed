using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Config.Waves;

namespace Corvane.Meta.Tutorial;

/// <summary>Whom and what a newcomer meets in his first battle.</summary>
/// <param name="Waves">Each with the player's side and the rival's.</param>
/// <param name="RivalTowers">What the rival builds while the player watches.</param>
/// <param name="RivalDamage">A share of what his towers usually do.</param>
[Table("tutorial")]
public sealed record TutorialConfig(LessonWave[][] Waves, int[] RivalTowers, int[] RivalDeck, int RivalHero, float RivalDamage);

/// <param name="Special">Further units, and the seconds at which they come.</param>
public sealed record LessonWave(float Seconds, string Unit = "walker", int Units = 0, float Health = 1, string? Boss = null, float BossHealth = 1, Dictionary<string, float[]>? Special = null)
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
        Armor = 0,
    };
}
