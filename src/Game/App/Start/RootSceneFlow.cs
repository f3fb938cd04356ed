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

/// <summary>From the first frame to the menu.</summary>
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
            // Nobody waits for ever at the end of a bar.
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
        catch (Exception exception) when (!errors.ThrowOn)
        {
            // He can play all the same, and is asked again at the next start.
            errors.Report($"{nameof(RootSceneFlow)} -> Start", exception);
        }
        // Whoever is new learns the game first, and sees the menu afterwards.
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

    /// <summary>What he has to read and to decide before he plays.</summary>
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
