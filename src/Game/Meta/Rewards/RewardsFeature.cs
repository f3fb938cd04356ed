using Corvane.Data.Features;

namespace Corvane.Meta.Rewards;

/// <summary>Shows and explains what the player gets.</summary>
public sealed class RewardsFeature : Feature
{
    protected override IEnumerable<Type> Services => [];

    protected override IEnumerable<Type> SceneServices => [typeof(InventoryItemScreenService), typeof(RewardRows)];
}
