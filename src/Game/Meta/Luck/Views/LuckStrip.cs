using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Luck.Views;

/// <summary>
/// A widget with all prizes of the wheel in an endless row, which drifts and can be dragged. When the wheel is turned, the row spins and stops at the
/// won prize.
/// </summary>
public sealed class LuckStrip(SoundController sounds) : PointerArea, IDraw, ILateUpdate
{
    private const float Cell = 204, CardWidth = 182, DriftSpeed = 60, SpinSeconds = 2.5f;
    // How many times all prizes pass by during a spin.
    private const int Rounds = 2;

    private IReadOnlyList<CardLook> _prizes = [];
    private float _offset, _speed = DriftSpeed, _lastX;
    private int _passed, _touched;

    /// <summary>Raised when the player taps a prize, with its index.</summary>
    public event Action<int>? Asked;

    public bool IsSpinning { get; private set; }

    /// <summary>The popup about a prize. The row stands still until it is closed.</summary>
    public Task Popup { private get; set; } = Task.CompletedTask;

    public void Show(IReadOnlyList<CardLook> prizes) => _prizes = prizes;

    /// <summary>Spins the row until the prize is in the middle.</summary>
    public async Task SpinTo(int index)
    {
        IsSpinning = true;
        var length = _prizes.Count * Cell;
        var target = index * Cell + Cell / 2 - Rect.Width / 2;
        // Wherever the row is now, it spins the same number of rounds.
        target += MathF.Ceiling((_offset - target) / length) * length;
        var tween = Object.Play(Moves.Number(() => _offset, MoveTo, target + Rounds * length, SpinSeconds, Ease.Out));
        await tween.WhenDone();
        if (IsAlive) sounds.PlaySound(ESound.UX_RouletteStop);
        await Stage.Waits.Seconds(0.4f, this);
        IsSpinning = false;
    }

    public void LateUpdate(float deltaTime)
    {
        if (IsSpinning || IsPressed || !Popup.IsCompleted) return;
        // After it was dragged, the row slows down to its usual speed, in the same direction.
        var drift = _speed < 0 ? -DriftSpeed : DriftSpeed;
        _speed = float.Lerp(_speed, drift, Math.Min(1, deltaTime * 3));
        _offset += _speed * deltaTime;
    }

    public void Draw(Painter painter)
    {
        if (_prizes.Count == 0) return;
        painter.Canvas.ClipRect(new(0, 0, Rect.Width, Rect.Height));
        var first = (int)MathF.Floor(_offset / Cell);
        for (var i = first; i * Cell < _offset + Rect.Width; i++)
            painter.Draw(_prizes[IndexOf(i)], i * Cell - _offset + (Cell - CardWidth) / 2, 4, CardWidth / CardLook.Width);
    }

    protected override void OnAwake()
    {
        Pressed += place => _touched = (int)MathF.Floor((_offset + Rect.FromRoot(place).X) / Cell);
        Clicked += () =>
        {
            if (!IsSpinning) Asked?.Invoke(IndexOf(_touched));
        };
        Drags = DragAxes.Horizontal;
        DragStarted += place => _lastX = place.X;
        Dragged += place =>
        {
            if (IsSpinning) return;
            var way = _lastX - place.X;
            (_lastX, _offset) = (place.X, _offset + way);
            _speed = way / Math.Max(0.001f, Stage.Clock.RealDeltaTime);
        };
    }

    /// <summary>Returns the index of the prize in a cell of the endless row.</summary>
    private int IndexOf(int cell) => (cell % _prizes.Count + _prizes.Count) % _prizes.Count;

    private void MoveTo(float offset)
    {
        _offset = offset;
        var passed = (int)MathF.Floor(offset / Cell);
        if (passed != _passed) sounds.PlaySound(ESound.UX_RouletteTick);
        _passed = passed;
    }
}
