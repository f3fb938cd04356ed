using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Ui.Guides;

/// <summary>Draws yellow arrows that bob above the <see cref="Targets"/>, each a little later than the one before.</summary>
internal sealed class GuideArrows : Behaviour, IDraw
{
    private static readonly ArrowLook Look = new();

    public IReadOnlyList<SceneObject> Targets { get; set; } = [];

    public void Draw(Painter painter)
    {
        for (var i = 0; i < Targets.Count; i++)
        {
            if (Targets[i] is not { IsAlive: true, Rect: { } rect }) continue;
            var place = Rect.PlaceOf(rect, new(rect.Width / 2, 0));
            var bob = 10 * Stage.Clock.RealTime.Swing(6, -0.6 * i);
            painter.Draw(Look, place.X, place.Y - 12 + bob);
        }
    }

    /// <summary>The picture of an arrow that points down. Its tip is at the origin.</summary>
    private sealed record ArrowLook : Artwork
    {
        public override SKRect Measure(Assets assets) => new(-60, -104, 60, 14);

        public override void Paint(Painter painter) => painter.Canvas.Fill(
            [new(0, 0), new(-44, -44), new(-20, -44), new(-20, -90), new(20, -90), new(20, -44), new(44, -44)], Palette.Yellow.Face, 6, Palette.Ink);
    }
}
