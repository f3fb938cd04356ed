using Corvane.Engine.Files;
using Corvane.Engine.Frame;

namespace Corvane.Data.Saves;

/// <summary>
/// Counts the hours that were really played: only frames count, neither a paused game nor a computer that sleeps. They are saved with
/// whatever the player has done in them, so that a killed game has played as long as its save tells.
/// </summary>
public sealed class PlayTimeController(KeyValueStore store, Clock clock)
{
    public const string Key = "s_playtime";

    private double _counted = clock.RealTime;

    public void AddPlaytime()
    {
        store.SetNumber(Key, store.GetNumber(Key) + TimeSpan.FromSeconds(clock.RealTime - _counted).TotalHours);
        _counted = clock.RealTime;
    }
}
