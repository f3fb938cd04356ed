using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Ranks;

/// <summary>The last battle has opened something on the track: the player is taken there.</summary>
public sealed class RatingNews(RatingController controller, Screens screens) : IMenuNews
{
    public int Order => 10;

    public bool IsDue => controller.IsNeedAutoOpenRatingScreen() || controller.TryGetFirstOpenedLeagueRank(out _, out _);

    public Task Show()
    {
        controller.AfterBattleFlag = false;
        return screens.ShowScreenOnMainLayer<RatingScreen>(static screen => screen.Initialize(openedByPlayer: false));
    }
}
