using System.Numerics;
using Corvane.Engine.Scene;

namespace Corvane.Ui;

/// <summary>Shows a value as a share of the length that its object's rectangle had at first.</summary>
public sealed class RectTransformScaler(bool scaleByHorizontal = true) : Behaviour
{
    private float _startLength = float.NaN;

    public float CurrentValue => Length / StartLength;

    private float Length
    {
        get => scaleByHorizontal ? Rect.Width : Rect.Height;
        set => Rect.Size = scaleByHorizontal ? new(value, Rect.Height) : new Vector2(Rect.Width, value);
    }

    private float StartLength => float.IsNaN(_startLength) ? _startLength = Length : _startLength;

    public void UpdateView(float normalizeValue, bool isClampAtStartSize = true) =>
        Length = StartLength * (isClampAtStartSize ? Math.Clamp(normalizeValue, 0, 1) : normalizeValue);
}
