using Corvane.Data.Records.Offers;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views;

/// <summary>The popup of an offer of the table.</summary>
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

    protected abstract void Fill();

    protected void Present(Tones mood, OfferStageLook? ground = null)
    {
        Present(Texts.GetLocalization(Offers.GetFullData(Offer).LocalizationKey), mood, Offers.ActiveEndsAt(Offer));
        if (ground is not null) Stand.Add(new SceneObject("Ground", Rect.Fill()) { new Visual(ground) });
    }

    /// <summary>For an offer that has only one pack.</summary>
    protected void ShowPack()
    {
        var deal = Offers.GetDeals(Offer)[0];
        ShowDiscount(Offers.GetPacks(Offer)[0].Discount);
        ShowGoods(deal);
        ShowPrices([deal]);
    }
}
