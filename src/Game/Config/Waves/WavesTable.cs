using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine.Animation;

namespace Corvane.Config.Waves;

/// <summary>The waves as they are written down: a short row for each, the same for both sides.</summary>
internal sealed class WavesTable
{
    /// <summary>Points [share of the time, share of the units].</summary>
    public required IReadOnlyDictionary<string, float[][]> SpawnCurves { get; init; }

    /// <summary>A unit's health in each quarter of the unit part, as a share of the row's.</summary>
    [Limits(0.01)]
    public required float[] Slices { get; init; }

    public required float TimePress { get; init; }

    public required string[][] BossPools { get; init; }

    /// <summary>Seconds between two bosses of one wave.</summary>
    public required float BossDelay { get; init; }

    /// <summary>The usual units take turns, wave by wave.</summary>
    public required string[] UsualUnits { get; init; }

    public required Band[] Bands { get; init; }

    [Limits(1)]
    public required int[] ManaRewardUnit { get; init; }

    [Limits(1)]
    public required int[] ManaRewardBoss { get; init; }

    public RankWaves Build(Band band, UnitsConfigs units) =>
        new(band.Ranks, [.. band.Waves.Select((row, i) => Build(band, row, i, units)).Select(wave => new[] { wave, wave })]);

    private WaveConfig Build(Band band, Wave row, int index, UnitsConfigs units)
    {
        var here = $"waves.json: wave {index + 1} of ranks {band.Ranks.Min} to {band.Ranks.Max}";
        if (row.BossPool >= BossPools.Length) throw new InvalidDataException($"{here}: there is no pool of bosses {row.BossPool}");
        var bosses = BossPools[row.BossPool].Select(boss => units.GetByName(boss, here));
        return new WaveConfig
        {
            DeadUnitDelayOpponentSpawn = band.HandOverDelay,
            CurveUnitSpawn = Curves.Linear(
                [.. SpawnCurves.Find(row.Curve, here, "SpawnCurves").Select(point =>
                    point.Zip([row.Seconds, row.Units], static (share, all) => share * all).ToArray())],
                $"{here}: SpawnCurves.{row.Curve}"),
            UsualUnitToSpawn = units.GetByName(UsualUnits[index % UsualUnits.Length], here),
            SpecialSpawnUnits =
            [
                .. from special in row.Special ?? []
                   from second in special.Value
                   orderby second
                   select new SpecialSpawnUnitConfig(units.GetByName(special.Key, here), second),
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
    public sealed record Band([Limits(1)] IntRange Ranks, float HandOverDelay, [Limits(1)] float BossPart, Wave[] Waves);

    /// <param name="Units">Usual units of each side.</param>
    /// <param name="Special">Further units and the seconds at which they come.</param>
    public sealed record Wave(
        [Limits(1)] float Seconds,
        [Limits(1)] int Units,
        string Curve,
        [Limits(1)] float Health,
        [Limits(1)] float BossHealth,
        int BossPool,
        [Limits(1)] int Bosses = 1,
        [Limits(0, 1)] float Armor = 0,
        Dictionary<string, float[]>? Special = null);
}
