using System.Diagnostics;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Frame;
using Corvane.Meta.Settings;
using Corvane.Meta.Tutorial;
using Corvane.Ui;

namespace Corvane.App.Start;

/// <summary>Shows the loading screen, starts the game, and then opens the menu, or the first battle for a new player.</summary>
public sealed class RootSceneFlow(
    Screens screens,
    EntryPoint entryPoint,
    SceneLoader scenes,
    SceneDataTransfer transfer,
    TutorialController tutorial,
    LegalData legal,
    CMPController consent,
    LocalStorage storage,
    DevSettings dev,
    Waits waits,
    Errors errors,
    ILogger logger)
{
    public async Task Run()
    {
        LoadingScreen loading = null!;
        screens.Open<LoadingScreen>(screen => loading = screen);
        await waits.NextFrame();
        try
        {
            await entryPoint.ActivatePoints();
            await GoOn(loading);
        }
        catch (StartFailedException exception)
        {
            loading.ShowFailure(exception.Message);
        }
        catch (Exception exception)
        {
            // Otherwise, the player would look at a full progress bar for ever.
            if (loading.IsAlive) loading.ShowFailure(exception.GetBaseException().Message);
            throw;
        }
    }

    private async Task GoOn(LoadingScreen loading)
    {
        if (dev.StartsInBattle)
        {
            await scenes.GoToBattleScene();
            loading.Close();
            return;
        }

        var isNew = tutorial.IsGameTutorial;
        try
        {
            await Greet();
        }
        catch (Exception exception) when (!errors.Rethrows)
        {
            // The player can play without it, and is asked again at the next start.
            errors.Report($"{nameof(RootSceneFlow)} -> Start", exception);
        }
        // A new player learns the game in a battle first, and sees the menu afterwards.
        if (isNew)
        {
            tutorial.CheckStep();
            transfer.SetupTutorialData();
            await scenes.GoToBattleScene();
        }
        else
        {
            await scenes.GoToMenuScene();
        }
        loading.Close();
        logger.Print($"menu open after {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds:0.0} s");
    }

    /// <summary>Shows what the player has to read and decide before he plays: the privacy notice and the consent to analytics.</summary>
    private async Task Greet()
    {
        if (!legal.ShowedPrivacyNotice)
        {
            await screens.ShowScreenOnMainLayer<PrivacyNoticeScreen>();
            legal.ShowedPrivacyNotice = true;
            storage.Save(legal);
        }
        await consent.TryShowCMP();
    }
}
