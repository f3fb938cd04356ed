namespace Corvane.Engine;

/// <summary>Several signals as one: a listener is called whenever any of them is raised.</summary>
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
