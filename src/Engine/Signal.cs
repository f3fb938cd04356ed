using Corvane.Engine.Frame;

namespace Corvane.Engine;

/// <summary>An event. Its listeners are called at once when it is raised, in the order in which they were added.</summary>
/// <remarks>If a listener throws an exception, the frame loop logs it, and the other listeners are still called.</remarks>
public class Signal
{
    private readonly Signal<ValueTuple> _signal = new();

    public void Raise() => _signal.Raise(default);

    /// <summary>Calls <paramref name="listener"/> each time the signal is raised.</summary>
    /// <returns>The subscription: dispose of it to stop listening. Behaviours hand it to <c>Keep</c>, services listen for ever.</returns>
    public virtual IDisposable Listen(Action listener) => _signal.Listen(_ => listener());
}

/// <summary>
/// An event that passes a value to its listeners. After a subscription is disposed of, its listener isn't called any more, not even by a
/// <see cref="Raise"/> that is under way.
/// </summary>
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
            catch (Exception exception) when (GameLoop.CurrentErrors is { Rethrows: false })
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

    /// <summary>Whether there are any listeners.</summary>
    public bool HasListeners => _listeners is not null;

    public void Raise(T value) => _listeners?.Invoke(value);

    /// <inheritdoc cref="Signal.Listen"/>
    public IDisposable Listen(Action<T> listener)
    {
        var listening = new Listening(this, listener);
        _listeners += listening.Hear;
        return listening;
    }
}
