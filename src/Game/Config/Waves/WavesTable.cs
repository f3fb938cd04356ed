using Corvane.Config.Reading;
using Corvane.Engine.Animation;

namespace Corvane.Config.Waves;

/// <summary>The waves as they are written down: a short row for each, the same for both sides.</summary>
internal sealed class WavesTable
{
    /// <summary>Points [share of the time, share of the units].</summary>
    public required IReadOnlyDictionary<string, float[][]> SpawnCurves { get; init; }

    /// <summary>A unit's health in each quarter of the unit part, as a share of the row's.</summary>
    public required float[] Slices { get; init; }

    public required float TimePress { get; init; }

    public required string[][] BossPools { get; init; }

    /// <summary>Seconds between two bosses of one wave.</summary>
    public required float BossDelay { get; init; }

    /// <summary>The usual units take turns, wave by wave.</summary>
    public required string[] UsualUnits { get; init; }

    public required Band[] Bands { get; init; }

    public required int[] ManaRewardUnit { get; init; }

    public required int[] ManaRewardBoss { get; init; }

    public RankWaves Build(Band band, UnitsConfigs units) =>
        new(band.Ranks, [.. band.Waves.Select((row, i) => Build(band, row, i, units)).Select(wave => new[] { wave, wave })]);

    private WaveConfig Build(Band band, Wave row, int index, UnitsConfigs units)
    {
        var bosses = BossPools[row.BossPool].Select(units.GetByName);
        return new WaveConfig
        {
            DeadUnitDelayOpponentSpawn = band.HandOverDelay,
            CurveUnitSpawn = Curves.Linear([.. SpawnCurves[row.Curve].Select(point => new[] { point[0] * row.Seconds, point[1] * row.Units })]),
            UsualUnitToSpawn = units.GetByName(UsualUnits[index % UsualUnits.Length]),
            SpecialSpawnUnits =
            [
                .. from special in row.Special ?? []
                   from second in special.Value
                   orderby second
                   select new SpecialSpawnUnitConfig(units.GetByName(special.Key), second),
            ],
            AvailableBosses = [.. bosses.Where(boss => row.Bosses == 1 || !boss.Alone)],
            CurveBossSpawn = BossCurve(row.Bosses, band.BossPart),
            HealthConfig = new HealthConfig([.. Slices.Select(slice => MathF.Round(row.Health * slice))], [row.BossHealth], TimePress),
            Armor = row.Armor,
        };
    }

    /// <summary>A step for each boss.</summary>
    private Curve BossCurve(int bosses, float seconds) => new(
    [
        .. Enumerable.Range(0, bosses).Select(i => new CurveKey(i * BossDelay, i + 1, float.PositiveInfinity, float.PositiveInfinity)),
        new CurveKey(seconds, bosses),
    ]);

    /// <summary>The waves of some ranks.</summary>
    public sealed record Band(IntRange Ranks, float HandOverDelay, float BossPart, Wave[] Waves);

    /// <param name="Units">Usual units of each side.</param>
    /// <param name="Special">Further units and the seconds at which they come.</param>
    public sealed record Wave(
        float Seconds,
        int Units,
        string Curve,
        float Health,
        float BossHealth,
        int BossPool,
        int Bosses = 1,
        float Armor = 0,
        Dictionary<string, float[]>? Special = null);
}
