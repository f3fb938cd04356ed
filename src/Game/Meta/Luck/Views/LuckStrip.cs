using Corvane.Engine.Animation;
using Corvane.Engine.Drawing;
using Corvane.Engine.Input;
using Corvane.Engine.Scene;
using Corvane.Services.Sound;
using Corvane.Ui.Kit;

namespace Corvane.Meta.Luck.Views;

/// <summary>All prizes in a row without end. They drift by, can be pushed, and race at a turn until one of them stands still.</summary>
public sealed class LuckStrip(SoundController sounds) : PointerArea, IDraw, ILateUpdate
{
    private const float Cell = 204, CardWidth = 182, DriftSpeed = 60, SpinSeconds = 2.5f;
    private const int Rounds = 2;

    private IReadOnlyList<CardLook> _prizes = [];
    private float _offset, _speed = DriftSpeed, _lastX;
    private int _passed, _touched;

    /// <summary>The player wants to know what a prize is.</summary>
    public event Action<int>? Asked;

    public bool IsSpinning { get; private set; }

    /// <summary>Explains prizes. Until it is closed, they stand still.</summary>
    public Task Popup { private get; set; } = Task.CompletedTask;

    public void Show(IReadOnlyList<CardLook> prizes) => _prizes = prizes;

    /// <summary>Stops with a prize in the middle.</summary>
    public async Task SpinTo(int index)
    {
        IsSpinning = true;
        var length = _prizes.Count * Cell;
        var target = index * Cell + Cell / 2 - Rect.Width / 2;
        // However far it has been pushed, it spins as many rounds.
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
        // After a push it slowly finds back to its drift, in the direction of the push.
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

    private int IndexOf(int cell) => (cell % _prizes.Count + _prizes.Count) % _prizes.Count;

    private void MoveTo(float offset)
    {
        _offset = offset;
        var passed = (int)MathF.Floor(offset / Cell);
        if (passed != _passed) sounds.PlaySound(ESound.UX_RouletteTick);
        _passed = passed;
    }
}
