/*
 * Draws up to four wires from one spot, tinted and pulsing by phase. DrawGround reads the Wires
 * object afresh on each call, so changes there show at the next drawing.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using Corvane.Ui.Kit;
using Corvane.Ui.Kit.Figures;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Draws the wires between a tower and its neighbours, on the ground. Each tower draws its own half of the way.</summary>
public sealed class WiresView(BattleLooks looks, Wires wires) : Behaviour, IWorldDraw
{
    private const float Breadth = 79, Height = 69, Foot = 30;

    private static readonly SKColor[] Colours = [Palette.Rgb(0x6FD8FF), Palette.Rgb(0x6FD8FF), Palette.Rgb(0xFF5A3A), Palette.Rgb(0xFFFFFF)];

    private readonly Sprite _across = looks.Atlas.Get(new WireLook(Breadth)), _along = looks.Atlas.Get(new WireLook(Height));

    public void DrawGround(WorldPainter painter)
    {
        var place = painter.ToCanvas(Transform.Position);
        // Phases 1 to 4 pick entries 0 to 3; the clamp keeps others in range, so 0 takes the first
        // colour and 7 the last.
        var colour = Colours[Math.Clamp(wires.Phase, 1, Colours.Length) - 1];
        var light = 0.85f + 0.15f * Stage.Clock.Time.Swing(4 * wires.Phase);
        // Opposite directions share one picture, turned about. Y grows downwards here, so a turn
        // of π/2 points down.
        if (wires.IsRight) Draw(_across, 0);
        if (wires.IsLeft) Draw(_across, MathF.PI);
        if (wires.IsDown) Draw(_along, MathF.PI / 2);
        if (wires.IsUp) Draw(_along, -MathF.PI / 2);

        void Draw(Sprite wire, float angle) => painter.Sprites.Add(wire, place.X, place.Y + Foot, angle: angle, tint: colour, alpha: light);
    }
}
