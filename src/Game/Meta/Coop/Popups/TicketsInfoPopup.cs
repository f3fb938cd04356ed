/*
 * Explains golden or silver tickets with a picture, a description and a countdown. Initialize
 * fills in everything that depends on the kind, while ComposeContent places the widgets and puts
 * the countdown into _timer. That wrapper lets the whole timer be hidden without touching the
 * countdown itself.
 */
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Coop.Popups;

/// <summary>A popup that explains a kind of co-op ticket, with a countdown until the next ones.</summary>
public sealed class TicketsInfoPopup(CoopTicketsService tickets, CoopPlayerData data, Countdown countdown) : FramedPopup(860, 700)
{
    private readonly Picture _picture = new("") { Floats = true };
    private readonly Label _description = new("", Lettering.Plain(42)) { Wraps = true };
    private readonly SceneObject _timer = new("Timer", Rect.At(130, 440, 600, 66));

    public void Initialize(bool isGolden)
    {
        var kind = isGolden ? "GOLDEN" : "SILVER";
        Title = Texts.GetLocalization($"COOP_TICKETS_INFO_POPUP_{kind}_TICKET_TITLE");
        _description.Text = Texts.GetLocalization($"COOP_TICKETS_INFO_POPUP_{kind}_TICKET_DESCRIPTION");
        _picture.Name = isGolden ? "items/golden-ticket" : "items/silver-ticket";
        countdown.Sentence = Texts.GetLocalization("COOP_TICKETS_INFO_POPUP_TIMER_INFO_TEXT") + " {0}";
        // Given as a function, so the countdown can read a new date after tickets were restored.
        countdown.Until = () => data.RestoreTicketsDate;
        // Shows the timer only while tickets of this kind are still to be restored, and reacts
        // when that number changes.
        KeepTrue(() => _timer.Active = GetNext() > 0, GetNext);

        int GetNext() => isGolden ? tickets.GoldenTicketsToRestore : tickets.SilverTicketsToRestore;
    }

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        _timer.Add(countdown);
        return
        [
            new("Picture", Rect.At(310, 60, 240, 200)) { _picture },
            new("Description", Rect.At(60, 270, 740, 160)) { _description },
            _timer,
            Parts.Button(Rect.At(250, 530, 360, 120), new(Text("BUTTON_OK").ToUpper(Texts)), () => Close()),
        ];
    }
}
