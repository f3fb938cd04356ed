using Corvane.Config.Waves;
using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The enemies of one co-op stage, wave by wave, in rounds that each end with a boss wave.</summary>
public sealed class CoopStageData
{
    public CoopStageData(int chapter, int stage, IEnumerable<CoopWaveRow> rows)
    {
        (ChapterIndex, StageIndex) = (chapter, stage);
        var health = 0;
        // A row without health has that of the row before.
        WaveUnits = [.. rows.Select(row => row with { HP = health = row.HP != 0 ? row.HP : health })];
    }

    public int ChapterIndex { get; }

    public int StageIndex { get; }

    public IReadOnlyList<CoopWaveRow> WaveUnits { get; }

    public IEnumerable<CoopWaveRow> GetWaveUnits(int wave) => WaveUnits.Where(row => row.Wave == wave);

    /// <summary>Seconds until the last unit of the wave has come.</summary>
    public float GetWaveDuration(int wave) =>
        GetWaveUnits(wave).Select(row => row.FirstExitDelay + row.Periodicity * row.Quantity).DefaultIfEmpty().Max();

    public int GetWaveRound(int wave) => GetWaveUnits(wave).FirstOrDefault()?.Round ?? 1;

    public int GetLastWave() => WaveUnits.Max(row => row.Wave);

    public int GetLastRound() => WaveUnits.Max(row => row.Round);

    public int GetLastWaveInRound(int round) => GetBossRow(round)?.Wave ?? 1;

    public IReadOnlyList<string> GetBossesOfRound(int round) => GetBossRow(round)?.UnitsIds ?? [];

    private CoopWaveRow? GetBossRow(int round) => WaveUnits.LastOrDefault(row => row.Round == round);
}

/// <summary>A group of units of one wave.</summary>
/// <param name="UnitName">One or several <see cref="UnitConfig.NameID"/>, which take turns.</param>
/// <param name="FirstExitDelay">Seconds from the start of the wave.</param>
/// <param name="Periodicity">Seconds between two units.</param>
/// <param name="Special">Mana that each unit carries, if any.</param>
/// <param name="Mutagen">Mana for a kill.</param>
public sealed record CoopWaveRow(
    [Limits(1)] int Round,
    [Limits(1)] int Wave,
    string UnitName,
    [Limits(1)] int Quantity,
    int FirstExitDelay,
    [Limits(0.01)] float Periodicity,
    int HP,
    int Special,
    int Mutagen)
{
    public string[] UnitsIds { get; } = UnitName.Split(',', StringSplitOptions.TrimEntries);
}
