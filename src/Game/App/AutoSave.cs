using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Files;
using Corvane.Engine.Frame;
using Corvane.Ui;
using Corvane.Ui.Texts;

namespace Corvane.App;

/// <summary>
/// Saves the player's data in each frame in which it has changed. If the disk can't be written, tells the player, who may still be able to
/// help.
/// </summary>
public sealed class AutoSave(LocalStorage storage, KeyValueStore store, Schedule schedule, Screens screens, LocalizationManager texts, Errors errors)
{
    private bool _isFailing;

    public void Initialize() => schedule.Add(Phase.Late, "Save", _ => Write());

    private void Write()
    {
        storage.Write();
        if (store.IsFailing == _isFailing) return;
        _isFailing = !_isFailing;
        if (_isFailing)
            errors.Forget(nameof(AutoSave), screens.ShowScreenOnTopLayer<NoticeScreen>(notice => notice.Initialize(
                texts.GetLocalization("SAVING_FAILED_TITLE", LocalizationManager.Start),
                texts.GetLocalization("SAVING_FAILED_TEXT", LocalizationManager.Start))));
    }
}
