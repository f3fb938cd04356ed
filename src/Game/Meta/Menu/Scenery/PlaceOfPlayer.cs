using Corvane.Config.Ranks;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>Knows where the player's league has its barricade.</summary>
public sealed class PlaceOfPlayer(IKnownRank known, RatingConfig ranks)
{
    /// <summary>What the menu showed last: a new place is a moment.</summary>
    public Place Shown { get => field ??= Now; set; }

    public Place Now
    {
        get
        {
            var league = ranks.GetLeague(known.KnownRank);
            return Place.Of(ranks.Leagues.TakeWhile(other => other != league).Count());
        }
    }
}
