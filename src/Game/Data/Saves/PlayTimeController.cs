using Corvane.Engine.Files;
using Corvane.Engine.Frame;

namespace Corvane.Data.Saves;

/// <summary>
/// Counts the hours that were really played: neither a paused game counts, nor a computer that sleeps, nor a window that was left
/// open. They are saved with whatever the player has done in them, so that a killed game has played as long as its save tells.
/// </summary>
public sealed class PlayTimeController(KeyValueStore store, Clock clock)
{
    public const string Key = "s_playtime";

    private double _counted = clock.PlayTime;

    public void AddPlaytime()
    {
        store.SetNumber(Key, store.GetNumber(Key) + TimeSpan.FromSeconds(clock.PlayTime - _counted).TotalHours);
        _counted = clock.PlayTime;
    }
}
