using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

/// <summary>A record of the save: whether the player wants sound, music and emoji.</summary>
[Saved("application_settings_data")]
public sealed class ApplicationSettingsData : ISaveData
{
    public ReactiveProperty<bool> SoundEnable { get; } = new(true);

    /// <summary>Whether the player sees what rivals and partners say in battle.</summary>
    public ReactiveProperty<bool> EmojiTalkEnable { get; } = new(true);

    public ReactiveProperty<bool> MusicEnable { get; } = new(true);
}
