using Corvane.Data.Features;

namespace Corvane.Meta.Ranks;

/// <summary>Registers the services of the ranks, and of the gifts along the rating track.</summary>
public sealed class RanksFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(RatingGifts), typeof(NewRanks), typeof(AbandonedBattle), typeof(RatingSeason), typeof(RatingTrack),
    ];
}
