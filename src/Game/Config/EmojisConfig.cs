namespace Corvane.Config;

public enum EGroupKeyEmoji
{
    Default = 0,
    Rating = 1,
    BattlePass = 2,
    Status = 3,
}

/// <summary>The stickers that players send each other in battle.</summary>
[Table("emoji", typeof(EmojiViewConfig[]))]
public sealed class EmojisConfig(IReadOnlyList<EmojiViewConfig> configs)
{
    public IReadOnlyList<EmojiViewConfig> Configs { get; } = configs;

    public EmojiViewConfig? GetConfigById(int id) => Configs.FirstOrDefault(emoji => emoji.Id == id);
}

/// <param name="DescriptionText">Tells how to get it.</param>
/// <param name="IsPremiumStatus">Usable only while the premium status lasts.</param>
/// <param name="IsDefault">Everybody has it.</param>
/// <param name="FromAvailable">The day from which every bot may send it.</param>
public sealed record EmojiViewConfig(
    int Id,
    string PreviewSprite,
    EGroupKeyEmoji GroupKey,
    string DescriptionText,
    DateTime FromAvailable,
    bool IsDefault = false,
    bool IsPremiumStatus = false);
