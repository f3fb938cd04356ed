/*
 * Draws a switch whose knob slides to the other end when IsOn changes. The setter only notes the
 * time of the change, and Draw works out the knob's place from the time that has passed since.
 */
using System.Numerics;
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;

namespace Corvane.Ui.Kit;

/// <summary>
/// A switch for a setting. A click anywhere on its parent object counts as one on the switch, and its owner decides what the click does.
/// </summary>
public sealed class Switch : PointerArea, IDraw
{
    private const float Seconds = 0.15f;

    private Look _on = new SwitchGroundLook(Palette.Green), _off = new SwitchGroundLook(Palette.Grey), _knob = new SwitchKnobLook();
    private bool _isOn;
    /// <summary>
    /// Negative infinity counts as a slide that ended long ago, so a new switch shows its knob at
    /// rest.
    /// </summary>
    private double _changedAt = double.NegativeInfinity;

    public bool IsOn
    {
        get => _isOn;
        set
        {
            // Setting the same value again must not restart the slide.
            if (value == _isOn) return;
            _isOn = value;
            if (IsWorking) _changedAt = Stage.Clock.RealTime;
        }
    }

    /// <summary>
    /// The object needs a parent with a Rect, since a null would throw here.
    /// </summary>
    public override bool Covers(Vector2 position) => Object.Parent!.Rect!.Contains(position);

    public void Draw(Painter painter)
    {
        var (width, height) = (Rect.Width, Rect.Height);
        if (_isOn) painter.Draw(_on = _on.Fit(width, height));
        else painter.Draw(_off = _off.Fit(width, height));
        var way = Ease.Out(Math.Clamp((float)(Stage.Clock.RealTime - _changedAt) / Seconds, 0, 1));
        // The knob is as wide as the switch is high. In a switch of 100 by 40, its left edge moves
        // from 0 to 60 when turned on, and back when turned off.
        painter.Draw(_knob = _knob.Fit(height, height), (width - height) * (_isOn ? way : 1 - way));
    }
}

internal sealed record SwitchGroundLook(Tones Tones) : Look
{
    public override void Paint(Painter painter)
    {
        var box = new Box(0, 0, Width, Height, Height / 2);
        painter.Canvas.Fill(box, Tones.Lip, 6, Palette.Ink);
        painter.Canvas.Fill(box.Lower(6).Inflate(-3), Tones.Face);
    }
}

internal sealed record SwitchKnobLook : Look
{
    public override void Paint(Painter painter)
    {
        var knob = new Box(0, 0, Width, Height, Height / 2).Inflate(-5);
        painter.Canvas.Fill(knob, Palette.LightPanel, 5, Palette.Ink);
    }
}
