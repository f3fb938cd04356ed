using Corvane.Config.Ranks;
using Corvane.Meta.Ranks;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>Knows where the player's league has its barricade.</summary>
public sealed class PlaceOfPlayer(RatingController rating, RatingConfig ranks)
{
    /// <summary>What the menu showed last: a new place is a moment.</summary>
    public Place Shown { get => field ??= Now; set; }

    public Place Now
    {
        get
        {
            var league = ranks.GetLeague(rating.KnownRank);
            return Place.Of(ranks.Leagues.TakeWhile(other => other != league).Count());
        }
    }
}
