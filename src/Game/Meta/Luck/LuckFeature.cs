using Corvane.Data.Features;

namespace Corvane.Meta.Luck;

/// <summary>Registers the services of the shop's wheel of luck.</summary>
public sealed class LuckFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(SurvivorsLuckRewardsService), typeof(SurvivorsLuckRewardsGenerator)];
}
