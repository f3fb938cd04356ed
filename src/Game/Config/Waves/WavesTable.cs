using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine.Animation;

namespace Corvane.Config.Waves;

/// <summary>The table of waves as its file has it: one short row for each wave, which is the same for both sides.</summary>
internal sealed class WavesTable
{
    /// <summary>Named curves of how the units of a wave come, as points of [share of the time, share of the units].</summary>
    public required IReadOnlyDictionary<string, float[][]> SpawnCurves { get; init; }

    /// <summary>The factors on the health of a wave's units. Each counts for an equal part of the time in which units come.</summary>
    [Limits(0.01)]
    public required float[] Slices { get; init; }

    /// <summary>The <see cref="HealthConfig.TimePress"/> of all waves.</summary>
    public required float TimePress { get; init; }

    /// <summary>Lists of boss ids, from one of which a wave's bosses are drawn.</summary>
    public required string[][] BossPools { get; init; }

    /// <summary>The seconds between two bosses of a wave.</summary>
    public required float BossDelay { get; init; }

    /// <summary>The ids of the usual units. Each wave has the next one of the list, which then begins again.</summary>
    public required string[] UsualUnits { get; init; }

    public required Band[] Bands { get; init; }

    [Limits(1)]
    public required int[] ManaRewardUnit { get; init; }

    [Limits(1)]
    public required int[] ManaRewardBoss { get; init; }

    /// <summary>Creates the waves of some ranks.</summary>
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

    /// <summary>Creates a curve that rises by 1 for each boss.</summary>
    private Curve BossCurve(int bosses, float seconds) => new(
    [
        .. Enumerable.Range(0, bosses).Select(i => new CurveKey(i * BossDelay, i + 1, float.PositiveInfinity, float.PositiveInfinity)),
        new CurveKey(seconds, bosses),
    ]);

    /// <summary>The waves of some ranks.</summary>
    /// <param name="HandOverDelay">The <see cref="WaveConfig.DeadUnitDelayOpponentSpawn"/> of the waves.</param>
    /// <param name="BossPart">The length of the bosses' part in seconds.</param>
    public sealed record Band([Limits(1)] IntRange Ranks, float HandOverDelay, [Limits(1)] float BossPart, Wave[] Waves);

    /// <summary>A row of the table: one wave.</summary>
    /// <param name="Seconds">The length of the units' part.</param>
    /// <param name="Units">How many usual units come on each side.</param>
    /// <param name="Curve">The name of one of the <see cref="SpawnCurves"/>.</param>
    /// <param name="BossPool">The index of one of the <see cref="BossPools"/>.</param>
    /// <param name="Special">The ids of further units, each with the seconds at which it comes.</param>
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
