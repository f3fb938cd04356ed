using System.Numerics;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Ui.Texts;

namespace Corvane.Ui.Widgets;

/// <summary>Says beside a button that costs gems why it refuses hurried taps: the player could pay, but is too fast. It goes when the button answers.</summary>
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
        // The next tap may be meant for what it covers.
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
            // Half a second is over before it is read.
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
