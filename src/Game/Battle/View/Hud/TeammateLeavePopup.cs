/*
 * Offers three ways out of the popup, and each button only closes it: with Leave, with Ads for the
 * ticket back, or with no explicit result to go on. ComposeContent creates the ticket panel, which
 * Initialize then hides or fits to the kind of ticket, so Initialize has to run after the content
 * is composed.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Battle.View.Hud;

/// <summary>
/// Asks the player how to go on when his partner has left the battle. If he leaves as well, he can get the ticket back that he has spent on it.
/// </summary>
public sealed class TeammateLeavePopup(RewardedBreaks breaks) : FramedPopup(860, 470)
{
    /// <summary>
    /// Used for both the panel's place and the popup's height, so that the two change together.
    /// </summary>
    private const float TicketTop = 456, TicketHeight = 170;

    private readonly Picture _ticket = new("items/golden-ticket");
    private SceneObject _ticketPanel = null!;

    public void Initialize(ECoopTicketKind ticketKind)
    {
        _ticketPanel.Active = ticketKind != ECoopTicketKind.None;
        if (!_ticketPanel.Active) return;
        // Every kind other than None and Golden gets the silver picture.
        _ticket.Name = ticketKind == ECoopTicketKind.Golden ? "items/golden-ticket" : "items/silver-ticket";
        // The panel ends at 456 + 170 = 626, so a height of 666 leaves 40 below it. Without a
        // ticket the height stays as constructed.
        Height = TicketTop + TicketHeight + 40;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        Title = Texts.GetLocalization("PARTNER_LEFT_TITLE", "Battle");
        var leaveWithTicket = new ButtonLook(Texts.GetLocalization("TICKET_BACK", "Battle")) { Picture = breaks.Sign, Tones = Palette.Blue, TextSize = 40 };
        return
        [
            Parts.Sentence(Rect.At(60, 90, 740, 180), Texts.GetLocalization("PARTNER_LEFT", "Battle"), Lettering.Plain(42)),
            Parts.Button(
                Rect.At(50, 300, 320, 124),
                new(Texts.GetLocalization("LEAVE", "Battle").ToUpper(Texts)) { Tones = Palette.Grey },
                () => Close(ClosingResult.Leave)),
            Parts.Button(Rect.At(400, 300, 410, 124), new(Text("BUTTON_CONTINUE").ToUpper(Texts)), () => Close()),
            _ticketPanel = Parts.Well(
                Rect.At(50, TicketTop, 760, TicketHeight),
                new SceneObject("Ticket", Rect.At(20, 15, 140, 140)) { _ticket },
                Parts.Button(Rect.At(180, 25, 556, 116), leaveWithTicket, () => Close(ClosingResult.Ads))),
        ];
    }
}
