using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Ranks;

/// <summary>The last battle has opened something on the track: the player is taken there.</summary>
public sealed class RatingNews(RatingController controller, Screens screens) : IMenuNews
{
    public int Order => 10;

    /// <summary>Whoever has gone there himself needs no second track over the first.</summary>
    public bool IsDue => screens.Screen<RatingScreen>() is null && (controller.IsNeedAutoOpenRatingScreen() || controller.TryGetFirstOpenedLeagueRank(out _, out _));

    public Task Show()
    {
        controller.AfterBattleFlag = false;
        return screens.ShowScreenOnMainLayer<RatingScreen>(static screen => screen.Initialize(openedByPlayer: false));
    }
}
