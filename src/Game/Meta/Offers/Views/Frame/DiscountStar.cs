using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Ui.Kit;
using Corvane.Ui.Texts;
using SkiaSharp;

namespace Corvane.Meta.Offers.Views.Frame;

/// <summary>A red star with the discount of an offer, or how far the offer has grown. It wobbles every few seconds.</summary>
public sealed class DiscountStar(string text) : Behaviour, IDraw, IText
{
    private const float Pause = 4, Seconds = 0.7f, Degrees = 9;

    private DiscountLook _look = new(text);

    string IText.Text => _look.Text;

    /// <summary>The text on the star for a discount.</summary>
    /// <returns>Empty below 2 percent.</returns>
    public static string Write(int percent, LocalizationManager texts) => percent > 1 ? texts.Discount(percent) : "";

    public void Draw(Painter painter)
    {
        var time = (float)(Stage.Clock.RealTime % Pause) / Seconds;
        painter.Canvas.Translate(Rect.Width / 2, Rect.Height / 2);
        if (time < 1) painter.Canvas.RotateDegrees(Degrees * MathF.Sin(time * 3 * MathF.Tau) * (1 - Ease.In(time)));
        if (_look.Radius != Rect.Width / 2) _look = _look with { Radius = Rect.Width / 2 };
        painter.Draw(_look);
    }
}

/// <summary>Draws a red star with a text on it. Its centre is the origin.</summary>
public sealed record DiscountLook(string Text, float Radius = 0) : Artwork, IText
{
    private const int Points = 14;

    public override SKRect Measure(Assets assets) => Box.Circle(0, 0, Radius + 10);

    public override void Paint(Painter painter)
    {
        var corners = new SKPoint[2 * Points];
        for (var i = 0; i < corners.Length; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / Points);
            var radius = Radius * (i % 2 == 0 ? 0.96f : 0.8f);
            corners[i] = new(radius * cos, radius * sin);
        }
        painter.Canvas.Fill(corners, Palette.Red.Face, Radius * 0.07f, Palette.Ink);
        painter.Canvas.Oval(-Radius * 0.16f, -Radius * 0.42f, Radius * 0.42f, Radius * 0.2f, SKColors.White.Fade(0.28f));
        painter.Canvas.Save();
        painter.Canvas.RotateDegrees(-6);
        painter.Write(Text, 0, Radius * 0.19f, Lettering.Loud(Radius * 0.54f), TextAlign.Centre, Radius * 1.7f);
        painter.Canvas.Restore();
    }
}
