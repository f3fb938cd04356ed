using Corvane.Data.Features;

namespace Corvane.Meta.Profile;

/// <summary>Registers the service that asks players to rate the game.</summary>
public sealed class ProfileFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(RateUsController),
    ];
}
