using Corvane.Battle.Components;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Services;
using Corvane.Ui;

namespace Corvane.Battle.View.Hud;

/// <summary>Pauses the battle while there is no internet connection. New players don't need one until they have finished the tutorial.</summary>
public sealed class BattleConnection(InternetChecker checker, Screens screens, ScopeWorld battle, TutorialData tutorial) : Behaviour
{
    /// <summary>Raised when the player leaves the battle because he doesn't want to wait for the connection any longer.</summary>
    public event Action? OnLeave;

    protected override void OnStart()
    {
        if (!tutorial.FinishedTutorial.Value) return;
        Keep(checker.OnChecked.Listen(Check));
        // While the player is asked whether he gives up, nothing else is shown. Check again when that dialog is closed.
        Keep(screens.OnClosedScreen.Listen(_ => Check(checker.HasInternet)));
        Check(checker.HasInternet);
    }

    private void Check(bool hasInternet)
    {
        var shown = screens.TopScreen<NotInternetBattleScreen>();
        if (hasInternet && shown is { IsEndBattle: false })
        {
            shown.Close();
            GoOn();
        }
        if (hasInternet || shown is not null || screens.Screen<DialogScreen>() is not null || battle.World.First<EndBattleState>() is not null) return;
        BattleScreen.Request(battle.World, new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        Forget(screens.ShowScreenOnTopLayer<NotInternetBattleScreen>(screen => screen.Initialize(Leave)));
    }

    private void GoOn() => BattleScreen.Request(battle.World, new PauseDisableRequest());

    private void Leave()
    {
        GoOn();
        OnLeave?.Invoke();
    }
}
