using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>The table of the crit track, which pays rewards as the player's critical hits become stronger.</summary>
[Table("crit-track")]
public sealed record CritRewardsConfig(IReadOnlyList<CritRewardLevelData> Levels);

/// <summary>A level of the crit track.</summary>
/// <param name="Damage">The player's crit that reaches the level, in percent.</param>
/// <param name="IsAdsReward">Whether the reward for every player costs a short break.</param>
public sealed record CritRewardLevelData(
    int Level, IReadOnlyList<InventoryItem> PremiumRewards, InventoryItem StandardReward, int Damage, bool IsAdsReward = false);
