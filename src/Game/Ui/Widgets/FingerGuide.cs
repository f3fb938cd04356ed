using Corvane.Engine.Scene;
using Corvane.Ui.Kit;

namespace Corvane.Ui.Widgets;

/// <summary>Taps at the middle of its object for a while when the player has done nothing for a while, again and again.</summary>
public abstract class FingerGuide(float waitSeconds) : Behaviour, IUpdate
{
    private const float PointSeconds = 3, Size = 130, TapsPerSecond = 1.5f;

    private SceneObject _finger = null!;
    private float _time;

    /// <summary>Asked before each time.</summary>
    protected abstract bool CanPoint { get; }

    public void Update(float deltaTime)
    {
        _time += deltaTime;
        if (!_finger.Active)
        {
            if (_time < waitSeconds) return;
            _time = 0;
            _finger.Active = CanPoint;
            if (_finger.Active) OnPointing();
        }
        else if (_time < PointSeconds) _finger.Transform.Scale = 1 - 0.12f * MathF.Abs(MathF.Sin(_time * TapsPerSecond * MathF.PI));
        else Hide();
    }

    /// <summary>The player has done something: he gets his time again.</summary>
    public void Hide() => (_time, _finger.Active) = (0, false);

    protected abstract void OnPointing();

    protected override void OnAwake()
    {
        // The tip of the finger is left of the picture's middle.
        _finger = Parts.Picture(Rect.At(Rect.Width / 2 - 0.39f * Size, Rect.Height / 2, Size, Size), "ui/finger");
        _finger.Active = false;
        Object.Add(_finger);
    }

    protected override void OnDisabled() => Hide();
}
