/*
 * Keeps three arrows running along one line through the object's position, evenly spaced in time.
 * DrawSigns works out each arrow's place and opacity from the clock alone, so nothing is stored
 * between draws.
 */
using Corvane.Battle.Components;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Draws three arrows that run over a board, in the direction in which its towers will be pushed.</summary>
public sealed class PushArrowView(BattleLooks looks, BoardCell direction) : Behaviour, IWorldDraw
{
    private const float Reach = 230, Seconds = 1.25f;
    private const int Arrows = 3;

    private readonly Sprite _arrow = looks.Atlas.Get(new ArrowLook());

    public void DrawSigns(WorldPainter painter)
    {
        var place = painter.ToCanvas(Transform.Position);
        // Board y points up and canvas y down, hence the minus: direction (0, 1) gives a quarter
        // turn upwards.
        var angle = MathF.Atan2(-direction.Y, direction.X);
        for (var i = 0; i < Arrows; i++)
        {
            var way = Stage.Clock.Time.Lap(Seconds, i / (double)Arrows);
            var (x, y) = (direction.X * (way - 0.5f) * 2 * Reach, -direction.Y * (way - 0.5f) * Reach);
            // The sine is 0 at both ends of the way, which hides the jump back to the start.
            painter.Sprites.Add(_arrow, place.X + x, place.Y + y, angle: angle, alpha: MathF.Sin(way * MathF.PI));
        }
    }

    private sealed record ArrowLook : Artwork
    {
        private const float Size = 130;

        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, Size + 20, Size + 20);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            // Shifting before scaling keeps the shift in canvas units, so the middle of the
            // 512-unit glyph square lands on the origin.
            canvas.Translate(-Size / 2, -Size / 2);
            canvas.Scale(Size / 512);
            var glyph = painter.Assets.Glyph("arrow-right");
            canvas.Fill(glyph, Palette.Red.Full, 50, Palette.Ink);
        }
    }
}
