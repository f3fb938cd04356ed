namespace Corvane.Config.Waves;

/// <summary>The waves of battles against rivals, by the player's rank.</summary>
public sealed class WavesConfigs(IReadOnlyList<RankWaves> rankWaves)
{
    public IReadOnlyList<RankWaves> RankWaves { get; } = rankWaves;

    /// <summary>Returns the next wave, with one entry for each side. After the last wave of the table, it comes again and again.</summary>
    /// <param name="numberWave">How many waves have come before.</param>
    public IReadOnlyList<WaveConfig> GetSpawnConfig(int numberWave, int rank)
    {
        var waves = (RankWaves.FirstOrDefault(band => band.Rank.Contains(rank)) ?? RankWaves[0]).Waves;
        return waves[Math.Min(numberWave, waves.Count - 1)];
    }
}

/// <summary>The waves for some ranks. Each wave has one entry for each side.</summary>
public sealed record RankWaves(IntRange Rank, IReadOnlyList<WaveConfig[]> Waves);

/// <summary>The mana for killing a unit or a boss, by the number of the wave. Waves past the end of a list use its entry 0.</summary>
public sealed record ManaConfig(IReadOnlyList<int> ManaRewardUnit, IReadOnlyList<int> ManaRewardBoss)
{
    /// <summary>Returns the mana for killing a unit in this wave.</summary>
    public int GetUnitReward(int wave) => At(ManaRewardUnit, wave);

    /// <summary>Returns the mana for killing a boss in this wave.</summary>
    public int GetBossReward(int wave) => At(ManaRewardBoss, wave);

    private static int At(IReadOnlyList<int> rewards, int wave) => rewards[wave < rewards.Count ? wave : 0];
}
