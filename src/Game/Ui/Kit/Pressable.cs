using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;

namespace Corvane.Ui.Kit;

/// <summary>A button that moves down under the finger. Its object's rectangle is the face; below that, the side is seen.</summary>
public class Pressable<TLook> : PointerArea, IDraw, IClickSound where TLook : FaceLook
{
    private const float DownSeconds = 0.05f, UpSeconds = 0.14f, ShakeSeconds = 0.35f, BreathSeconds = 1.4f;

    /// <summary>How much of the side is still seen while the button is pressed, in canvas units.</summary>
    private const float PressedLip = 4;

    private double _pressedAt = double.NegativeInfinity, _releasedAt = double.NegativeInfinity, _refusedAt = double.NegativeInfinity;
    private FaceLook? _given;
    private FaceLook _face;
    private ButtonBaseLook _base;
    private RestingButtonLook _resting;

    public Pressable(TLook look, Action? clicked = null)
    {
        Look = look;
        _face = look;
        (_base, _resting) = (look.Base(false), new(look));
        Pressed += _ => _pressedAt = Now;
        Released += _ => _releasedAt = Now;
        Clicked += () =>
        {
            if (!Look.IsAffordable) OnRefused();
        };
        if (clicked is not null) Clicked += clicked;
    }

    /// <summary>The look of the button. To change what is seen, set another look.</summary>
    public TLook Look { get; set; }

    /// <summary>The sound of a click, unless the button refuses it.</summary>
    public ESound Sound { get; set; } = ESound.UX_CommonBtn;

    ESound IClickSound.ClickSound => Look.IsAffordable && Wait == 0 ? Sound : ESound.UX_DisabledBtn;

    /// <summary>Whether the button gently grows and shrinks, since its action waits for the player.</summary>
    public bool Breathes { get; set; }

    public override string? Price => Look.Gems;

    private double Now => Stage.Clock.RealTime;

    private float Depth
    {
        get
        {
            var most = Look.Lip - PressedLip;
            if (IsPressed) return most * Math.Min(1, (float)(Now - _pressedAt) / DownSeconds);
            var up = (float)(Now - _releasedAt) / UpSeconds;
            return up < 1 ? Math.Max(0, most * (1 - Ease.Back(up))) : 0;
        }
    }

    public void Draw(Painter painter)
    {
        FitLook();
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
        if (depth < 0.01f)
        {
            painter.Draw(_resting);
            return;
        }
        // The lower half stays where it is, while the upper one is pushed into it.
        DrawBase(painter, new(-10, height / 2, width + 20, height), 0);
        DrawBase(painter, new(-10, -10, width + 20, height / 2 + 10), depth);
        painter.Draw(_face, 0, depth);
    }

    /// <summary>Whether the position is on the button. Its side and its outline belong to it, too.</summary>
    public override bool Covers(Vector2 position) => Rect.Contains(position, ButtonBaseLook.Outline, Look.Lip);

    protected override void OnRefused() => _refusedAt = Now;

    private void DrawBase(Painter painter, Box part, float lower)
    {
        painter.Canvas.Save();
        painter.Canvas.ClipRect(part);
        painter.Draw(_base, 0, lower);
        painter.Canvas.Restore();
    }

    private void FitLook()
    {
        if (ReferenceEquals(_given, Look) && _face.IsDisabled != Interactable && _face.Width == Rect.Width && _face.Height == Rect.Height) return;
        _given = Look;
        _face = Look with { IsDisabled = !Interactable, Width = Rect.Width, Height = Rect.Height };
        (_base, _resting) = (_face.Base(false), new(_face));
    }
}
