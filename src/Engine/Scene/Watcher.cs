namespace Corvane.Engine.Scene;

/// <summary>Asks once a frame, after all others had their turn, and tells when the answer is another than before.</summary>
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
