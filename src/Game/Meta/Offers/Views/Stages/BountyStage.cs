/*
 * Hangs up to three swaying posters on a board of planks. Compose pairs each reward with the entry
 * of the same index in Posters, makes a tap on the poster ask about that reward, and hands its
 * sway to Move, which the base class starts after everything is added. Unlike things that use
 * Come, the posters are there from the start and don't wait for the popup to open.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Stages;

/// <summary>The stage of the bounty pack: wanted posters of three villains, each with the reward that is paid for him.</summary>
internal sealed class BountyStage(IReadOnlyList<GoodsLook> goods) : OfferStage(goods)
{
    /// <summary>
    /// The index is that of the reward, so the first one gets the large poster in the middle. With
    /// two rewards, the right poster is missing; with none, the board stays empty.
    /// </summary>
    private static readonly (string Villain, float X, float Y, float Turn, float Size)[] Posters =
        [("bosses/butcher", 472, 310, 2, 1.12f), ("bosses/zombie-kong", 190, 330, -5, 0.96f), ("bosses/hypno", 754, 330, 4, 0.96f)];

    public override Tones Mood => Palette.Red;

    protected override OfferStageLook Ground => new BoardLook();

    protected override IEnumerable<SceneObject> Compose()
    {
        // The poster in the middle comes last, because it hangs over the others.
        for (var i = Math.Min(Goods.Count, Posters.Length) - 1; i >= 0; i--)
        {
            var (villain, x, y, turn, size) = Posters[i];
            var poster = new SceneObject($"Poster {i + 1}", Rect.At(x - 124, y - 196, 248, 392))
            {
                new Visual(new PosterLook(villain, Goods[i].Picture, Goods[i].Amount)),
            };
            // Explained changes the poster itself and returns it, so the result can be dropped.
            Explained(poster, i);
            poster.Transform.Scale = size;
            // Set before the tween is made, as one end of the sway. The middle poster swings
            // between 2 and -0.5 degrees. Each swing takes 1.3, 1.5 or 1.7 seconds by index, so
            // the posters drift out of step.
            poster.Transform.Angle = turn;
            // The posters hang on one nail each and sway.
            yield return Move(poster, poster.TurnTo(turn - 2.5f, 1.3f + 0.2f * i, Ease.InOutSine).Repeat(returning: true));
        }
    }

    private sealed record PosterLook(string Villain, string Reward, string Amount) : Look
    {
        protected override (float Sides, float Below) Overhang => (24, 30);

        public override void Paint(Painter painter)
        {
            var (canvas, paper) = (painter.Canvas, new Box(0, 0, Width, Height, 8));
            canvas.Shadow(paper.Lower(8), Palette.Ink.Fade(0.45f), 7);
            canvas.Fill(paper, new(Palette.Rgb(0xFFF2D0), Palette.Rgb(0xEACB92)), 5, Palette.Ink);
            var picture = new Box(24, 44, Width - 48, 232, 6);
            canvas.Fill(picture, new(Palette.Rgb(0xC99A5E), Palette.Rgb(0x9A6A38)));
            // The clip cuts off what the villain's picture shows beyond its frame. It ends before
            // the reward is drawn, which lies below the frame.
            canvas.Save();
            canvas.Clip(picture);
            painter.Picture(Villain, Width / 2, 172, 218);
            canvas.Restore();
            painter.Picture(Reward, 62, 334, 82);
            // From x 106, the limit of Width - 122 leaves 126 units on a poster 248 wide, which
            // ends 16 before its right edge.
            painter.Write(Amount, 106, 350, Lettering.Loud(46), TextAlign.Left, Width - 122);
            canvas.Fill(Box.Circle(Width / 2, 20, 16), Palette.Ink);
            canvas.Fill(Box.Circle(Width / 2, 20, 11), Palette.Red.Face);
        }
    }

    private sealed record BoardLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0xB06A3C), Palette.Rgb(0x7A4224)));
            for (var y = 0; y < Height; y += 94)
            {
                // A dark line with a light one 7 below it makes the seam between two planks.
                canvas.Line(0, y, Width, y, 6, Palette.Ink.Fade(0.4f));
                canvas.Line(0, y + 7, Width, y + 7, 4, SKColors.White.Fade(0.16f));
            }
        }
    }
}
