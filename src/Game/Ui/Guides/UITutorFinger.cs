using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using SkiaSharp;

namespace Corvane.Ui.Guides;

/// <summary>The side of its target from which the animated finger points at it.</summary>
public enum EFingerSide
{
    BelowRight,
    BelowLeft,
    Right,
}

/// <summary>
/// An animated finger that shows again and again where to tap or what to drag. Its object has to fill the canvas, and places are measured from the
/// upper left corner.
/// </summary>
public sealed class UITutorFinger(SoundController sounds) : Behaviour, IDraw
{
    private const float FadeSeconds = 0.4f, TapSeconds = 0.5f, WaitSeconds = 0.2f, RestSeconds = 0.5f;
    private const float HoldSeconds = 0.2f, MoveSeconds = 0.8f;

    /// <summary>Where the fingertip is in the picture, as shares of its width and height.</summary>
    private static readonly Vector2 Tip = new(0.4f, 0.05f);

    private readonly SKPaint _ring = new() { IsAntialias = true, Style = SKPaintStyle.Stroke };
    private PictureArt? _hand;
    private Vector2 _from, _to;
    private EFingerSide _side;
    private double _since;
    private Tween? _sound;

    public float Size { get; init; } = 200;

    /// <summary>Whether the finger makes no sound, as one that only reminds the player.</summary>
    public bool IsSilent { get; init; }

    public bool IsShown { get; private set; }

    /// <summary>Shows the finger as it taps at this place.</summary>
    public void Press(Vector2 place, EFingerSide side = EFingerSide.BelowRight) => Show(place, place, side);

    /// <summary>Shows the finger as it drags something from one place to another.</summary>
    public void Swipe(Vector2 from, Vector2 to) => Show(from, to, EFingerSide.BelowRight);

    /// <summary>Moves the finger after a target that has moved. The animation goes on.</summary>
    public void Follow(Vector2 place) => _from = _to = place;

    public void Hide()
    {
        _sound?.Stop();
        IsShown = false;
    }

    public void Draw(Painter painter)
    {
        if (!IsShown) return;
        var time = (float)(Stage.Clock.RealTime - _since);
        var (place, alpha, zoom) = _from == _to ? Tapping(time) : Dragging(time);
        if (alpha <= 0) return;

        var canvas = painter.Canvas;
        canvas.Translate(place.X, place.Y);
        DrawRings(painter.Stroke(Box.Circle(0, 0, Size / 2)), alpha * painter.Alpha, zoom);
        if (_side == EFingerSide.BelowLeft) canvas.Scale(-1, 1);
        canvas.RotateDegrees(_side == EFingerSide.Right ? -75 : -18);
        canvas.Scale(zoom);
        painter.DrawMoving(_hand ??= new("ui/finger", Size), (new Vector2(0.5f) - Tip) * Size, 1, alpha);
    }

    private (Vector2 Place, float Alpha, float Zoom) Tapping(float time)
    {
        time %= FadeSeconds + TapSeconds + WaitSeconds + FadeSeconds + RestSeconds;
        var tap = (time - FadeSeconds) / TapSeconds;
        var leaving = (time - FadeSeconds - TapSeconds - WaitSeconds) / FadeSeconds;
        return (_from, Math.Clamp(Math.Min(time / FadeSeconds, 1 - leaving), 0, 1), tap is > 0 and < 1 ? 1 - 0.15f * MathF.Sin(tap * MathF.PI) : 1);
    }

    private (Vector2 Place, float Alpha, float Zoom) Dragging(float time)
    {
        time %= HoldSeconds + MoveSeconds + HoldSeconds + RestSeconds;
        var way = Math.Clamp((time - HoldSeconds) / MoveSeconds, 0, 1);
        var leaving = (time - HoldSeconds - MoveSeconds) / HoldSeconds;
        return (Vector2.Lerp(_from, _to, Ease.InOutSine(way)), Math.Clamp(Math.Min(time / HoldSeconds, 1 - leaving), 0, 1), 0.85f);
    }

    /// <summary>Draws the two rings around the fingertip, which widen while the finger is down.</summary>
    private void DrawRings(SKCanvas canvas, float alpha, float zoom)
    {
        var (unit, press) = (Size / 200, (1 - zoom) / 0.15f);
        (_ring.StrokeWidth, _ring.Color) = (9 * unit, SKColors.White.Fade(alpha));
        canvas.DrawCircle(0, 0, (34 + 6 * press) * unit, _ring);
        (_ring.StrokeWidth, _ring.Color) = (4 * unit, SKColors.White.Fade(0.55f * alpha));
        canvas.DrawCircle(0, 0, (54 + 14 * press) * unit, _ring);
    }

    private void Show(Vector2 from, Vector2 to, EFingerSide side)
    {
        Hide();
        (_from, _to, _side, _since, IsShown) = (from, to, side, Stage.Clock.RealTime, true);
        if (!IsSilent) _sound = Object.Play(new Sequence().Wait(FadeSeconds).Then(() => sounds.PlaySound(ESound.Tutorial_Finger)));
    }
}
