/*
 * Guides a new player in two steps: first to the pass's bar in the main screen, then to the claim
 * button of the first free reward. Choose picks the step by whether the pass screen is open, and
 * Complete saves each finished step, so that it isn't shown again.
 */
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Fingers;
using Corvane.Ui;

namespace Corvane.Meta.Passes.Views;

/// <summary>Shows a new player with a finger where the pass is, and how he claims its first reward.</summary>
public sealed class PassFingers(BattlePassController pass, FingerTutorialProgressData record, Screens screens, LocalStorage storage) : IFingerGuide
{
    public int Order => 20;

    private TutorialProgress<EBattlePassTutorialStep> Progress => record.BattlePassTutorialProgress;

    public FingerHint? Choose()
    {
        if (screens.Screen<BattlePassScreen>() is not { } screen)
            return pass.IsAccessBattlePass
                && Point(EBattlePassTutorialStep.OpenedScreen, screens.Find<MainBattleScreen>(nameof(BattlePassBarController))) is { } hint
                ? hint with { Delay = 1, Tip = new(0.5f, 0.9f) }
                : null;
        // The player may have opened the pass without following the finger, so the open screen
        // itself counts as the first step done.
        if (!Progress.IsDone(EBattlePassTutorialStep.OpenedScreen)) Complete(EBattlePassTutorialStep.OpenedScreen);
        // Depends on the object names that the level cells set, such as "Level 1" and "Free". If
        // one isn't found, there is no hint.
        return Point(EBattlePassTutorialStep.ClaimRewardClick, screen.Object.Find($"Level {pass.Config.BPLevels[0].BPLevel}")?.Find("Free")?.Find("Claim"));
    }

    private FingerHint? Point(EBattlePassTutorialStep step, SceneObject? target) =>
        target is null || Progress.IsDone(step) ? null : new(target, () => Complete(step));

    private void Complete(EBattlePassTutorialStep step)
    {
        Progress.Complete(step);
        storage.Save(record);
    }
}
