using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>
/// A note beside a button that costs gems, which tells why it refuses a hurried tap: the player has enough gems, but is too fast. It disappears as
/// soon as the button accepts taps.
/// </summary>
public sealed class HurryNote : Behaviour, IUpdate
{
    private const float Height = 96, Gap = 26, Edge = 20;

    private readonly InfoPanel _panel = new() { Seconds = float.MaxValue };
    private readonly Lazy<LocalizationManager> _texts;
    private PointerArea? _refusing;
    private double _until;
    private bool _isShown;

    public HurryNote(CanvasMenu canvas, Pointer pointer, Lazy<LocalizationManager> texts)
    {
        _texts = texts;
        var place = new SceneObject("Hurry", Rect.At(0, 0, 0, Height)) { _panel, this };
        // The note takes no input, as the next tap may be meant for what it covers.
        place.TakesInput = false;
        canvas.TopLayer.Add(place);
        Keep(pointer.AnyClick.Listen(Answer));
    }

    public void Update(float deltaTime)
    {
        if (_refusing is null) return;
        if (_refusing.IsWorking && Stage.Clock.RealTime < _until) PutBeside(_refusing.Rect);
        else End();
    }

    private void Answer(PointerArea clicked)
    {
        if (clicked.Wait == 0) End();
        else if (clicked.Price is not null)
        {
            // A refusal of only half a second is over before the player has read the note.
            if (!_isShown && (clicked.Wait > 1 || clicked == _refusing)) Show(clicked);
            (_refusing, _until) = (clicked, Stage.Clock.RealTime + clicked.Wait);
        }
    }

    private void Show(PointerArea refusing)
    {
        var text = _texts.Value.GetLocalization("WAIT_THEN_TAP", "Ui");
        Rect.Width = _panel.WidthOf(text);
        PutBeside(refusing.Rect);
        _panel.Show(text, "ui/time");
        _isShown = true;
    }

    private void End()
    {
        if (_isShown) _panel.Hide();
        (_refusing, _isShown) = (null, false);
    }

    /// <summary>Puts the note above the button, where no hand covers it, or below if there is no room.</summary>
    private void PutBeside(Rect button)
    {
        var canvas = Object.Parent!.Rect!;
        var (corner, opposite) = (canvas.PlaceOf(button, Vector2.Zero), canvas.PlaceOf(button, button.Size));
        var above = corner.Y - Gap - Height;
        Rect.Put(
            new(Math.Clamp((corner.X + opposite.X - Rect.Width) / 2, Edge, canvas.Width - Edge - Rect.Width), above >= Edge ? above : opposite.Y + Gap),
            Rect.Size);
    }
}
