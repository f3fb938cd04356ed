/*
 * Builds one row of the level-up celebration and adds its movements to a sequence that the caller
 * owns. Compose chooses a wide or narrow layout by the row's width, and Enter then animates the
 * object that Compose returned. Both work on the same label and bar, so an instance serves a
 * single row.
 */
using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Scene;
using Corvane.Engine.Text;
using Corvane.Services.Sound;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Collection.Popups;

/// <summary>A row in the celebration of a new level: a value that counts up from its old to its new number.</summary>
public sealed class GrowthRow(StatGrowth growth, Tones tones, SoundController sounds)
{
    private const float RollSeconds = 0.45f, Pause = 0.25f;
    private const int Ticks = 3;
    private const float LeastWithBar = 900;

    private readonly Label _value = new("", Lettering.Loud(54, Palette.Green.Light)) { Align = TextAlign.Right };
    /// <summary>
    /// Value stays at the old share while Show moves Trail, so the gain stands out in green behind
    /// the old part of the bar.
    /// </summary>
    private readonly Bar _bar = new(tones) { FillSeconds = 0, Value = growth.GetShare(growth.Before), TrailTones = Palette.Green };

    /// <summary>
    /// Any difference counts, so a value that falls also gets its old number, the arrow and the
    /// rolling.
    /// </summary>
    private bool Grows => growth.Before != growth.After;

    public SceneObject Compose(Rect rect)
    {
        var ground = new PanelLook(new(tones.Full.Mix(Palette.Ink, 0.35f), tones.Lip.Mix(Palette.Ink, 0.3f))) { Radius = 30, Outline = 5 };
        return new(growth.Label, rect) { new Visual(ground), rect.Width < LeastWithBar ? ComposeNarrow(rect) : ComposeWide(rect) };
    }

    private IEnumerable<SceneObject> ComposeWide(Rect rect)
    {
        var middle = rect.Height / 2;
        return
        [
            Parts.Picture(Rect.At(24, middle - 42, 84, 84), growth.Picture),
            Parts.Text(Rect.At(136, middle - 46, 390, 44), growth.Label, Lettering.Plain(34, tones.Shine), TextAlign.Left),
            new("Share", Rect.At(140, middle + 10, 380, 22)) { _bar },
            .. ComposeOldValue(530, middle, 42),
            new("Value", Rect.At(736, middle - 40, rect.Width - 760, 80)) { _value },
        ];
    }

    /// <summary>Creates the row for a layout with two columns.</summary>
    private IEnumerable<SceneObject> ComposeNarrow(Rect rect)
    {
        var middle = rect.Height / 2;
        // The narrow layout leaves out the bar and needs smaller digits. Show still sets the bar's
        // trail, which then has no visible effect.
        _value.Style = Lettering.Loud(42, Palette.Green.Light);
        return
        [
            Parts.Picture(Rect.At(14, middle - 32, 64, 64), growth.Picture),
            Parts.Text(Rect.At(90, middle - 35, rect.Width - 110, 34), growth.Label, Lettering.Plain(28, tones.Shine), TextAlign.Left),
            .. ComposeOldValue(90, middle + 16, 32),
            new("Value", Rect.At(288, middle - 8, rect.Width - 308, 46)) { _value },
        ];
    }

    /// <summary>
    /// An unchanged value gets neither old number nor arrow, as both would only repeat the value on
    /// the right.
    /// </summary>
    private SceneObject[] ComposeOldValue(float left, float middle, float size) => !Grows ? [] :
    [
        Parts.Text(
            Rect.At(left, middle - 30, 160, 60), growth.Format(growth.Before), Lettering.Loud(size, tones.Light.Mix(tones.Shine, 0.4f)), TextAlign.Right),
        Parts.Show(Rect.At(left + 178, middle - 17, 24, 34), new ArrowLook()),
    ];

    /// <summary>Adds the row's animation to the entrance.</summary>
    /// <param name="start">When the animation begins, in seconds.</param>
    public void Enter(SceneObject row, Sequence entrance, float start)
    {
        // The number animation reads this variable and writes it through Show, so it starts from
        // the old value.
        var shown = growth.Before;
        Show(shown);
        (row.Alpha, row.Transform.Scale) = (0, 0.8f);
        // The row is hidden and shrunk beforehand, so it doesn't flash up before its turn.
        entrance.At(start, row.FadeTo(1, 0.1f)).At(start, row.ScaleTo(1, 0.25f, Ease.Back));
        if (!Grows) return;

        // With a start of 1 s, the number rolls from 1.25 to 1.7 s, the ticks sound at 1.25, 1.4
        // and 1.55 s, and the number then swells until 1.76 s and settles by 1.92 s.
        start += Pause;
        entrance.At(start, Moves.Number(() => shown, Show, growth.After, RollSeconds, Ease.Out));
        for (var tick = 0; tick < Ticks; tick++) entrance.At(start + tick * RollSeconds / Ticks, () => sounds.PlaySound(ESound.UX_ValueTick));
        var value = _value.Object;
        entrance.At(start + RollSeconds, value.ScaleTo(1.2f, 0.06f)).At(start + RollSeconds + 0.06f, value.ScaleTo(1, 0.16f, Ease.Back));

        void Show(float number)
        {
            shown = number;
            _value.Text = growth.Format(number);
            _bar.Trail = growth.GetShare(number);
        }
    }
}
