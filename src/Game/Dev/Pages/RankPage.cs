/*
 * Changes rank, rating, gifts, shop state, premium and the battle count through the debug methods
 * and the premium controller. Rank has no setter of its own here: it is moved by way of the
 * rating.
 */
using Corvane.Dev.Methods;
using Corvane.Dev.Panel;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;

namespace Corvane.Dev.Pages;

/// <summary>The developer page for the player's rank, rating and other progress.</summary>
[DevPage(EDevGroup.DATA, "Rank and progress", Order = -1)]
public sealed class RankPage(DebugMethodsData data, PremiumStatusController premium) : DevPage
{
    /// <summary>
    /// Choosing a rank sets the rating to that rank's lowest points. First always finds a match,
    /// because the entries come from the same list of ranks.
    /// </summary>
    public override IEnumerable<SceneObject> Compose() =>
    [
        Lines.Heading("Rank"),
        Lines.Choice(8, () => data.Rank, rank => data.Rating = data.Ranks.First(one => one.RatingNumber == rank).LowRatingPoints,
            data.Ranks.Select(static rank => ($"{rank.RatingNumber}", rank.RatingNumber))),
        Lines.Number("Rating", () => data.Rating, rating => data.Rating = rating, most: 20_000),
        Lines.Buttons(("Forget taken gifts", data.ClearGifts), ("Reset the shop", data.ClearShopState), ("End premium", premium.ResetRewardPremium)),
        Lines.Number("Battles played", () => data.BattlesPlayed, count => data.BattlesPlayed = count, most: 100_000),
        Lines.Buttons(("Count a win", data.CountWin)),
    ];
}
