using Corvane.Engine.Files;
using Corvane.Engine.Frame;

namespace Corvane.Data.Saves;

/// <summary>
/// Counts the hours that the player has really played, without those in which the game was paused, the computer asleep, or the player away
/// from an open window.
/// </summary>
public sealed class PlayTimeController(KeyValueStore store, Clock clock)
{
    /// <summary>The key under which the save holds the hours.</summary>
    public const string Key = "s_playtime";

    private double _counted = clock.PlayTime;

    /// <summary>
    /// Adds the time since the last call to the saved hours. Called whenever records are written, so that a save always holds the time that
    /// it was played.
    /// </summary>
    public void AddPlaytime()
    {
        store.SetNumber(Key, store.GetNumber(Key) + TimeSpan.FromSeconds(clock.PlayTime - _counted).TotalHours);
        _counted = clock.PlayTime;
    }
}
