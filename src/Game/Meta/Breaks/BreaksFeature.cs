using Corvane.Data.Features;

namespace Corvane.Meta.Breaks;

/// <summary>Registers the service for short breaks between battles.</summary>
public sealed class BreaksFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(InterstitialFlowController)];
}
