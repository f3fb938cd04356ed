using Corvane.Data.Records.Offers;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views;

/// <summary>The popup of an offer from the table offers.json. Each kind of offer has a class of its own.</summary>
public abstract class OfferScreen : OfferPopup
{
    public required OffersService Offers { protected get; init; }

    protected IdleOfferInfo Offer { get; private set; } = null!;

    public void Initialize(IdleOfferInfo offer)
    {
        (Offer, AnalyticsName) = (offer, offer.Context is ISubProductKey card ? $"{offer.Id}_{card.GetSubProductKey(0)}" : offer.Id);
        Offers.MarkSeen(offer);
        Fill();
    }

    /// <summary>Fills the popup with the stage, rewards and prices of <see cref="Offer"/>.</summary>
    protected abstract void Fill();

    /// <summary>Sets the popup's title, colours and end, and the background of its stage.</summary>
    protected void Present(Tones mood, OfferStageLook? ground = null)
    {
        Present(Texts.GetLocalization(Offers.GetFullData(Offer).LocalizationKey), mood, Offers.ActiveEndsAt(Offer));
        if (ground is not null) Stand.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(ground) });
    }

    /// <summary>Shows the rewards and the price of an offer that has only one pack.</summary>
    protected void ShowPack()
    {
        var deal = Offers.GetDeals(Offer)[0];
        ShowDiscount(Offers.GetPacks(Offer)[0].Discount);
        ShowGoods(deal);
        ShowPrices([deal]);
    }
}
