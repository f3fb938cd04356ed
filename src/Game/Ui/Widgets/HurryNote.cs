using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Says beside a button that costs gems why it refuses hurried taps: the player could pay, but is too fast. It goes when the button answers.</summary>
public sealed class HurryNote : Behaviour, IUpdate
{
    private const int FromRefusal = 2;
    private const float Height = 96, Gap = 26, Edge = 20;

    private readonly InfoPanel _panel = new() { Seconds = float.MaxValue };
    private readonly Pointer _pointer;
    private readonly Lazy<LocalizationManager> _texts;
    private PointerArea? _refusing;

    public HurryNote(CanvasMenu canvas, Pointer pointer, Lazy<LocalizationManager> texts)
    {
        (_pointer, _texts) = (pointer, texts);
        var place = new SceneObject("Hurry", Rect.At(0, 0, 0, Height)) { _panel, this };
        // The next tap may be meant for what it covers.
        place.TakesInput = false;
        canvas.TopLayer.Add(place);
        Keep(pointer.AnyClick.Listen(Answer));
    }

    public void Update(float deltaTime)
    {
        if (_refusing is null) return;
        if (_refusing.IsWorking && !_pointer.HasRested)
        {
            PutBeside(_refusing.Rect);
            return;
        }
        _refusing = null;
        _panel.Hide();
    }

    private void Answer(PointerArea clicked)
    {
        if (clicked.Refusals == 0)
        {
            _refusing = null;
            _panel.ForceHide();
        }
        else if (clicked is { Price: not null, Refusals: >= FromRefusal } && clicked != _refusing)
        {
            var text = _texts.Value.GetLocalization("WAIT_THEN_TAP", "Ui");
            _refusing = clicked;
            Rect.Width = _panel.WidthOf(text);
            PutBeside(clicked.Rect);
            _panel.Show(text, "ui/time");
        }
    }

    /// <summary>Above it, where no hand is, or below if there is no room.</summary>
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
