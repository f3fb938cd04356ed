namespace Corvane.Engine.Scene;

/// <summary>
/// Calls <paramref name="ask"/> once a frame, after all updates, and <paramref name="changed"/> whenever the result differs from the
/// last one.
/// </summary>
internal sealed class Watcher<T>(Func<T> ask, Action changed) : Behaviour, ILateUpdate
{
    private T _known = ask();

    public void LateUpdate(float deltaTime)
    {
        var now = ask();
        if (EqualityComparer<T>.Default.Equals(now, _known)) return;
        _known = now;
        changed();
    }
}
