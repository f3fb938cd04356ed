namespace Corvane.Engine;

/// <summary>Is heard whenever one of several is.</summary>
public sealed class AnySignal(IEnumerable<Signal> signals) : Signal
{
    private sealed class Listening(IDisposable[] parts) : IDisposable
    {
        public void Dispose()
        {
            foreach (var part in parts) part.Dispose();
        }
    }

    public override IDisposable Listen(Action listener) => new Listening([.. signals.Select(signal => signal.Listen(listener))]);
}
