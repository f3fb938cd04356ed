using Corvane.Config.Ranks;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Menu.Scenery;

/// <summary>Knows the scenery of the player's league.</summary>
public sealed class PlayerScenery(IKnownRank known, RatingConfig ranks)
{
    /// <summary>The scenery that the menu has shown last. If <see cref="Now"/> is another one, the change is still to be shown.</summary>
    public Place Shown { get => field ??= Now; set; }

    /// <summary>The scenery of the league that the player is in.</summary>
    public Place Now
    {
        get
        {
            var league = ranks.GetLeague(known.KnownRank);
            return Place.Of(ranks.Leagues.TakeWhile(other => other != league).Count());
        }
    }
}
