using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Draws the background of the statistics: the colours of both sides with a barrier between them.</summary>
/// <param name="border">Where the upper side ends, in canvas units.</param>
/// <param name="isPartner">Whether the upper side belongs to a partner, not a rival.</param>
public sealed class StatisticGround(float border, bool isPartner) : Behaviour, ICover
{
    private Look _look = new SidesLook(border, isPartner);

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter) => painter.Draw(_look = _look.Fit(Rect.Width, Rect.Height));

    private sealed record SidesLook(float Border, bool IsPartner) : Look
    {
        public override bool IsOpaque => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Fill(
                new Box(0, 0, Width, Border),
                IsPartner ? new(Palette.Rgb(0x2F9C6E), Palette.Rgb(0x1B5058)) : new(Palette.Rgb(0xB23A58), Palette.Rgb(0x5A1F4A)));
            canvas.Glow(180, 90, 620, SKColors.White.Fade(0.2f));
            canvas.Fill(new Box(0, Border, Width, Height - Border), Palette.Menu);
            canvas.Glow(180, Border + 110, 620, SKColors.White.Fade(0.2f));
            canvas.Fill(new Box(0, Border - 1, Width, 22), Palette.Ink);
            StripesLook.Draw(canvas, new(0, Border + 3, Width, 14));
        }
    }
}
