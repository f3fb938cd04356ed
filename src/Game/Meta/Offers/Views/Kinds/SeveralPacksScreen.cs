using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>
/// The popup of an offer with several packs, each with its own price. A tap selects a pack. If the offer goes on after a purchase, the popup stays
/// open for the other packs.
/// </summary>
public abstract class SeveralPacksScreen : OfferScreen
{
    private readonly SceneObject _medals = new("Medals", Rect.At(PopupWidth - 470, 94, 168, 58));

    /// <summary>The index of the selected pack.</summary>
    protected int Chosen { get; private set; }

    protected override IEnumerable<SceneObject> ComposeContent() => [.. base.ComposeContent(), _medals];

    /// <summary>Selects a pack. If it is selected already, explains the reward that was tapped.</summary>
    protected void Tap(int pack, int reward = 0)
    {
        if (pack != Chosen) Choose(pack);
        else Explain(Offers.GetPacks(Offer)[pack].Rewards[reward]);
    }

    /// <summary>Selects the first pack that isn't sold out.</summary>
    protected void ChooseFirst() => Choose(Math.Max(0, Offers.GetDeals(Offer).ToList().FindIndex(deal => Purchases.Check(deal) != EPurchase.SoldOut)));

    /// <summary>The level that a tower or hero reaches with the cards and the gold of the pack, and the cards that the player already has.</summary>
    protected static int GetLevelWith(ICardState state, OfferPack pack, Func<int, UpgradeLevelData> getPrice)
    {
        var (level, cards, gold) = (state.Level, state.Cards + pack.Rewards[0].Count, pack.Rewards[1].Count);
        while (getPrice(level) is { CardsCount: > 0 } price && price.CardsCount <= cards && price.SoftCurrency <= gold)
            (level, cards, gold) = (level + 1, cards - price.CardsCount, gold - price.SoftCurrency);
        return level;
    }

    /// <summary>Shows the packs as they are now. Called each time a pack is selected.</summary>
    protected abstract void Refresh();

    protected sealed override async Task OnBought(Receipt receipt)
    {
        var goesOn = Offers.GetActive().Contains(Offer);
        if (goesOn) ChooseFirst();
        await Checkout.Show(receipt);
        if (!goesOn) Close(ClosingResult.Buy);
    }

    private void Choose(int pack)
    {
        Chosen = pack;
        Refresh();
        var deal = Offers.GetDeals(Offer)[pack];
        About = deal.Rewards[0];
        ShowMedals(Purchases.GetBonus(deal));
    }

    /// <summary>Shows the medals that come with the selected pack. Null for none.</summary>
    private void ShowMedals(InventoryItem? medals)
    {
        _medals.Clear();
        if (medals is null) return;
        _medals.Add(new SceneObject("Count", Rect.Fill())
        {
            new PointerArea(() => Explain(medals)),
            new Visual(new CurrencyLook("items/medal", $"+{medals.Count}")),
        });
    }
}
