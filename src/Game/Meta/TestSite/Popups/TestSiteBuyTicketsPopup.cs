using Corvane.Data;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Shop;
using Corvane.Services.Ads;
using Corvane.Ui;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.TestSite.Popups;

/// <summary>
/// The popup in which the player gets one more ticket, for gems or for a short break. It closes with <see cref="ClosingResult.Buy"/> once he has it.
/// </summary>
public sealed class TestSiteBuyTicketsPopup(
    TestSitePass pass,
    TestSiteTicketsService tickets,
    PremiumStatusController premium,
    RewardedBreaks breaks,
    Func<Button, Deal, PriceButton> createPrice) : FramedPopup(820, 860)
{
    private readonly Label _text = new("", Lettering.Plain(40)) { Wraps = true }, _more = new("", Lettering.Plain(40));
    private readonly Button _watch = new(new());
    private SceneObject _buy = null!;

    /// <summary>
    /// Whether tickets come for short breaks, too. With the premium status they don't, unless breaks are free for the player: he gets more tickets
    /// instead.
    /// </summary>
    private bool HasBreaks => breaks.AreFree || !premium.Active;

    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood, Ends) = (Texts.GetLocalization("BUY_TICKETS", "TestSite"), Palette.Green, pass.EndTime);
        _more.Text = Texts.GetLocalization("MORE_AT_MIDNIGHT", "TestSite");
        var buy = new Button(new() { Lip = 14, Radius = 40 });
        var price = createPrice(buy, new("ts_ticket", new InventoryItem(EInventoryType.TestSiteTicket, 1))
        {
            Price = new(EInventoryType.HardCurrency, tickets.Config.TicketBuyPrice),
            Ends = pass.EndTime,
            IsLeft = () => !tickets.IsFull,
        });
        price.OnBought += _ => Close(ClosingResult.Buy);
        _watch.Clicked += () => Forget(Watch());
        return
        [
            Parts.Show(Rect.At(24, 40, 772, 380), new StageLook(Palette.Green), new SceneObject("Ticket", Rect.At(246, 50, 280, 280))
            {
                new Picture("items/test-site-ticket") { Floats = true },
            }, Parts.Text(Rect.At(530, 220, 180, 100), "+1", Lettering.Loud(80))),
            new("Text", Rect.At(50, 436, 720, 108)) { _text },
            new("More", Rect.At(50, 548, 720, 56)) { _more },
            _buy = new("Buy ticket", Rect.At(420, 640, 350, 140)) { buy, price },
            new("Watch", Rect.At(50, 640, 350, 140)) { _watch },
        ];
    }

    protected override void OnStart()
    {
        base.OnStart();
        // Tickets and breaks may come back while the popup is open.
        KeepTrue(Show, () => (tickets.IsFull, tickets.TicketsToRestore, tickets.NextRestore, tickets.AdsTicketsLeft, HasBreaks));
    }

    private void Show()
    {
        _text.Text = Texts.GetLocalization(tickets.IsFull ? "TICKETS_FULL" : "BUY_TICKETS_TEXT", "TestSite");
        // If the test site closes before, no more tickets come.
        _more.Object.Active = tickets.TicketsToRestore > 0 && tickets.NextRestore < pass.EndTime;
        // Once the breaks are used up, their button stays, so that the price in gems never comes to lie under a hand that takes one ticket after another.
        var left = tickets.AdsTicketsLeft;
        var name = breaks.AreFree ? Text("BUTTON_FREE") : Texts.GetLocalization("BREAK_TICKET", "TestSite");
        _watch.Look = new($"{name.ToUpper(Texts)} ({left}/{tickets.Config.TicketsForAdsWatchingLimit})")
        {
            Picture = breaks.Sign, Tones = Palette.Blue, Lip = 14, Radius = 40, TextSize = 50,
        };
        _watch.Interactable = !tickets.IsFull && left > 0;
        _watch.Object.Active = HasBreaks;
        _buy.Rect!.Put(new(HasBreaks ? 420 : 210, 640), new(HasBreaks ? 350 : 400, 140));
    }

    private async Task Watch()
    {
        if (!await breaks.Take(AdPlacement.TestSiteTicket) || tickets.AdsTicketsLeft == 0) return;
        tickets.AddTicketsOnAdsReward();
        Close(ClosingResult.Buy);
    }
}
