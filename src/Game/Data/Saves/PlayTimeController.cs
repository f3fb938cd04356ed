using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>Counts the hours that were really played; a paused game does not count.</summary>
public sealed class PlayTimeController(KeyValueStore store, TimeProvider clock)
{
    public const string Key = "s_playtime";

    private long _since = clock.GetTimestamp();

    public void Resume() => _since = clock.GetTimestamp();

    public void AddPlaytime()
    {
        store.SetFloat(Key, store.GetFloat(Key) + (float)clock.GetElapsedTime(_since).TotalHours);
        Resume();
    }
}
