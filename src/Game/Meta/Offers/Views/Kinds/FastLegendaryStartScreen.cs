/*
 * Sells packs of cards for one tower as a staircase of cards that climbs to the right. Fill sets
 * the stage, adds the empty container _packs and hands over to ChooseFirst of the base class.
 * Refresh clears that container and rebuilds the cards from the offer, the tower's state and
 * Chosen, then shows the prices, so it can run again after a change of choice.
 */
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>
/// The popup with cards for a legendary tower that is still at its first level. The player buys one of three packs; each shows the level to which it
/// leads.
/// </summary>
public sealed class FastLegendaryStartScreen(TowersConfig towers, CharactersStateData states, ItemCards cards) : SeveralPacksScreen
{
    private readonly SceneObject _packs = new("Packs", Rect.Fill());

    protected override float StageHeight => HighStage;

    protected override void Fill()
    {
        Present(Palette.Blue, new RunwayLook());
        Stand.Add(_packs);
        ChooseFirst();
    }

    protected override void Refresh()
    {
        _packs.Clear();
        var packs = Offers.GetPacks(Offer);
        var state = states.FindById(((FastStartContext)Offer.Context!).TowerId);
        foreach (var (i, pack) in packs.Index())
        {
            // The lookup names the legendary rarity outright instead of reading the tower's own,
            // so the context has to hold a legendary tower.
            var level = GetLevelWith(state, pack, reached => towers.GetLevelDataForNextLevel(reached, ERarityType.Legendary));
            var look = cards.LookOf(pack.Rewards[0], state) with { Level = Texts.Level(level), IsChosen = i == Chosen, Sign = null };
            // Cards stand 252 + 50 = 302 apart, and each is 56 higher than the one before: x is
            // 44, 346, 648 and y is 280, 224, 168.
            _packs.Add(new SceneObject($"Pack {i + 1}", Rect.At(44 + i * (PackCard.Width + PackCard.Gap), 280 - i * 56, PackCard.Width, PackCard.Height))
            {
                // PackCard reads Rewards[1] as the gold, so a pack needs two rewards here. The
                // empty level name leaves out its arrow row; the card's look carries the level
                // already.
                new PackCard(new(look), pack, $"×{pack.Rewards[0].Count}", Palette.Yellow, "", Texts, reward => Tap(i, reward)),
            });
        }
        ShowPrices(Offers.GetDeals(Offer), Chosen);
    }

    private sealed record RunwayLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x3C9CFA), Palette.Rgb(0xBFEAFF)));
            for (var i = 0; i < 7; i++) canvas.Line(60 + i * 150, 200 - i % 3 * 60, 190 + i * 150, 150 - i % 3 * 60, 10, SKColors.White.Fade(0.45f));
            canvas.Fill([new(0, 520), new(Width, 260), new(Width, Height), new(0, Height)], Palette.Yellow.Face);
            canvas.Line(0, 520, Width, 260, 10, Palette.Ink);
            canvas.Line(0, 532, Width, 272, 8, SKColors.White.Fade(0.6f));
        }
    }
}
