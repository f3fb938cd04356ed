using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Battle.View.Board;
using Corvane.Battle.View.Hud;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Ui;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// After a battle its statistics, then its result, and back and forth as the player likes. What can be done about it only
/// once is decided here, not by a screen.
/// </summary>
public sealed class BattleEndScreensLogic(
    Screens screens,
    SceneLoader scenes,
    LostRating lostRating,
    HelperChestOffer chest,
    CoopBonus bonus,
    PremiumPreview premium,
    BattleAdvisor advisor,
    BattleSetup setup,
    BattleResultsData battles,
    BattleLooks looks,
    Errors errors)
{
    /// <summary>Until then, the first page has opened and hides the battle.</summary>
    private const float HiddenAfter = 2;

    private BattleResult _result = null!;
    private EndedBattle _battle = null!;

    public void HandleBattleEndScreens(BattleResult result)
    {
        if (!errors.Guard("the battle's end", () => Begin(result))) Leave();
    }

    private void Begin(BattleResult result)
    {
        var user = result.GetUserResult();
        _result = result;
        _battle = new(result.Summarize(setup.Mode), user.BattleRewards, user.HeroId, user.CountTowersOnField, user.WavesCompleted);
        errors.Guard("offers after the battle", PrepareOffers);
        if (setup.IsLesson) ShowResultScreen();
        else ShowStatisticScreen();
        errors.Forget(nameof(PutAwayBattle), PutAwayBattle());
    }

    private void Leave() => errors.Forget("the way to the menu", scenes.GoToMenuScene());

    /// <summary>Nobody will see it again, and in a large window its images take some 20 MB.</summary>
    private async Task PutAwayBattle()
    {
        if (screens.Screen<BattleScreen>() is not { } battle || await battle.Stage.Waits.Seconds(HiddenAfter, battle)) return;
        battle.Object.Active = false;
        looks.Dispose();
    }

    private void PrepareOffers()
    {
        lostRating.SaveByPremium(_battle);
        chest.Prepare(_battle);
        bonus.Prepare(setup, _battle);
        _battle.Premium = premium.GetHint(setup, _battle);
        _battle.Advice = advisor.GetAdvice(_battle);
    }

    private void ShowResultScreen()
    {
        // After his first battle, a player has enough to look at.
        Action? back = battles.CommonCompletedBattles.Value > 1 ? ShowStatisticScreen : null;
        errors.Forget(nameof(ResultScreen), Show<ResultScreen>(screen => screen.Initialize(_battle, back), Leave));
    }

    private void ShowStatisticScreen()
    {
        errors.Forget(nameof(StatisticScreen), Show<StatisticScreen>(screen => screen.Initialize(_result, ShowResultScreen), ShowResultScreen));
    }

    /// <param name="otherwise">What follows when the screen fails: nobody may be left without a way out.</param>
    private async Task Show<T>(Action<T> initialize, Action otherwise) where T : Screen
    {
        T? shown = null;
        try
        {
            var last = screens.MainScreens.LastOrDefault(static screen => screen is StatisticScreen or ResultScreen);
            await screens.ShowScreenOnMainLayer<T>(screen =>
            {
                initialize(screen);
                shown = screen;
                if (last is not null) errors.Forget(nameof(CloseWhenHidden), CloseWhenHidden(last, screen));
            });
        }
        finally
        {
            if (shown is not { HasOpened: true }) otherwise();
        }
    }

    private static async Task CloseWhenHidden(Screen last, Screen next)
    {
        // It has its full alpha until it begins to come in.
        await last.Stage.Waits.NextFrame(last);
        await last.Stage.Waits.Until(() => next.Object.Alpha >= 1, next);
        last.CloseSubScreens();
        last.Close();
    }
}
