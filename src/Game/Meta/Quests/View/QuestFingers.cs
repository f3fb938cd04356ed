using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Meta.Menu.Fingers;
using Corvane.Meta.Passes.Views;
using Corvane.Ui;

namespace Corvane.Meta.Quests.View;

/// <summary>
/// Guides the player to a first reward: after a visit to the pass, the finger points at the quests button, and then at a claim button.
/// </summary>
public sealed class QuestFingers : IFingerGuide
{
    private readonly Screens _screens;
    private readonly UIData _ui;
    private readonly FingerTutorialProgressData _record;
    private readonly LocalStorage _storage;
    private bool _knowsPass;

    public QuestFingers(Screens screens, UIData ui, FingerTutorialProgressData record, LocalStorage storage)
    {
        (_screens, _ui, _record, _storage) = (screens, ui, record, storage);
        screens.OnClosedScreen.Listen(closed => _knowsPass |= closed == typeof(BattlePassScreen));
    }

    public int Order => 30;

    private TutorialProgress<EQuestTutorialStep> Progress => _record.QuestTutorialProgress;

    public FingerHint? Choose()
    {
        if (!Progress.IsDone(EQuestTutorialStep.OpenedQuestScreen))
        {
            if (_ui.CountOpenedQuestsScreen.Value > 0) Complete(EQuestTutorialStep.OpenedQuestScreen);
            else if (_knowsPass && _screens.Find<MainBattleScreen>(nameof(QuestsButton)) is { } button)
                return new(button, () => Complete(EQuestTutorialStep.OpenedQuestScreen)) { Delay = 1 };
        }
        return !Progress.IsDone(EQuestTutorialStep.ClaimQuestClick) && FindClaim() is { } claim
            ? new(claim, () => Complete(EQuestTutorialStep.ClaimQuestClick))
            : null;
    }

    /// <summary>The claim button of the quest that asks to open the quests screen. Null if it is not there.</summary>
    private SceneObject? FindClaim() => _screens.Screen<QuestsScreen>()?.Object.GetInChildren<QuestCell>()
        .FirstOrDefault(static cell => cell.Quest.Config.Type == EQuestType.OpenQuestScreen)?.ClaimButton;

    private void Complete(EQuestTutorialStep step)
    {
        Progress.Complete(step);
        _storage.Save(_record);
    }
}
