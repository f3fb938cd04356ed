using Corvane.Config.Waves;
using Corvane.Data;

namespace Corvane.Config.Coop;

/// <summary>The waves of one co-op stage. They form rounds, and the last wave of each round brings its bosses.</summary>
public sealed class CoopStageData
{
    public CoopStageData(int chapter, int stage, IEnumerable<CoopWaveRow> rows)
    {
        (ChapterIndex, StageIndex) = (chapter, stage);
        var health = 0;
        // A row without a value for health has that of the row before.
        WaveUnits = [.. rows.Select(row => row with { HP = health = row.HP != 0 ? row.HP : health })];
    }

    public int ChapterIndex { get; }

    public int StageIndex { get; }

    /// <summary>All groups of units, in the order of their waves.</summary>
    public IReadOnlyList<CoopWaveRow> WaveUnits { get; }

    /// <summary>Returns the groups of units of a wave.</summary>
    public IEnumerable<CoopWaveRow> GetWaveUnits(int wave) => WaveUnits.Where(row => row.Wave == wave);

    /// <summary>Returns the number of seconds until all units of the wave have come.</summary>
    public float GetWaveDuration(int wave) =>
        GetWaveUnits(wave).Select(row => row.FirstExitDelay + row.Periodicity * row.Quantity).DefaultIfEmpty().Max();

    /// <summary>Returns the round that a wave belongs to.</summary>
    public int GetWaveRound(int wave) => GetWaveUnits(wave).FirstOrDefault()?.Round ?? 1;

    public int GetLastWave() => WaveUnits.Max(row => row.Wave);

    public int GetLastRound() => WaveUnits.Max(row => row.Round);

    public int GetLastWaveInRound(int round) => GetBossRow(round)?.Wave ?? 1;

    /// <summary>Returns the ids of the bosses with which a round ends.</summary>
    public IReadOnlyList<string> GetBossesOfRound(int round) => GetBossRow(round)?.UnitsIds ?? [];

    private CoopWaveRow? GetBossRow(int round) => WaveUnits.LastOrDefault(row => row.Round == round);
}

/// <summary>A group of units in a wave of co-op.</summary>
/// <param name="UnitName">The <see cref="UnitConfig.NameID"/> of the units. If there are several, divided by commas, they take turns.</param>
/// <param name="FirstExitDelay">The number of seconds from the start of the wave until the first unit comes.</param>
/// <param name="Periodicity">The number of seconds between two units.</param>
/// <param name="Special">The mana that each unit carries. 0 for usual units.</param>
/// <param name="Mutagen">The mana that the player gets for killing a unit.</param>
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
    /// <summary>The ids of the units, in the order in which they take turns.</summary>
    public string[] UnitsIds { get; } = UnitName.Split(',', StringSplitOptions.TrimEntries);
}
