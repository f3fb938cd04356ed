using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Worlds;
using SkiaSharp;

namespace Corvane.Battle.View.Board;

/// <summary>Draws a plane over the road, with its shadow on the towers.</summary>
public sealed class PlaneView(BattleLooks looks) : Behaviour, IWorldDraw
{
    private const float Size = 250, Height = 120;

    /// <summary>
    /// The angle by which the picture is turned, in radians. It shows the plane flying to the upper right, but it flies to the left.
    /// </summary>
    private const float Turn = -0.75f * MathF.PI;

    private readonly Sprite _plane = looks.Atlas.Get(new PictureArt("props/plane", Size));

    public void Draw(WorldPainter painter)
    {
        var (place, sway) = (painter.ToCanvas(Transform.Position), 0.05f * Stage.Clock.Time.Swing(9));
        painter.Sprites.Add(_plane, place.X, place.Y + Height, 0.6f, Turn, SKColors.Black, 0.3f);
        painter.Sprites.Add(_plane, place.X, place.Y, angle: Turn + sway);
    }
}
