using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>Several packs, each with its own price. A tap chooses what is looked at; what was taken is gone, and the others stay.</summary>
public abstract class SeveralPacksScreen : OfferScreen
{
    protected int Chosen { get; private set; }

    protected void Choose(int pack)
    {
        Chosen = pack;
        Refresh();
    }

    /// <summary>The first one that is left.</summary>
    protected void ChooseFirst() => Choose(Math.Max(0, Offers.GetDeals(Offer).ToList().FindIndex(deal => Purchases.Check(deal) != EPurchase.SoldOut)));

    /// <summary>Shows the packs as they are now.</summary>
    protected abstract void Refresh();

    protected sealed override async Task OnBought(Receipt receipt)
    {
        var goesOn = Offers.GetActive().Contains(Offer);
        if (goesOn) ChooseFirst();
        await Checkout.Show(receipt);
        if (!goesOn) Close(ClosingResult.Buy);
    }
}
