using Corvane.Data.Records.Offers;
using Corvane.Engine.Scene;
using Corvane.Meta.Menu.Flow;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views;

/// <summary>An offer that has just come.</summary>
public sealed class OfferScreen(OffersService offers) : OfferPopup
{
    public void Initialize(IdleOfferInfo offer)
    {
        var (full, deal) = (offers.GetFullData(offer), offers.GetDeal(offer));
        var tones = full.Rewards.Count > 0 ? Rewards.TonesOf(full.Rewards[0]) : Palette.Blue;
        Present(Texts.GetLocalization(full.LocalizationKey), tones, new BrightStageLook(tones), offers.ActiveEndsAt(offer));
        Stand.Add(new SceneObject("Thing", Rect.At(302, 120, 340, 340)) { new Picture(full.Rewards.Count > 0 ? Rewards.LookOf(full.Rewards[0]).Picture : "ui/watch-ad") { Floats = true } });
        ShowDiscount(full.Discount);
        ShowGoods(deal);
        ShowPrices([deal]);
    }
}

/// <summary>After a battle, now and then.</summary>
public sealed class OfferNews(OffersService offers, Screens screens) : IMenuNews
{
    public int Order => 60;

    public bool IsDue => offers.GetNext() is not null;

    public Task Show()
    {
        var offer = offers.Begin(offers.GetNext()!);
        return screens.ShowScreenOnMainLayer<OfferScreen>(screen => screen.Initialize(offer));
    }
}
