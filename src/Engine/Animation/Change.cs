namespace Corvane.Engine.Animation;

/// <summary>A tween that moves one value from what it is at the beginning to its target.</summary>
/// <param name="target">Returns the target for a given start value, so that a change can be relative.</param>
/// <param name="mix">Returns the value between start and target, at a share of the way from 0 to 1.</param>
public sealed class Change<T>(
    Func<T> get, Action<T> set, Func<T, T> target, Func<T, T, float, T> mix, float seconds, Func<float, float> ease) : Tween(seconds)
{
    private T _from = default!, _to = default!;

    protected override void Begin()
    {
        _from = get();
        _to = target(_from);
    }

    protected override void Show(float time) => set(time >= Duration ? _to : mix(_from, _to, ease(time / Duration)));

    protected override void Undo() => set(_from);
}
