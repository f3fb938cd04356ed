namespace Corvane.Engine;

/// <summary>Tells that something has changed. Listeners hear of it at once, in the order in which they came.</summary>
/// <param name="errors">Logs what fails in a listener, so that it silences nobody. Without it, whoever raises the signal hears of it.</param>
public class Signal(Errors? errors = null)
{
    private readonly Signal<ValueTuple> _signal = new(errors);

    public void Raise() => _signal.Raise(default);

    /// <returns>Ends the listening. Behaviours <c>Keep</c> it, services listen for ever.</returns>
    public virtual IDisposable Listen(Action listener) => _signal.Listen(_ => listener());
}

/// <summary>The same, with a word about what has happened. Whoever has stopped listening hears nothing more, not even what is being told.</summary>
/// <inheritdoc cref="Signal" path="/param"/>
public sealed class Signal<T>(Errors? errors = null)
{
    private sealed class Listening(Signal<T> signal, Action<T> listener, Errors? errors) : IDisposable
    {
        private bool _isOver;

        public void Hear(T value)
        {
            if (_isOver) return;
            try
            {
                listener(value);
            }
            catch (Exception exception) when (errors is { ThrowOn: false })
            {
                errors.Report($"Signal of {typeof(T).Name}", exception);
            }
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
        var listening = new Listening(this, listener, errors);
        _listeners += listening.Hear;
        return listening;
    }
}
