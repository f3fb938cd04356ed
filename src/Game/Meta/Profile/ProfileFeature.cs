using Corvane.Data.Features;

namespace Corvane.Meta.Profile;

/// <summary>What the game remembers of the player.</summary>
public sealed class ProfileFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(RateUsController),
    ];
}
