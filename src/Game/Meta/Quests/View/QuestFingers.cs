using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Passes.Views;
using Corvane.Ui;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Quests.View;

/// <summary>Points at something of the quests, once in a player's life.</summary>
public abstract class QuestFinger(EQuestTutorialStep step, float waitSeconds, FingerTutorialProgressData progress, LocalStorage storage) : FingerGuide(waitSeconds)
{
    protected override bool CanPoint => progress.QuestTutorialProgress.Steps.GetValueOrDefault(step) == 0;

    protected override void OnPointing()
    {
        progress.QuestTutorialProgress.Steps[step] = 1;
        storage.Save(progress);
    }
}

/// <summary>Whoever has looked at his pass hears where its points come from.</summary>
public sealed class OpenQuestScreenFinger(UIData ui, Screens screens, FingerTutorialProgressData progress, LocalStorage storage)
    : QuestFinger(EQuestTutorialStep.OpenedQuestScreen, waitSeconds: 1, progress, storage)
{
    private bool _knowsPass;

    protected override bool CanPoint => _knowsPass && ui.CountOpenedQuestsScreen.Value == 0 && base.CanPoint;

    protected override void OnAwake()
    {
        base.OnAwake();
        screens.OnClosedScreen += Remember;
    }

    protected override void OnDestroyed()
    {
        screens.OnClosedScreen -= Remember;
        base.OnDestroyed();
    }

    private void Remember(Type closed) => _knowsPass |= closed == typeof(BattlePassScreen);
}

/// <summary>The first reward that waits in the list.</summary>
public sealed class ClaimQuestFinger(FingerTutorialProgressData progress, LocalStorage storage)
    : QuestFinger(EQuestTutorialStep.ClaimQuestClick, waitSeconds: 0.3f, progress, storage);
