using Corvane.Data.Features;

namespace Corvane.Meta.Ranks;

/// <summary>The way up, and the gifts along it.</summary>
public sealed class RanksFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(RatingGifts), typeof(NewRanks), typeof(LeftBattle), typeof(RatingSeason), typeof(RatingTrack),
    ];
}
