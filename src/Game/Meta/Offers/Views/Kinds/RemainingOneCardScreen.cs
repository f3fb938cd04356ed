/*
 * Shows the packs of an offer as a centred row of cards and rebuilds the row on each selection.
 * Fill adds the row's container and then calls ChooseFirst, which sets Chosen and calls back into
 * Refresh. Refresh leaves out sold-out packs, so a pack has two numbers: its index in the offer
 * and its place in the row.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Engine.Scene;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup with single cards for three towers that lack just that card for their next level. It stays open until all are bought.</summary>
public sealed class RemainingOneCardScreen(TowersConfig towers, CharactersStateData states, ItemCards cards) : SeveralPacksScreen
{
    private readonly SceneObject _packs = new("Packs", Rect.Fill());

    protected override float StageHeight => HighStage;

    protected override void Fill()
    {
        Present(Palette.Pink, new BrightStageLook(Palette.Pink));
        Stand.Add(_packs);
        ChooseFirst();
    }

    protected override void Refresh()
    {
        _packs.Clear();
        // Keeps each deal's index in the offer, because Chosen, Tap and GetPacks count the
        // sold-out packs too.
        var left = Offers.GetDeals(Offer).Index().Where(pack => Purchases.Check(pack.Item) != EPurchase.SoldOut).ToArray();
        const float step = PackCard.Width + PackCard.Gap;
        // n cards have only n - 1 gaps between them, so one gap is added back to the n steps.
        var start = (StageWidth - left.Length * step + PackCard.Gap) / 2;
        foreach (var (place, (i, deal)) in left.Index())
        {
            var card = deal.Rewards[0];
            var state = states.FindById(card.SubType);
            var price = towers.GetLevelDataForNextLevel(state.Level, towers.GetConfigByTowerId(card.SubType).RarityType);
            var view = new Card(cards.LookOf(card, state) with { IsChosen = i == Chosen, Sign = null, HasBar = true })
            {
                Progress = new(state.Cards / (float)Math.Max(1, price.CardsCount), Texts.Progress(state.Cards, price.CardsCount), false),
            };
            // The next level is written on the card only if the pack's own gold covers the price;
            // gold that the player already has isn't counted.
            _packs.Add(new SceneObject($"Pack {i + 1}", Rect.At(start + place * step, 244, PackCard.Width, PackCard.Height))
            {
                new PackCard(
                    view,
                    Offers.GetPacks(Offer)[i],
                    $"+{card.Count}",
                    Palette.Green,
                    state.Cards + card.Count >= price.CardsCount && deal.Rewards[1].Count >= price.SoftCurrency ? Texts.Level(state.Level + 1) : "",
                    Texts,
                    reward => Tap(i, reward)),
            });
        }
        // ShowPrices gets the place in the shortened row: with pack 0 sold out and Chosen 2, that
        // is 1. A chosen pack that isn't in the row gives -1, which becomes 0.
        ShowPrices([.. left.Select(static pack => pack.Item)], Math.Max(0, Array.FindIndex(left, pack => pack.Index == Chosen)));
    }
}
