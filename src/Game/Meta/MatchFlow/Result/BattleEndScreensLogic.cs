using Corvane.Battle;
using Corvane.Battle.End;
using Corvane.Battle.View.Board;
using Corvane.Battle.View.Hud;
using Corvane.Data.Records;
using Corvane.Engine;
using Corvane.Ui;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>
/// Shows the pages after a battle: first the statistics, then the result, between which the player can switch. Offers that he gets only once are
/// prepared here, so that switching doesn't repeat them.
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
    /// <summary>How many seconds after the battle's end its screen is hidden, because the first page covers it by then.</summary>
    private const float HiddenAfter = 2;

    private BattleResult _result = null!;
    private EndedBattle _battle = null!;

    /// <summary>Prepares the offers and shows the first page. If that fails, goes back to the menu.</summary>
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

    /// <summary>Hides the battle and frees its images, which can take 20 MB.</summary>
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
        // A player who has just finished his first battle doesn't get the statistics.
        Action? back = battles.CommonCompletedBattles.Value > 1 ? ShowStatisticScreen : null;
        errors.Forget(nameof(ResultScreen), Show<ResultScreen>(screen => screen.Initialize(_battle, back), Leave));
    }

    private void ShowStatisticScreen()
    {
        errors.Forget(nameof(StatisticScreen), Show<StatisticScreen>(screen => screen.Initialize(_result, ShowResultScreen), ShowResultScreen));
    }

    /// <summary>Shows a page and closes the last one as soon as the new one hides it.</summary>
    /// <param name="otherwise">Called if the page fails to open, so that the player always gets back to the menu.</param>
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
        // In its first frame, the new page still has its full alpha, so this waits for the next one.
        await last.Stage.Waits.NextFrame(last);
        await last.Stage.Waits.Until(() => next.Object.Alpha >= 1, next);
        last.CloseSubScreens();
        last.Close();
    }
}
