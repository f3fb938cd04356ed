using Corvane.Config.Cards;
using Corvane.Data;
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

    /// <summary>As far as the cards and the gold of the pack last.</summary>
    protected static int GetLevelWith(ICardState state, OfferPack pack, Func<int, UpgradeLevelData> getPrice)
    {
        var (level, cards, gold) = (state.Level, state.Cards + pack.Rewards[0].Count, pack.Rewards[1].Count);
        while (getPrice(level) is { CardsCount: > 0 } price && price.CardsCount <= cards && price.SoftCurrency <= gold)
            (level, cards, gold) = (level + 1, cards - price.CardsCount, gold - price.SoftCurrency);
        return level;
    }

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
