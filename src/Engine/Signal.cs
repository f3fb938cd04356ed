namespace Corvane.Engine;

/// <summary>Tells that something has changed. Listeners hear of it at once, in the order in which they came.</summary>
public class Signal
{
    private readonly Signal<ValueTuple> _signal = new();

    public void Raise() => _signal.Raise(default);

    /// <returns>Ends the listening. Behaviours <c>Keep</c> it, services listen for ever.</returns>
    public virtual IDisposable Listen(Action listener) => _signal.Listen(_ => listener());
}

/// <summary>The same, with a word about what has happened.</summary>
public sealed class Signal<T>
{
    private sealed class Listening(Signal<T> signal, Action<T> listener) : IDisposable
    {
        public void Dispose() => signal._listeners -= listener;
    }

    private Action<T>? _listeners;

    public bool IsHeard => _listeners is not null;

    public void Raise(T value) => _listeners?.Invoke(value);

    /// <inheritdoc cref="Signal.Listen"/>
    public IDisposable Listen(Action<T> listener)
    {
        _listeners += listener;
        return new Listening(this, listener);
    }
}
