using Corvane.Engine.Files;

namespace Corvane.Data.Saves;

/// <summary>
/// Counts the hours that were really played; a paused game does not count. They are saved with whatever the player has done in them, so
/// that a killed game has played as long as its save tells.
/// </summary>
public sealed class PlayTimeController(KeyValueStore store, TimeProvider clock)
{
    public const string Key = "s_playtime";

    /// <summary>Nothing while the game is paused, from which it may also be closed.</summary>
    private long? _since = clock.GetTimestamp();

    public void Pause() => _since = null;

    public void Resume() => _since = clock.GetTimestamp();

    public void AddPlaytime()
    {
        if (_since is not { } since) return;
        store.SetNumber(Key, store.GetNumber(Key) + clock.GetElapsedTime(since).TotalHours);
        Resume();
    }
}
