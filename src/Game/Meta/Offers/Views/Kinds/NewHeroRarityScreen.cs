/*
 * Presents a hero behind a door that opens while he grows to full size. Fill places the hero, the
 * door and the luggage, starts two separate animations whose waits are tuned to each other, and
 * then shows the name and the pack. HouseLook paints the wall and the bright doorway at fixed
 * coordinates that the door's rectangle has to match.
 */
using System.Numerics;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Data.Records.Offers;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Kinds;

/// <summary>The popup with cards of a hero that the player doesn't have: a door opens, and the hero moves in.</summary>
public sealed class NewHeroRarityScreen(HeroesConfig heroes) : OfferScreen
{
    protected override void Fill()
    {
        var hero = heroes.GetConfigByHeroId(((NewHeroRarityContext)Offer.Context!).HeroId);
        // Legendary heroes get orange here instead of the colour that Palette.Of gives for their
        // rarity.
        Present(hero.RarityType == ERarityType.Legendary ? Palette.Orange : Palette.Of(hero.RarityType), new HouseLook());
        var person = new SceneObject("Hero", Rect.At(272, 84, 400, 400)) { new Picture(hero.PreviewSprite) { Floats = true } };
        var door = new SceneObject("Door", Rect.At(314, 60, 316, 470)) { new Visual(new DoorLook()) };
        Stand.Add([person, door, new("Luggage", Rect.At(110, 296, 180, 180)) { new Picture("props/luggage") }]);
        // At full size he is 400 wide and the door only 316, so he would stick out at its sides.
        // At 0.4 he is 160 wide and fits behind it.
        person.Transform.Scale = 0.4f;
        person.Play(new Sequence().Wait(0.6f).Then(person.ScaleTo(1, 0.4f, Ease.Back)));
        // The hero starts at 0.6, when the door has been moving for 0.2. Scaled about its middle,
        // the door shrinks from 316 to about 107; the shift by 206 puts it at x 624 to 732, so it
        // folds away to the right of the doorway.
        door.Play(new Sequence().Wait(0.4f).Then(
            door.ScaleTo(new Vector2(0.34f, 1.06f), 0.5f, Ease.InOutSine),
            door.MoveTo(door.Rect!.Position + new Vector2(206, 0), 0.5f, Ease.InOutSine)));
        ShowName(Texts.GetLocalization(hero.NameKey), hero.RarityType);
        ShowPack();
    }

    private sealed record HouseLook : OfferStageLook
    {
        protected override void PaintInside(Painter painter)
        {
            var canvas = painter.Canvas;
            PaintGround(canvas, new(Palette.Rgb(0xE89A54), Palette.Rgb(0xB8622C)));
            // Odd rows start at -62 and even ones at -124, which shifts them by half a brick.
            // Starting left of the stage leaves no hole at the edge, and bricks of 116 by 48 in
            // cells of 124 by 56 leave joints of 8.
            for (var row = 0; row * 56 < Height; row++)
                for (var x = row % 2 * 62 - 124f; x < Width; x += 124)
                    canvas.Fill(new Box(x + 4, row * 56 + 4, 116, 48, 8), new(Palette.Rgb(0xF6B470).Fade(0.75f), Palette.Rgb(0xD07C3E).Fade(0.75f)));
            // Spans x 306 to 638 and y 46 to 566, so the door at 314 to 630 and 60 to 530 lies
            // within it. The rays below start from its middle, x 472.
            var frame = new Box(306, 46, 332, 520, 14);
            canvas.Fill(frame.Inflate(16), Palette.Ink);
            canvas.Fill(frame.Inflate(10), SKColors.White);
            canvas.Fill(frame, new(Palette.Rgb(0xFFF8D8), Palette.Rgb(0xFFE08A)));
            canvas.Rays(472, 260, 330, 14, SKColors.White.Fade(0.8f));
        }
    }

    private sealed record DoorLook : Look
    {
        public override void Paint(Painter painter)
        {
            var (canvas, door) = (painter.Canvas, new Box(0, 0, Width, Height, 10));
            canvas.Fill(door, Palette.Blue.Face, 6, Palette.Ink);
            foreach (var y in new[] { 36f, 220 })
            {
                canvas.Fill(new Box(44, y, Width - 88, 148, 12), Palette.Blue.Lip.Fade(0.5f));
                canvas.Fill(new Box(52, y + 8, Width - 104, 132, 10), Palette.Blue.Face);
            }
            // The knob is on the left, opposite the side to which the door folds.
            canvas.Fill(Box.Circle(38, 236, 18), Palette.Ink);
            canvas.Fill(Box.Circle(38, 236, 12), Palette.Yellow.Face);
        }
    }
}
