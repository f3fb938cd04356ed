/*
 * Draws a rounded panel with a clock picture and lays the given Countdown over it, which does the
 * counting behind Until and Expired.
 */
using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>A small dark field with a clock and a countdown.</summary>
public sealed class ClockPill(Countdown countdown) : Behaviour
{
    /// <inheritdoc cref="Countdown.Until"/>
    public Func<DateTime> Until
    {
        // Countdown calls the function as soon as it is set, so it must already be able to return
        // a moment.
        set => countdown.Until = value;
    }

    /// <inheritdoc cref="Countdown.Expired"/>
    public event Action? Expired
    {
        add => countdown.Expired += value;
        remove => countdown.Expired -= value;
    }

    protected override void OnAwake()
    {
        // All measures follow from the height: at 60, the radius is 30 and the picture is 66 high,
        // so it overlaps the panel's edge.
        var height = Rect.Height;
        Object.Add(
        [
            Parts.Show(Rect.Fill(), new PanelLook(Palette.DarkPanel) { Radius = height / 2, Outline = 5, HasShadow = false }),
            Parts.Picture(Rect.At(2, -height * 0.05f, height * 1.1f, height * 1.1f), "ui/time"),
            new SceneObject("Time", Rect.Fill(height * 1.05f, height * 0.1f, height * 0.3f, height * 0.1f)) { countdown },
        ]);
    }
}
