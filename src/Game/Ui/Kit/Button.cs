using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;

namespace Corvane.Ui.Kit;

/// <summary>A button that gives way under the finger. Its object's rectangle is the face; the lip hangs below.</summary>
public class Button : PointerArea, IDraw, IText
{
    private const float DownSeconds = 0.05f, UpSeconds = 0.14f, ShakeSeconds = 0.35f, BreathSeconds = 1.4f;

    /// <summary>What is left of the lip when the button is pressed.</summary>
    private const float PressedLip = 4;

    private ButtonLook _look, _shown;
    private ButtonBaseLook _base, _pressedBase;
    private double _pressedAt = double.NegativeInfinity, _releasedAt = double.NegativeInfinity, _refusedAt = double.NegativeInfinity;

    public Button(ButtonLook look)
    {
        _look = _shown = look;
        _base = _pressedBase = look.Base(true);
        Pressed += _ => _pressedAt = Now;
        Released += _ => _releasedAt = Now;
        Clicked += () =>
        {
            if (!Look.IsAffordable) _refusedAt = Now;
        };
    }

    public ButtonLook Look
    {
        get => _look;
        set => _look = value;
    }

    /// <summary>For an action that waits to be taken.</summary>
    public bool Breathes { get; set; }

    string IText.Text => _look.Text;

    private double Now => Stage.Clock.RealTime;

    public void Draw(Painter painter)
    {
        Update();
        var canvas = painter.Canvas;
        var (width, height) = (Rect.Width, Rect.Height);
        var shake = (float)(Now - _refusedAt);
        if (shake < ShakeSeconds) canvas.Translate(MathF.Sin(shake * 60) * 8 * (1 - shake / ShakeSeconds), 0);
        if (Breathes && Interactable && !IsPressed)
        {
            var breath = 1.015f - 0.015f * MathF.Cos((float)(Now % BreathSeconds) / BreathSeconds * MathF.Tau);
            canvas.Scale(breath, breath, width / 2, height / 2);
        }

        var depth = Depth;
        if (depth <= 0.01f) painter.Draw(_base);
        else
        {
            // The lower half stays where it is, while the upper one is pushed into it.
            DrawHalf(painter, new(-10, height / 2, width + 20, height), 0);
            DrawHalf(painter, new(-10, -10, width + 20, height / 2 + 10), depth);
        }
        painter.Draw(_shown, 0, depth);
    }

    private float Depth
    {
        get
        {
            var most = _look.Lip - PressedLip;
            if (IsPressed) return most * Math.Min(1, (float)(Now - _pressedAt) / DownSeconds);
            var up = (float)(Now - _releasedAt) / UpSeconds;
            return up < 1 ? Math.Max(0, most * (1 - Ease.Back(up))) : 0;
        }
    }

    private void DrawHalf(Painter painter, Box part, float lower)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(part);
        painter.Draw(_pressedBase, 0, lower);
        painter.Canvas.Restore();
    }

    private void Update()
    {
        if (_shown.Width == Rect.Width && _shown.Height == Rect.Height && _shown.IsDisabled == !Interactable && ReferenceEquals(_drawn, _look)) return;
        _drawn = _look;
        _shown = (ButtonLook)(_look with { IsDisabled = !Interactable }).Fit(Rect.Width, Rect.Height);
        (_base, _pressedBase) = (_shown.Base(true), _shown.Base(false));
    }

    private ButtonLook? _drawn;
}
