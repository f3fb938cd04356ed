using Corvane.Data.Records;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Ranks;

/// <summary>Opens the rating screen by itself in the menu if the last battle has brought something there, or if a season has ended.</summary>
public sealed class RatingNews(NewRanks newRanks, PlayerRatingData rating, Screens screens) : IMenuNews
{
    public int Order => 10;

    /// <summary>Whether there is something new to show, and the player hasn't opened the rating screen himself.</summary>
    public bool IsDue => screens.Screen<RatingScreen>() is null
        && (newRanks.HasNews || newRanks.NewLeagueRank >= 0 || rating.GoneSeasonMaxRating.Value >= 0);

    public Task Show()
    {
        newRanks.HasRisen = false;
        return screens.ShowScreenOnMainLayer<RatingScreen>(static screen => screen.Initialize(openedByPlayer: false));
    }
}
