using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using SkiaSharp;

namespace Corvane.Ui.Kit;

/// <summary>
/// The round button of a hero's skill. It fills up, and then asks for a press with rays and a sign. While the skill is active, the hero leans out of
/// the button.
/// </summary>
public sealed class RoundButton(string picture) : PointerArea, IDraw
{
    private const float DegreesPerSecond = 10, ActiveDegreesPerSecond = 60, JumpSeconds = 0.4f, FlashSeconds = 0.55f;

    private readonly SKPaint _shade = new() { IsAntialias = true }, _flash = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    private RoundLook _look = new(picture, false, 0);
    private RaysLook _rays = new(Palette.YellowText.Fade(0.9f), 14, 0);
    private PillLook _sign = new("READY", Palette.Yellow.Face) { Height = 32 };
    private double _fullSince = double.NegativeInfinity, _activeSince = double.NegativeInfinity, _flashSince = double.NegativeInfinity;
    private SKColor _flashColour = Palette.YellowText;
    private bool _isActive;

    /// <summary>How far the button has filled up, from 0 to 1.</summary>
    public float Progress { get; set; } = 1;

    /// <summary>Whether the skill is active. Then the hero leans out of his frame, which beats like a heart.</summary>
    public bool IsActive
    {
        get => _isActive;
        set
        {
            if (value && !_isActive)
            {
                _activeSince = Stage.Clock.RealTime;
                Flash();
            }
            _isActive = value;
        }
    }

    /// <summary>Whether the skill can't be used at all now. Then the button is grey.</summary>
    public bool IsForbidden { get; set; }

    public Shade Face { get; init; } = new(Palette.Rgb(0x9BE8FF), Palette.Rgb(0x2F7BE8));

    /// <summary>The text on the sign that is shown when the skill can be used.</summary>
    public string Sign
    {
        set => _sign = _sign with { Text = value };
    }

    /// <summary>Sends out a ring of light, so that the player looks at the button.</summary>
    public void Flash(SKColor? colour = null) => (_flashSince, _flashColour) = (Stage.Clock.RealTime, colour ?? Palette.YellowText);

    public void Draw(Painter painter)
    {
        var (canvas, radius) = (painter.Canvas, Rect.Width / 2);
        var (isFull, now) = (Progress >= 1 && !IsForbidden, Stage.Clock.RealTime);
        var isReady = isFull && Interactable;
        if (isFull && !_look.IsLit) _fullSince = now;
        FitLook(radius, isFull);
        canvas.Translate(radius, radius);
        if (isReady || IsActive)
        {
            if (_rays.Radius != radius * 1.75f) _rays = _rays with { Radius = radius * 1.75f };
            var turn = (float)(now * (IsActive ? ActiveDegreesPerSecond : DegreesPerSecond) % 360);
            canvas.RotateDegrees(turn);
            painter.Draw(_rays);
            canvas.RotateDegrees(-turn);
        }
        DrawFlash(painter, radius, (float)(now - _flashSince) / FlashSeconds);
        canvas.Scale(GetScale(now));
        painter.Draw(_look);
        if (Progress < 1)
        {
            _shade.Color = Palette.Ink.Fade(0.59f * painter.Alpha);
            var inside = radius - 3;
            painter.Stroke(Box.Circle(0, 0, inside)).DrawArc(new(-inside, -inside, inside, inside), -90 + 360 * Progress, 360 * (1 - Progress), true, _shade);
        }
        if (!isReady) return;
        _sign = (PillLook)_sign.Fit(radius * 1.3f, _sign.Height);
        painter.Draw(_sign, -_sign.Width / 2, radius - 24);
    }

    private void FitLook(float radius, bool isLit)
    {
        if (_look.Radius == radius && _look.IsLit == isLit && _look.IsGrey == IsForbidden && _look.LeansOut == IsActive && _look.Face == Face) return;
        _look = _look with { Radius = radius, IsLit = isLit, IsGrey = IsForbidden, LeansOut = IsActive, Face = Face };
    }

    private void DrawFlash(Painter painter, float radius, float way)
    {
        if (way >= 1) return;
        _flash.Color = _flashColour.Fade((1 - way) * painter.Alpha);
        _flash.StrokeWidth = 26 * (1 - way);
        radius *= 1 + 1.3f * Ease.OutQuad(way);
        painter.Stroke(Box.Circle(0, 0, radius + _flash.StrokeWidth)).DrawCircle(0, 0, radius, _flash);
    }

    private float GetScale(double now)
    {
        if (IsPressed) return 0.94f;
        var jump = (float)(now - Math.Max(_fullSince, _activeSince)) / JumpSeconds;
        if (jump < 1) return 1 + 0.16f * MathF.Sin(jump * MathF.PI);
        return IsActive ? 1 + 0.03f * now.Swing(2 * Math.Tau) : 1;
    }

    private sealed record RoundLook(string Picture, bool IsLit, float Radius) : Artwork
    {
        public bool IsGrey { get; init; }

        public bool LeansOut { get; init; }

        public Shade Face { get; init; }

        public override SKRect Measure(Assets assets) => Box.Circle(0, 5, LeansOut ? Radius * 1.75f : Radius + 34);

        public override void Paint(Painter painter)
        {
            var canvas = painter.Canvas;
            canvas.Shadow(Box.Circle(0, 10, Radius), Palette.Ink.Fade(0.39f), 8);
            canvas.Fill(Box.Circle(0, 0, Radius + 8), Palette.Ink);
            if (IsLit) canvas.Fill(Box.Circle(0, 0, Radius + 3), new(Palette.Yellow.Shine, Palette.Yellow.Full));
            var face = Box.Circle(0, 0, Radius - 3);
            canvas.Fill(face, IsGrey ? Palette.Grey.Face : Face);
            canvas.Save();
            if (LeansOut)
            {
                // The upper half of the frame is open, so that the hero can lean out there.
                using var open = new SKRoundRect();
                open.SetRectRadii(new(-face.Radius, -Radius * 2, face.Radius, face.Bottom),
                [
                    default,
                    default,
                    new(face.Radius, face.Radius),
                    new(face.Radius, face.Radius),
                ]);
                canvas.ClipRoundRect(open, SKClipOperation.Intersect, true);
                painter.Picture(Picture, 0, -Radius * 0.2f, Radius * 2.2f);
            }
            else
            {
                canvas.Clip(face);
                painter.Picture(Picture, 0, Radius * 0.08f, Radius * 1.9f, 1, IsGrey ? Filters.NotAffordable : null);
            }
            canvas.Restore();
            if (LeansOut) return;
            using var light = new SKPaint { IsAntialias = true, Style = SKPaintStyle.Stroke, StrokeWidth = 4, Color = SKColors.White.Fade(0.43f) };
            canvas.DrawArc(face.Inflate(-3), 200, 140, false, light);
        }
    }
}
