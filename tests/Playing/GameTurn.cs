using Corvane.Engine.Frame;

namespace Corvane.Tests.Playing;

/// <summary>
/// Lets a test call the game's code as the game itself does: until it is disposed of, each <c>await</c> on this thread is continued by the game's
/// loop.
/// </summary>
internal sealed class GameTurn : IDisposable
{
    private SynchronizationContext? _context;

    public GameTurn(GameLoop loop)
    {
        loop.Do(() => _context = SynchronizationContext.Current);
        Take();
    }

    /// <summary>Gives the turn back to this game, if another one on the same thread has taken it.</summary>
    public void Take() => SynchronizationContext.SetSynchronizationContext(_context);

    /// <summary>Ends the turn. Otherwise, an <c>await</c> would wait for the loop of a game that doesn't run any more.</summary>
    public void Dispose() => SynchronizationContext.SetSynchronizationContext(null);
}
