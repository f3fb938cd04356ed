namespace Corvane.Engine.Animation;

/// <summary>Moves one value from what it is at the beginning to its target.</summary>
/// <param name="target">Where to go, seen from the start value: for relative changes.</param>
/// <param name="mix">The value at a share of the way.</param>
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
