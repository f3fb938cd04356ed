namespace Corvane.Services.Sound;

/// <summary>The files of all sounds, and how they are played.</summary>
/// <param name="table">Only read when the first sound is played, so that the start of the game doesn't wait for it.</param>
/// <param name="folder">The folder of the sound files.</param>
public sealed class SoundsConfig(Lazy<SoundsTable> table, string folder)
{
    private sealed class Sound(SoundRow row, SoundItemConfig[] items)
    {
        private int _turn;

        public SoundRow Row => row;

        public SoundItemConfig Next(int tier) =>
            items[row.Pick == SoundPick.Tier ? Math.Clamp(tier - row.FirstTier, 0, items.Length - 1) : _turn++ % items.Length];
    }

    private readonly Lazy<Dictionary<ESound, Sound>> _sounds =
        new(() => table.Value.Sounds.ToDictionary(static row => row.Id, static row => new Sound(row, [.. row.Files.Select(file => ToItem(row, file))])));

    public string Folder => folder;

    /// <summary>
    /// The file that a sound plays this time, or null if there is no such sound. Several files take turns, or are chosen by the tier.
    /// </summary>
    public SoundItemConfig? GetSoundItem(ESound sound, int tier = 0) => _sounds.Value.TryGetValue(sound, out var found) ? found.Next(tier) : null;

    public bool HasSound(ESound sound) => _sounds.Value.ContainsKey(sound);

    /// <summary>The seconds that the sound waits before it starts.</summary>
    public float GetDelay(ESound sound) => _sounds.Value[sound].Row.Delay;

    /// <summary>The least seconds between two starts of the sound.</summary>
    public float GetDelayBetweenSameSound(ESound sound) => _sounds.Value[sound].Row.MinGap;

    /// <summary>How many of this sound can be heard at the same time.</summary>
    public int GetLimitForSound(ESound sound) => _sounds.Value[sound].Row.Voices;

    /// <summary>The beats of a sound, in seconds from its start, for something on the screen that changes with them.</summary>
    public IReadOnlyList<float> GetTicks(ESound sound) => _sounds.Value[sound].Row.Ticks ?? [];

    /// <summary>The volume of each music group in a snapshot.</summary>
    public IReadOnlyDictionary<string, float> GetSnapshot(string name) => table.Value.Snapshots[name];

    private static SoundItemConfig ToItem(SoundRow row, string file) => new(file, row.Group, row.Volume, row.Pitch, row.Snapshot);
}
