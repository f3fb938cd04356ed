using Corvane.Data.Records.Mail;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Mail;

/// <summary>Opens letters with unclaimed rewards one after the other. For unread ones, the menu does so by itself.</summary>
public sealed class MailBoxScreenRedirector(MailBoxData box, MailBoxConfig config, MenuFlow flow, Screens screens) : IMenuNews
{
    public int Order => 40;

    public bool IsDue => Waiting.Any(static letter => !letter.Viewed);

    /// <summary>The letters with unclaimed rewards. Those that a short break can double come first.</summary>
    private IEnumerable<MailRecordExtended> Waiting => box.MailRecords.OfType<MailRecordExtended>()
        .Where(static letter => MailController.WaitingIn(letter) > 0)
        .OrderByDescending(letter => config.GetConfig(letter.ConfigId)!.AllowAdsDoubleRewards);

    /// <summary>Opens the unread letters with rewards, one after the other. Stops when the player opens something else.</summary>
    public async Task Show()
    {
        // Each letter is tried only once: one that fails to open stays unread and would otherwise be opened forever.
        var shown = new HashSet<MailRecord>();
        while (!flow.IsCovered && Waiting.FirstOrDefault(letter => !letter.Viewed && shown.Add(letter)) is { } next) await Open(next);
    }

    /// <summary>Opens all letters with unclaimed rewards, also read ones. Stops when the player closes one without claiming.</summary>
    public async Task ClaimAll()
    {
        while (Waiting.FirstOrDefault() is { } letter && await Open(letter) == ClosingResult.RewardSuccess) { }
    }

    private Task<ClosingResult> Open(MailRecord letter) => screens.ShowScreenOnMainLayer<MailReadPopup>(popup => popup.Initialize(letter));
}
