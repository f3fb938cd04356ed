using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>A hero's skill: it fills up, then calls for a touch with rays and a sign.</summary>
public sealed class RoundButton(string picture) : PointerArea, IDraw
{
    private const float DegreesPerSecond = 10;

    private readonly SKPaint _shade = new() { IsAntialias = true };
    private RoundLook _look = new(picture, false, 0);
    private RaysLook _rays = new(Palette.YellowText.Fade(0.9f), 14, 0);
    private PillLook _sign = new("READY", Palette.Yellow.Face) { Height = 32 };

    /// <summary>How much of it has filled up, from 0 to 1.</summary>
    public float Progress { get; set; } = 1;

    /// <summary>What the sign says when the button is full.</summary>
    public string Sign
    {
        set => _sign = _sign with { Text = value };
    }

    public void Draw(Painter painter)
    {
        var (canvas, radius) = (painter.Canvas, Rect.Width / 2);
        var isReady = Progress >= 1 && Interactable;
        if (_look.Radius != radius || _look.IsReady != isReady) _look = _look with { Radius = radius, IsReady = isReady };
        canvas.Translate(radius, radius);
        if (isReady)
        {
            if (_rays.Radius != radius * 1.75f) _rays = _rays with { Radius = radius * 1.75f };
            var turn = (float)(Stage.Clock.RealTime * DegreesPerSecond % 360);
            canvas.RotateDegrees(turn);
            painter.Draw(_rays);
            canvas.RotateDegrees(-turn);
        }
        if (IsPressed) canvas.Scale(0.94f);
        painter.Draw(_look);
        if (Progress < 1)
        {
            _shade.Color = Palette.Ink.Fade(0.59f * painter.Alpha);
            var inside = radius - 3;
            canvas.DrawArc(new(-inside, -inside, inside, inside), -90 + 360 * Progress, 360 * (1 - Progress), true, _shade);
        }
        if (!isReady) return;
        _sign = (PillLook)_sign.Fit(radius * 1.3f, _sign.Height);
        painter.Draw(_sign, -_sign.Width / 2, radius - 24);
    }

    private sealed record RoundLook(string Picture, bool IsReady, float Radius) : Artwork
    {
        public override SKRect Measure(Assets assets) => Box.Circle(0, 5, Radius + 34);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Shadow(Box.Circle(0, 10, Radius), Palette.Ink.Fade(0.39f), 8);
            canvas.Fill(Box.Circle(0, 0, Radius + 8), Palette.Ink);
            if (IsReady) canvas.Fill(Box.Circle(0, 0, Radius + 3), new(Palette.Yellow.Shine, Palette.Yellow.Full));
            var face = Box.Circle(0, 0, Radius - 3);
            canvas.Fill(face, new(Palette.Rgb(0x9BE8FF), Palette.Rgb(0x2F7BE8)));
            canvas.Save();
            canvas.Clip(face);
            painter.Picture(Picture, 0, Radius * 0.08f, Radius * 1.9f);
            canvas.Restore();
            using var light = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, Color = SKColors.White.Fade(0.43f) };
            canvas.DrawArc(face.Inflate(-3), 200, 140, false, light);
        }
    }
}
