/*
 * Puts a button on the battle tab that opens the running offer with the earliest end. When the
 * countdown expires, the service drops ended offers and raises Changed, and Refresh then hides the
 * button or moves the countdown to the next offer.
 */
using Corvane.Engine.Scene;
using Corvane.Meta.Menu;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using Corvane.Ui.Widgets;

namespace Corvane.Meta.Offers.Views;

/// <summary>The running offer that ends first, with its time.</summary>
public sealed class OfferButton(OffersService offers, OfferScreens screens, LocalizationManager texts, Countdown countdown) : BattleTabWidget
{
    public override Rect Place => Rect.At(907, 682, 148, 160);

    public override bool IsShown => offers.GetActive().Count > 0;

    protected override void OnAwake()
    {
        Object.Add(new Button(new(texts.GetLocalization("OFFERS_TITLE", "Ui").ToUpper(texts)) { Picture = "items/offer", Tones = Palette.Orange, Lip = 10, Radius = 34 }, Open));
        Object.Add(new SceneObject("Time", Rect.At(-16, 160, 180, 44)) { countdown });
        countdown.Expired += offers.BringUpToDate;
        offers.Changed += Refresh;
        Refresh();
    }

    protected override void OnDestroyed() => offers.Changed -= Refresh;

    private void Refresh()
    {
        Object.Active = IsShown;
        // Min throws on an empty list of times, so the end is only read while an offer runs.
        if (IsShown) countdown.Until = offers.GetActive().Min(offers.ActiveEndsAt);
    }

    private void Open()
    {
        // MinBy gives null when no offer is left, and the tap then does nothing.
        if (offers.GetActive().MinBy(offers.ActiveEndsAt) is { } offer)
            Stage.Errors.Forget(nameof(OfferScreen), screens.Open(offer));
    }
}
