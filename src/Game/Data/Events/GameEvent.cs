using Corvane.Engine;

namespace Corvane.Data.Events;

/// <summary>
/// Something that happens in the game. Listeners hear of it at once, in the order in which they came;
/// one that fails is logged and silences nobody.
/// </summary>
public sealed class GameEvent<T>(Errors errors)
{
    private sealed class Listener(GameEvent<T> owner, Action<T> callback) : IDisposable
    {
        private bool _ended;

        public void Hear(T value)
        {
            if (!_ended) callback(value);
        }

        public void Dispose()
        {
            _ended = true;
            owner._listeners = [.. owner._listeners.Where(listener => listener != this)];
        }
    }

    /// <summary>Never changed in place, so that listeners may come and go while an event is raised.</summary>
    private Listener[] _listeners = [];

    public void Raise(T value)
    {
        foreach (var listener in _listeners)
        {
            try
            {
                listener.Hear(value);
            }
            catch (Exception exception) when (!errors.ThrowOn)
            {
                errors.Report($"Event of {typeof(T).Name}", exception);
            }
        }
    }

    /// <returns>Ends the listening. Behaviours <c>Keep</c> it, services listen for ever.</returns>
    public IDisposable Listen(Action<T> callback)
    {
        var listener = new Listener(this, callback);
        _listeners = [.. _listeners, listener];
        return listener;
    }
}

/// <summary>Something that happens and needs no further words.</summary>
public sealed class GameEvent(Errors errors)
{
    private readonly GameEvent<ValueTuple> _event = new(errors);

    public void Raise() => _event.Raise(default);

    public IDisposable Listen(Action callback) => _event.Listen(_ => callback());
}
