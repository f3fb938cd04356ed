namespace Corvane.Engine.Frame;

/// <summary>Callbacks that run once a frame in the order of adding, until their subscription is disposed.</summary>
public sealed class Schedule(Errors errors)
{
    private sealed record Turn(string Name, Action<float> Action, List<Turn> Turns) : IDisposable
    {
        public void Dispose() => Turns.Remove(this);
    }

    private readonly List<Turn>[] _phases = [.. Enum.GetValues<Phase>().Select(_ => new List<Turn>())];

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
            catch (Exception exception) when (!errors.ThrowOn)
            {
                errors.Report(turn.Name, exception);
            }
            // A turn that ended itself leaves its place to the next one.
            if (i >= turns.Count || turns[i] != turn) i--;
        }
    }
}
