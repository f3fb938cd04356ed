using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>Counts the hours that were really played; a paused game does not count.</summary>
public sealed class PlayTimeController(KeyValueStore store, TimeProvider clock)
{
    public const string Key = "s_playtime";

    /// <summary>Nothing while the game is paused, from which it may also be closed.</summary>
    private long? _since = clock.GetTimestamp();

    public void Pause()
    {
        AddPlaytime();
        _since = null;
    }

    public void Resume() => _since = clock.GetTimestamp();

    public void AddPlaytime()
    {
        if (_since is not { } since) return;
        store.SetFloat(Key, store.GetFloat(Key) + (float)clock.GetElapsedTime(since).TotalHours);
        Resume();
    }
}
