using Corvane.Data.Saves;
using R3;

namespace Corvane.Data.Records;

[Saved("application_settings_data")]
public sealed class ApplicationSettingsData : ISaveData
{
    public ReactiveProperty<bool> SoundEnable { get; } = new(true);

    public ReactiveProperty<bool> EmojiTalkEnable { get; } = new(true);

    public ReactiveProperty<bool> MusicEnable { get; } = new(true);
}
