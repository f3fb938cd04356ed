using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Asks the player whether the game may send what happens in it, where it has an address to send it to.</summary>
public sealed class CMPController(ServiceSettings settings, LegalData legal, LocalStorage storage, Screens screens, LocalizationManager texts)
{
    public bool IsRequired => settings.AnalyticsAddress is not null;

    /// <summary>Once, before the first menu.</summary>
    public Task TryShowCMP() => IsRequired && !legal.AnsweredCMP ? ShowOptionsForm() : Task.CompletedTask;

    /// <summary>Whoever closes the form leaves things as they are.</summary>
    public Task ShowOptionsForm() => screens.ShowScreenOnMainLayer<DialogScreen>(dialog => dialog.Ask(
        Text("CONSENT_TITLE"), Text("CONSENT_QUESTION"),
        new(Text("CONSENT_NO"), Palette.Grey, () => Answer(false)), new(Text("CONSENT_YES"), Palette.Green, () => Answer(true))));

    /// <summary>What waits to be sent goes, too.</summary>
    public void TakeBack() => legal.ShowedCMP = false;

    private string Text(string key) => texts.GetLocalization(key, "Legal");

    private void Answer(bool isAllowed)
    {
        (legal.AnsweredCMP, legal.ShowedCMP) = (true, isAllowed);
        storage.Save(legal);
    }
}
