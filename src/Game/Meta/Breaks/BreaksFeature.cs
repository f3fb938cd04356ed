using Corvane.Data.Features;

namespace Corvane.Meta.Breaks;

/// <summary>Short breaks between the battles of players who have been here for a week.</summary>
public sealed class BreaksFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(InterstitialFlowController)];
}
