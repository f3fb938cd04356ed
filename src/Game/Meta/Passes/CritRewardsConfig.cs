using Corvane.Config;
using Corvane.Data;

namespace Corvane.Meta.Passes;

/// <summary>Gifts on the way to stronger critical hits.</summary>
[Table("crit-track")]
public sealed record CritRewardsConfig(IReadOnlyList<CritRewardLevelData> Levels);

/// <param name="Damage">The player's crit that reaches the level.</param>
/// <param name="IsAdsReward">The gift for everybody costs a short break.</param>
public sealed record CritRewardLevelData(
    int Level, IReadOnlyList<InventoryItem> PremiumRewards, InventoryItem StandardReward, int Damage, bool IsAdsReward = false);
