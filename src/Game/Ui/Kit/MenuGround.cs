using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>What lies behind the pages of the menu: a sky of one colour in which small signs drift.</summary>
/// <param name="sign">A picture that fits the page.</param>
public sealed class MenuGround(string sign) : Behaviour, ICover
{
    private const float Column = 160, Row = 150, Period = 2 * Row, UnitsPerSecond = 12;

    private readonly SignLook _sign = new(sign);
    private Look _sky = new SkyLook();

    public bool Hides(float alpha) => alpha >= 1;

    public void Draw(Painter painter)
    {
        painter.Draw(_sky = _sky.Fit(Rect.Width, Rect.Height));
        // After one period, the pattern jumps back unseen.
        var drift = (float)(Stage.Clock.RealTime * UnitsPerSecond % Period);
        for (var row = -2; row * Row < Rect.Height + Row; row++)
            for (var x = row % 2 == 0 ? 0 : Column / 2; x < Rect.Width + Column / 2; x += Column)
                painter.Draw(_sign, x, row * Row + drift);
    }

    private sealed record SkyLook : Look
    {
        public override bool IsOpaque => true;

        protected override (float Sides, float Below) Overhang => (0, 0);

        public override void Paint(Painter painter)
        {
            painter.Canvas.Fill(new Box(0, 0, Width, Height), Palette.Menu);
            painter.Canvas.Glow(Width / 2, 500, 900, SKColors.White.Fade(0.18f));
        }
    }

    private sealed record SignLook(string Picture) : Artwork
    {
        public override SKRect Measure(Assets assets) => Box.Centred(0, 0, 100, 100);

        public override void Paint(Painter painter)
        {
            painter.Canvas.RotateDegrees(-18);
            painter.Picture(Picture, 0, 0, 78, 0.07f, Filters.White);
        }
    }
}
