/*
 * Sells the golden ticket of the weekly event. The content is composed from the controller's
 * state: the time left, the current day and the ticket's price. A tap on the button passes a deal
 * to the checkout, which grants the ticket through the controller.
 */
using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;
using SkiaSharp;

namespace Corvane.Meta.Activities.Week;

/// <summary>The popup in which the player buys the golden ticket of the weekly event.</summary>
public sealed class MetaGameQuestActivityPurchaseScreen(
    MetaGameQuestController week, Checkout checkout, ClockPill clock, DateTimeService dateTime) : FramedPopup(860, 960)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Text("EVENT_TICKET"), Palette.Yellow);
        // The controller gives the time left, so it is turned into a fixed moment once. The clock
        // then counts down to the same end as the popup.
        var end = dateTime.Now + week.BeforeActivityEndTime;
        (Ends, clock.Until) = (end, () => end);
        // On the last day, all days are open without the ticket, so its text is another one.
        var text = week.Today == MetaGameQuestController.Days - 1 ? "EVENT_TICKET_LAST_DAY" : "EVENT_TICKET_TEXT";
        return
        [
            new("Stage", Rect.At(24, 24, 812, 500))
            {
                new Visual(new StageLook(Palette.Purple)),
                new SceneObject("Rays", Rect.Fill(6, 6, 6, 6)) { new Rays(SKColors.White.WithAlpha(80)) { Radius = 560 } },
                new SceneObject("Ends", Rect.At(532, 406, 256, 70)) { clock },
            },
            Parts.Picture(Rect.At(250, 90, 360, 360), "items/golden-ticket"),
            Parts.Sentence(Rect.At(60, 550, 740, 160), Text(text), Lettering.Plain(44)),
            Parts.Button(
                Rect.At(60, 756, 740, 138), checkout.PutPrice(new ButtonLook(Text("BUTTON_BUY").ToUpper(Texts)) { Lip = 14 }, week.Config.Ticket), Buy),
        ];
    }

    private void Buy()
    {
        // IsLeft reads the controller anew at each call. It turns false when the event ends for
        // the player, or when AddTicket has set the ticket.
        var deal = new Deal("questevent_ticket")
        {
            Price = week.Config.Ticket, IsLeft = () => week is { IsParticipates: true, HasTicket: false }, Grant = week.AddTicket,
        };
        // Without a finished purchase, the popup stays open.
        if (checkout.Buy(deal).IsDone) Close(ClosingResult.Buy);
    }
}
