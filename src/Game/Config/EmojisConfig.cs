namespace Corvane.Config;

/// <summary>Where players get an emoji from. The collection groups them by it.</summary>
public enum EGroupKeyEmoji
{
    Default = 0,
    Rating = 1,
    BattlePass = 2,
    Status = 3,
}

/// <summary>All emoji that players can send each other in battle.</summary>
[Table("emoji", typeof(EmojiViewConfig[]))]
public sealed class EmojisConfig(IReadOnlyList<EmojiViewConfig> configs)
{
    public IReadOnlyList<EmojiViewConfig> Configs { get; } = configs;

    public EmojiViewConfig? GetConfigById(int id) => Configs.FirstOrDefault(emoji => emoji.Id == id);
}

/// <summary>One emoji.</summary>
/// <param name="DescriptionText">The text key of how to get the emoji.</param>
/// <param name="FromAvailable">The date from which every bot may send the emoji.</param>
/// <param name="IsDefault">Whether every player has the emoji from the start.</param>
/// <param name="IsPremiumStatus">Whether the player can use the emoji only while his premium status lasts.</param>
public sealed record EmojiViewConfig(
    int Id,
    string PreviewSprite,
    EGroupKeyEmoji GroupKey,
    string DescriptionText,
    DateTime FromAvailable,
    bool IsDefault = false,
    bool IsPremiumStatus = false);
