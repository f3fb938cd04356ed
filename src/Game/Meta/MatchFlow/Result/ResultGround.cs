using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;
using SkiaSharp;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>Draws the background of the result page: a golden sky after a victory, a cool one after a defeat.</summary>
public sealed class ResultGround : Behaviour, ICover
{
    private SkyLook _sky = new(true, 0);

    /// <summary>Sets the result that the sky shows.</summary>
    /// <param name="light">
    /// The height of the light from which the rays come. The rays don't move, because drawing them anew would take too long.
    /// </param>
    public void Show(bool won, float light) => _sky = new(won, light);

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter) => painter.Draw(_sky = (SkyLook)_sky.Fit(Rect.Width, Rect.Height));

    private sealed record SkyLook(bool Won, float Light) : Look
    {
        private static readonly SKColor Orange = Palette.Rgb(0xF2783A);

        public override bool IsOpaque => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            if (Won)
            {
                canvas.Fill(new Box(0, 0, Width, Height / 2), new(Palette.Rgb(0xFFC63A), Orange));
                canvas.Fill(new Box(0, Height / 2 - 1, Width, Height / 2 + 1), new(Orange, Palette.Rgb(0x7A2A8E)));
            }
            else canvas.Fill(new Box(0, 0, Width, Height), new(Palette.Rgb(0x8FA2C8), Palette.Rgb(0x33458C)));
            canvas.Glow(540, Light, 520, Palette.Rgb(0xFFF8C8).Fade(Won ? 0.95f : 0.4f));
            canvas.Rays(540, Light, 1500, 20, SKColors.White.Fade(0.4f));
        }
    }
}
