namespace Corvane.Engine.Frame;

/// <summary>Calls services that are outside the scene tree once a frame, in the order in which they were added.</summary>
public sealed class Schedule(Errors errors)
{
    private sealed record Turn(string Name, Action<float> Action, List<Turn> Turns) : IDisposable
    {
        public void Dispose() => Turns.Remove(this);
    }

    private readonly List<Turn>[] _phases = [.. Enum.GetValues<Phase>().Select(_ => new List<Turn>())];

    /// <summary>Calls <paramref name="action"/> in each frame, with the frame's game time in seconds.</summary>
    /// <param name="name">Names the service if its exception is logged.</param>
    /// <returns>The subscription: dispose of it to end the calls.</returns>
    public IDisposable Add(Phase phase, string name, Action<float> action)
    {
        var turns = _phases[(int)phase];
        var turn = new Turn(name, action, turns);
        turns.Add(turn);
        return turn;
    }

    internal void Run(Phase phase, float deltaTime)
    {
        var turns = _phases[(int)phase];
        for (var i = 0; i < turns.Count; i++)
        {
            var turn = turns[i];
            try
            {
                turn.Action(deltaTime);
            }
            catch (Exception exception) when (!errors.Rethrows)
            {
                errors.Report(turn.Name, exception);
            }
            // If the callback has ended its own subscription, the next one has taken its index.
            if (i >= turns.Count || turns[i] != turn) i--;
        }
    }
}
