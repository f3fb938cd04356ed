using Corvane.Data.Records;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Ranks;

/// <summary>The last battle has opened something on the track, or a season has ended: the player is taken there.</summary>
public sealed class RatingNews(NewRanks newRanks, PlayerRatingData rating, Screens screens) : IMenuNews
{
    public int Order => 10;

    /// <summary>Whoever has gone there himself needs no second track over the first.</summary>
    public bool IsDue => screens.Screen<RatingScreen>() is null
        && (newRanks.HasNews || newRanks.NewLeagueRank >= 0 || rating.GoneSeasonMaxRating.Value >= 0);

    public Task Show()
    {
        newRanks.HasRisen = false;
        return screens.ShowScreenOnMainLayer<RatingScreen>(static screen => screen.Initialize(openedByPlayer: false));
    }
}
