using Corvane.Data.Records.Mail;
using Corvane.Meta.Menu.Flow;
using Corvane.Ui;

namespace Corvane.Meta.Mail;

/// <summary>Lays letters with rewards before the player, one after the other. The menu does it by itself for new ones.</summary>
public sealed class MailBoxScreenRedirector(MailBoxData box, MailBoxConfig config, MenuFlow flow, Screens screens) : IMenuNews
{
    public int Order => 40;

    public bool IsDue => Waiting.Any(static letter => !letter.Viewed);

    /// <summary>First those that a short break doubles.</summary>
    private IEnumerable<MailRecordExtended> Waiting => box.MailRecords.OfType<MailRecordExtended>()
        .Where(static letter => MailController.WaitingIn(letter) > 0)
        .OrderByDescending(letter => config.GetConfig(letter.ConfigId)!.AllowAdsDoubleRewards);

    /// <summary>Ends as soon as the player does something else.</summary>
    public async Task Show()
    {
        // One that can't be opened stays unread: asked for again and again, it would hang the window.
        var shown = new HashSet<MailRecord>();
        while (!flow.IsCovered && Waiting.FirstOrDefault(letter => !letter.Viewed && shown.Add(letter)) is { } next) await Open(next);
    }

    /// <summary>Also those that he has seen before, until he leaves one unpaid.</summary>
    public async Task ClaimAll()
    {
        while (Waiting.FirstOrDefault() is { } letter && await Open(letter) == ClosingResult.RewardSuccess) { }
    }

    private Task<ClosingResult> Open(MailRecord letter) => screens.ShowScreenOnMainLayer<MailReadPopup>(popup => popup.Initialize(letter));
}
