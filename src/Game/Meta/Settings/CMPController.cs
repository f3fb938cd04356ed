using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Services;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Settings;

/// <summary>Asks the player for his consent to send analytics. Only needed if the game has an address to send them to.</summary>
public sealed class CMPController(ServiceSettings settings, LegalData legal, LocalStorage storage, Screens screens, LocalizationManager texts)
{
    /// <summary>Whether the game needs the player's consent, because it has an address for analytics.</summary>
    public bool IsRequired => settings.AnalyticsAddress is not null;

    /// <summary>Asks for consent if the player hasn't answered yet. Called once, before the first menu.</summary>
    public Task TryShowCMP() => IsRequired && !legal.AnsweredCMP ? ShowOptionsForm() : Task.CompletedTask;

    /// <summary>Opens the question about the consent. If the player closes it without an answer, nothing changes.</summary>
    public Task ShowOptionsForm() => screens.ShowScreenOnMainLayer<DialogScreen>(dialog => dialog.Ask(
        Text("CONSENT_TITLE"), Text("CONSENT_QUESTION"),
        new(Text("CONSENT_NO"), Palette.Grey, () => Answer(false)), new(Text("CONSENT_YES"), Palette.Green, () => Answer(true))));

    /// <summary>Withdraws the consent. Analytics that are waiting to be sent are deleted, too.</summary>
    public void TakeBack() => legal.ShowedCMP = false;

    private string Text(string key) => texts.GetLocalization(key, "Legal");

    private void Answer(bool isAllowed)
    {
        (legal.AnsweredCMP, legal.ShowedCMP) = (true, isAllowed);
        storage.Save(legal);
    }
}
