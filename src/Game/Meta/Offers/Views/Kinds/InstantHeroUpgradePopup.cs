/*
 * Offers packs for one hero, whose picture stands beside a rising row of round level marks. Fill
 * looks the hero up through the offer's context and keeps him in _hero, which Refresh reads, so
 * the lookup has to come before ChooseFirst. Refresh throws the marks away and builds them anew
 * for the current Chosen, then shows the discount and the prices. A tap on a mark passes its index
 * to Tap of the base class.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup with cards for a hero who is still at his first level: three packs, each with the level to which it leads.</summary>
public sealed class InstantHeroUpgradePopup(HeroesConfig heroes, HeroesStateData states) : SeveralPacksScreen
{
    private readonly SceneObject _marks = new("Levels", Rect.Fill());
    private HeroConfig _hero = null!;

    protected override void Fill()
    {
        _hero = heroes.GetConfigByHeroId(((InstantHeroUpgradeContext)Offer.Context!).HeroId);
        Present(Palette.Of(_hero.RarityType), new ClassroomLook());
        Stand.Add([_marks, new("Hero", Rect.At(70, 170, 310, 310)) { new Picture(_hero.PreviewSprite) { Floats = true } }]);
        ShowName(Texts.GetLocalization(_hero.NameKey), _hero.RarityType);
        Rewards.Show([.. Offers.GetDeals(Offer).Select(static deal => deal.Rewards)]);
        ChooseFirst();
    }

    protected override void Refresh()
    {
        _marks.Clear();
        var (packs, deals) = (Offers.GetPacks(Offer), Offers.GetDeals(Offer));
        foreach (var (i, pack) in packs.Index())
        {
            var level = GetLevelWith(states.FindById(_hero.Id), pack, reached => heroes.GetLevelDataForNextLevel(reached, _hero.RarityType));
            // Marks are 132 wide and 172 apart, which leaves 40 between them: x is 366, 538, 710
            // and y is 284, 222, 160.
            var mark = new SceneObject($"Level {level}", Rect.At(366 + i * 172, 284 - i * 62, 132, 132))
            {
                new PointerArea(() => Tap(i)),
                new Visual(new MarkLook(level, i == Chosen)),
            };
            _marks.Add(mark);
            // The mark is a new object after each Refresh, so the chosen one pops again whenever
            // the row is rebuilt.
            if (i == Chosen) mark.Pop();
        }
        // Follows the choice, as the marks themselves show only a level and no discount.
        ShowDiscount(packs[Chosen].Discount);
        ShowPrices(deals, Chosen);
    }

    private sealed record MarkLook(int Level, bool IsChosen) : Look
    {
        protected override (float Sides, float Below) Overhang => (20, 20);

        public override void Paint(Painter painter)
        {
            var radius = Width / 2;
            if (IsChosen) painter.Canvas.Shadow(Box.Circle(radius, radius, radius + 6), Palette.YellowText, 10);
            // Later discs cover the middle of earlier ones, so the order matters. With a width of
            // 132 the radii are 66, 59 and 51, which leaves an ink ring of 7 and a white one of 8.
            painter.Canvas.Fill(Box.Circle(radius, radius, radius), Palette.Ink);
            painter.Canvas.Fill(Box.Circle(radius, radius, radius - 7), SKColors.White);
            painter.Canvas.Fill(Box.Circle(radius, radius, radius - 15), (IsChosen ? Palette.Yellow : Palette.Blue).Face);
            painter.Write($"{Level}", radius, radius + 20, Lettering.Loud(58), TextAlign.Centre);
        }
    }

    private sealed record ClassroomLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x8FD8FF), Palette.Rgb(0x4FA0E8)));
            var board = new Box(60, 100, Width - 120, 330, 14);
            canvas.Fill(board.Inflate(24), Palette.Ink);
            canvas.Fill(board.Inflate(18), new(Palette.Rgb(0xC98A4C), Palette.Rgb(0x8A5326)));
            canvas.Fill(board, new(Palette.Rgb(0x3E8A62), Palette.Rgb(0x245C42)));
            // Both ends of a dash lie on the line y = 386 - (X - 350) * 0.36, because x - 337
            // equals (x + 13) - 350. Dashes and gaps both span 13, so the chalk line climbs
            // evenly.
            for (var x = 350; x < 800; x += 26) canvas.Line(x, 386 - (x - 350) * 0.36f, x + 13, 386 - (x - 337) * 0.36f, 7, SKColors.White.Fade(0.7f));
            canvas.Fill([new(852, 350), new(892, 396), new(866, 396), new(866, 424), new(838, 424), new(838, 396), new(812, 396)], SKColors.White.Fade(0.35f));
        }
    }
}
