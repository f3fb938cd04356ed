using System.Text.Json;
using System.Text.Json.Serialization;

namespace Corvane.Services.Sound;

/// <summary>What each sound id plays, read from <c>sounds.json</c>.</summary>
public sealed class SoundsConfig
{
    private sealed record Table(Dictionary<string, Dictionary<string, float>> Snapshots, SoundRow[] Sounds);

    private sealed class Sound(SoundRow row, SoundItemConfig[] items)
    {
        private int _turn;

        public SoundRow Row => row;

        public SoundItemConfig Next(int tier) =>
            items[row.Pick == SoundPick.Tier ? Math.Clamp(tier - row.FirstTier, 0, items.Length - 1) : _turn++ % items.Length];
    }

    private static readonly JsonSerializerOptions Format = new(JsonSerializerDefaults.Web) { Converters = { new JsonStringEnumConverter() } };

    private readonly Dictionary<string, Dictionary<string, float>> _snapshots;
    private readonly Dictionary<ESound, Sound> _sounds = [];

    public SoundsConfig(string folder)
    {
        Folder = folder;
        var table = JsonSerializer.Deserialize<Table>(File.ReadAllText(Path.Combine(folder, "sounds.json")), Format)!;
        _snapshots = table.Snapshots;
        foreach (var row in table.Sounds)
            _sounds[row.Id] = new(row, [.. row.Files.Select((file, i) => ToItem(row, file, MathF.Pow(2, i * row.Rise / 12)))]);
    }

    public string Folder { get; }

    /// <summary>What a sound plays this time. Sounds with several files go through them in turn, or choose by tier.</summary>
    public SoundItemConfig? GetSoundItem(ESound sound, int tier = 0) => _sounds.TryGetValue(sound, out var found) ? found.Next(tier) : null;

    public bool HasSound(ESound sound) => _sounds.ContainsKey(sound);

    /// <summary>The seconds that the sound waits before it starts.</summary>
    public float GetDelay(ESound sound) => _sounds[sound].Row.Delay;

    /// <summary>The least seconds between two starts of the sound.</summary>
    public float GetDelayBetweenSameSound(ESound sound) => _sounds[sound].Row.MinGap;

    /// <summary>How many of the sound may be heard at once.</summary>
    public int GetLimitForSound(ESound sound) => _sounds[sound].Row.Voices;

    /// <summary>The beats of a sound that goes with a picture: seconds from its start.</summary>
    public IReadOnlyList<float> GetTicks(ESound sound) => _sounds[sound].Row.Ticks ?? [];

    /// <summary>The volume of each music group in a snapshot.</summary>
    public IReadOnlyDictionary<string, float> GetSnapshot(string name) => _snapshots[name];

    private static SoundItemConfig ToItem(SoundRow row, string file, float pitch) =>
        new(file, row.Group, row.Volume, (row.Pitch[0] * pitch, row.Pitch[1] * pitch), row.Snapshot);
}
