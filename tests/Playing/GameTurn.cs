using Corvane.Engine.Frame;

namespace Corvane.Tests.Playing;

/// <summary>Whatever a test does to a game belongs to the game's own turn: what is awaited goes on in its loop, and nowhere else.</summary>
internal sealed class GameTurn : IDisposable
{
    private SynchronizationContext? _context;

    public GameTurn(GameLoop loop)
    {
        loop.Do(() => _context = SynchronizationContext.Current);
        Take();
    }

    /// <summary>Of several games on one thread, the one that was asked last has the turn.</summary>
    public void Take() => SynchronizationContext.SetSynchronizationContext(_context);

    /// <summary>Nothing may wait for a game that is over.</summary>
    public void Dispose() => SynchronizationContext.SetSynchronizationContext(null);
}
