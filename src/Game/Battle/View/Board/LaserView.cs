/*
 * Stretches one prepared beam picture from the laser's start towards its end, reading both points
 * again on each draw, so the beam follows a laser that moves.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;

namespace Corvane.Battle.View.Board;

/// <summary>Draws a <see cref="Laser"/> as a pulsing beam.</summary>
public sealed class LaserView(BattleLooks looks, Laser laser) : Behaviour, IWorldDraw
{
    private const float Length = 240;

    private readonly Sprite _beam = looks.Atlas.Get(new LaserLook(Length, Palette.Rgb(0x3FA0FF), Palette.Rgb(0x6FD8FF)));

    public void Draw(WorldPainter painter)
    {
        var (from, to) = (painter.ToCanvas(laser.From), painter.ToCanvas(laser.To));
        var (x, y) = (to.X - from.X, to.Y - from.Y);
        var breath = 1 + 0.15f * Stage.Clock.Time.Swing(20);
        // The picture is made 240 long, so two ends 480 apart on the canvas stretch it by 2.
        painter.Sprites.AddStretched(_beam, from.X, from.Y, MathF.Sqrt(x * x + y * y) / Length, breath, MathF.Atan2(y, x));
    }
}
