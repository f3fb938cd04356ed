using Corvane.Engine.Frame;

namespace Corvane.Engine;

/// <summary>Tells that something has changed. Listeners hear of it at once, in the order in which they came.</summary>
/// <remarks>What fails in a listener is logged by the game whose turn it is. So it stops neither the others nor whoever tells.</remarks>
public class Signal
{
    private readonly Signal<ValueTuple> _signal = new();

    public void Raise() => _signal.Raise(default);

    /// <returns>Ends the listening. Behaviours <c>Keep</c> it, services listen for ever.</returns>
    public virtual IDisposable Listen(Action listener) => _signal.Listen(_ => listener());
}

/// <summary>The same, with a word about what has happened. Whoever has stopped listening hears nothing more, not even what is being told.</summary>
/// <inheritdoc cref="Signal" path="/remarks"/>
public sealed class Signal<T>
{
    private sealed class Listening(Signal<T> signal, Action<T> listener) : IDisposable
    {
        private bool _isOver;

        public void Hear(T value)
        {
            if (_isOver) return;
            try
            {
                listener(value);
            }
            catch (Exception exception) when (GameLoop.CurrentErrors is { ThrowOn: false })
            {
                GameLoop.CurrentErrors.Report($"Signal of {typeof(T).Name}", exception);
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
        var listening = new Listening(this, listener);
        _listeners += listening.Hear;
        return listening;
    }
}
