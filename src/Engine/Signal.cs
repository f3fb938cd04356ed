namespace Corvane.Engine;

/// <summary>Tells that something has changed. Listeners hear of it at once, in the order in which they came.</summary>
public class Signal
{
    private readonly Signal<ValueTuple> _signal = new();

    public void Raise() => _signal.Raise(default);

    /// <returns>Ends the listening. Behaviours <c>Keep</c> it, services listen for ever.</returns>
    public virtual IDisposable Listen(Action listener) => _signal.Listen(_ => listener());
}

/// <summary>The same, with a word about what has happened. Whoever has stopped listening hears nothing more, not even what is being told.</summary>
public sealed class Signal<T>
{
    private sealed class Listening(Signal<T> signal, Action<T> listener) : IDisposable
    {
        private bool _isOver;

        public void Hear(T value)
        {
            if (!_isOver) listener(value);
        }

        public void Dispose()
        {
            _isOver = true;
            signal._listeners -= Hear;
        }
    }

    private Action<T>? _listeners;

    public bool IsHeard => _listeners is not null;

    public void Raise(T value) => _listeners?.Invoke(value);

    /// <inheritdoc cref="Signal.Listen"/>
    public IDisposable Listen(Action<T> listener)
    {
        var listening = new Listening(this, listener);
        _listeners += listening.Hear;
        return listening;
    }
}
