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

/// <summary>One more ticket, for gems or for a short break. It closes with <see cref="ClosingResult.Buy"/> when the player has it.</summary>
public sealed class TestSiteBuyTicketsPopup(
    TestSiteTicketsService tickets, PremiumStatusController premium, RewardedBreaks breaks, Func<Button, Deal, PriceButton> createPrice) : FramedPopup(820, 860)
{
    protected override IEnumerable<SceneObject> ComposeContent()
    {
        (Title, Mood) = (Texts.GetLocalization("BUY_TICKETS", "TestSite"), Palette.Green);
        var buy = new Button(new() { Lip = 14, Radius = 40 });
        var price = createPrice(buy, new("ts_ticket", new InventoryItem(EInventoryType.TestSiteTicket, 1))
        {
            Price = new(EInventoryType.HardCurrency, tickets.Config.TicketBuyPrice),
            IsLeft = () => !tickets.IsFull,
        });
        price.OnBought += _ => Close(ClosingResult.Buy);
        // Premium players have more tickets, and no breaks.
        var canWatch = !tickets.IsFull && !tickets.HasMaxAdsTicketsGot && (breaks.AreFree || !premium.Active);
        yield return Parts.Show(Rect.At(24, 40, 772, 380), new StageLook(Palette.Green), new SceneObject("Ticket", Rect.At(246, 50, 280, 280))
        {
            new Picture("items/test-site-ticket") { Floats = true },
        });
        yield return Parts.Sentence(
            Rect.At(50, 440, 720, 160), Texts.GetLocalization(tickets.IsFull ? "TICKETS_FULL" : "BUY_TICKETS_TEXT", "TestSite"), Lettering.Plain(40));
        yield return new("Buy ticket", canWatch ? Rect.At(420, 640, 350, 140) : Rect.At(210, 640, 400, 140)) { buy, price };
        if (!canWatch) yield break;
        var look = new ButtonLook(breaks.AreFree ? Text("BUTTON_FREE").ToUpper(Texts) : Texts.GetLocalization("BREAK_TICKET", "TestSite").ToUpper(Texts))
        {
            Picture = breaks.Sign, Tones = Palette.Blue, Lip = 14, Radius = 40, TextSize = 50,
        };
        yield return new("Watch", Rect.At(50, 640, 350, 140)) { new Button(look, () => Stage.Errors.Forget(nameof(AdPlacement.TestSiteTicket), Watch())) };
    }

    private async Task Watch()
    {
        if (!await breaks.Take(AdPlacement.TestSiteTicket) || tickets.HasMaxAdsTicketsGot) return;
        tickets.AddTicketsOnAdsReward();
        Close(ClosingResult.Buy);
    }
}
