/*
 * Reveals a legendary tower by drawing two curtains aside. Fill takes the tower from the offer's
 * context, places its picture, and then adds a curtain over each half of the stage with an
 * animation of its own. The name, the description and the pack are shown without waiting for the
 * curtains. TheatreLook paints the backdrop, and CurtainLook paints either curtain, mirrored where
 * the side matters.
 */
using Corvane.Config.Cards;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup with cards of a legendary tower that the player doesn't have: the curtains open, and there it stands.</summary>
public sealed class RatingOpenLegendaryScreen(TowersConfig towers) : OfferScreen
{
    protected override void Fill()
    {
        var tower = towers.GetConfigByTowerId(((LegendaryHotContext)Offer.Context!).TowerId);
        Present(Palette.Red, new TheatreLook());
        // Added before the curtains, which have to cover it until they open.
        Stand.Add(new SceneObject("Legend", Rect.At(272, 74, 400, 400)) { new Picture(tower.TowerUpgradeSprite) { Floats = true } });
        // The sign picks the half of the stage and later the direction of the slide: -1 goes to
        // the left, 1 to the right.
        foreach (var side in new[] { -1, 1 })
        {
            var curtain = new SceneObject("Curtain", Rect.At(side < 0 ? 0 : StageWidth / 2, 0, StageWidth / 2, LowStage - 100))
            {
                new Visual(new CurtainLook(side > 0)),
            };
            Stand.Add(curtain);
            // A curtain is half a stage wide and shrinks about its middle to 0.36 of that. Its
            // half width falls from 0.25 to 0.09 of the stage, so a shift by the difference, 0.16,
            // keeps the outer edge at the stage's side. A change of the scale needs a new shift.
            var rest = curtain.Rect!.Position;
            // Gathers the curtain at its side of the stage.
            curtain.Play(new Sequence().Wait(0.45f).Then(
                curtain.ScaleTo(new System.Numerics.Vector2(0.36f, 1), 0.7f, Ease.InOutSine),
                curtain.MoveTo(rest + new System.Numerics.Vector2(side * StageWidth * 0.16f, 0), 0.7f, Ease.InOutSine)));
        }
        ShowName(Texts.GetLocalization(tower.NameKey), tower.RarityType, Texts.GetLocalization(tower.ShortDescriptionKey));
        ShowPack();
    }

    private sealed record TheatreLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0x7A3AA8), Palette.Rgb(0x3A1660)));
            // A beam of light that widens from 120 at the top to 600 at the bottom and fades on
            // its way down.
            canvas.Fill(
                [new(Width / 2 - 60, 0), new(Width / 2 + 60, 0), new(Width / 2 + 300, Height), new(Width / 2 - 300, Height)],
                new(SKColors.White.Fade(0.6f), SKColors.White.Fade(0.1f)));
            canvas.Rays(Width / 2, 260, 600, 18, Palette.Rgb(0xFFE9A0).Fade(0.4f));
            canvas.Glow(Width / 2, 260, 330, Palette.Rgb(0xFFF6D0).Fade(0.9f), Palette.Rgb(0xFFE9A0).WithAlpha(0));
        }
    }

    private sealed record CurtainLook(bool IsRight) : Look
    {
        private const int Folds = 6;

        protected override (float Sides, float Below) Overhang => (4, 4);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // The two clips below stay in force until Restore, so the folds and the edge have to
            // be painted between these calls.
            canvas.Save();
            // Rounds only the corner that lies in a corner of the stage.
            canvas.Clip(new Box(IsRight ? -60 : 0, 0, Width + 60, Height + 60, OfferStageLook.Radius));
            // Both clips apply together. For the right curtain the rounded box spans x -60 to
            // Width, so its left and lower corners fall outside this rectangle and only the upper
            // right one shows. This holds while the radius is at most 60.
            canvas.ClipRect(new(0, 0, Width, Height));
            var fold = Width / Folds;
            for (var i = 0; i < Folds; i++)
            {
                // One unit wider than the fold, so that no thin gap shows between neighbours when
                // the width doesn't divide evenly. The clip cuts the surplus of the last fold.
                canvas.Fill(new Box(i * fold, 0, fold + 1, Height), new(Palette.Rgb(0xF0484E), Palette.Rgb(0xB01E34)));
                canvas.Fill(new Box(i * fold, 0, fold * 0.3f, Height), Palette.Rgb(0x7E1028).Fade(0.6f));
                canvas.Fill(new Box(i * fold + fold * 0.55f, 0, fold * 0.18f, Height), SKColors.White.Fade(0.18f));
            }
            // Marks the inner edge, where the curtains meet: the left side of the right curtain
            // and the right side of the left one. It comes after the folds, which would cover it.
            canvas.Fill(new Box(IsRight ? 0 : Width - 6, 0, 6, Height), Palette.Ink);
            canvas.Restore();
        }
    }
}
