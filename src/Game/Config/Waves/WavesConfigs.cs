namespace Corvane.Config.Waves;

/// <summary>The waves by the player's rank.</summary>
public sealed class WavesConfigs(IReadOnlyList<RankWaves> rankWaves)
{
    public IReadOnlyList<RankWaves> RankWaves { get; } = rankWaves;

    /// <summary>The wave after so many others, by team id. The last one comes again and again.</summary>
    public IReadOnlyList<WaveConfig> GetSpawnConfig(int numberWave, int rank)
    {
        var waves = (RankWaves.FirstOrDefault(band => band.Rank.Contains(rank)) ?? RankWaves[0]).Waves;
        return waves[Math.Min(numberWave, waves.Count - 1)];
    }
}

public sealed record RankWaves(IntRange Rank, IReadOnlyList<WaveConfig[]> Waves);

/// <summary>Mana for a kill, by the number of the wave. Entry 0 serves every wave past the end.</summary>
public sealed record ManaConfig(IReadOnlyList<int> ManaRewardUnit, IReadOnlyList<int> ManaRewardBoss)
{
    public int GetUnitReward(int wave) => At(ManaRewardUnit, wave);

    public int GetBossReward(int wave) => At(ManaRewardBoss, wave);

    private static int At(IReadOnlyList<int> rewards, int wave) => rewards[wave < rewards.Count ? wave : 0];
}
