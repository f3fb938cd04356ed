using Corvane.Data.Features;

namespace Corvane.Meta.Luck;

/// <summary>The wheel of luck in the shop.</summary>
public sealed class LuckFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(SurvivorsLuckRewardsService), typeof(SurvivorsLuckRewardsGenerator)];
}
