using Corvane.Battle.End;
using Corvane.Battle.View.Hud;
using Corvane.Meta.MatchFlow.Result;
using Corvane.Ui;

namespace Corvane.Battle.Setup;

/// <summary>Leads from the end of a battle to its result. The battle stays where it is, behind these screens.</summary>
public sealed class BattleEndScreensLogic(Screens screens, LostRating lostRating)
{
    private EndedBattle _battle = null!;

    public void HandleBattleEndScreens(BattleResult result)
    {
        var user = result.GetUserResult();
        _battle = new(result.UserResult, user.BattleRewards, user.TowersDeck.TowersIDs, user.CountTowersOnField);
        lostRating.SaveByPremium(_battle);
        ShowResultScreen();
    }

    private void ShowResultScreen()
    {
        screens.CloseScreensOnMainLayerExceptType(typeof(BattleScreen));
        _ = screens.ShowScreenOnMainLayer<ResultScreen>(screen => screen.Initialize(_battle));
    }
}
