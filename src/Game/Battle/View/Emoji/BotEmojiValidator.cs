using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Battle.View.Emoji;

/// <summary>Chooses what bots say. They only have emojis that the player could have as well.</summary>
public sealed class BotEmojiValidator(EmojisConfig emojis, RatingConfig ratings, PlayerRatingData rating, DateTimeService dateTime)
{
    /// <summary>Chooses one of the emojis that the bot can have, at random.</summary>
    /// <returns>Null if the bot can have none of them.</returns>
    public EmojiItem? GetRandomAvailableEmojiItem(IReadOnlyList<EmojiItem> items, bool botIsPremiumStatus, Random random)
    {
        EmojiItem[] available =
        [
            .. items.Where(item => item.Text is not null || emojis.GetConfigById(item.EmojiId) is { } emoji && IsAvailable(emoji, botIsPremiumStatus)),
        ];
        return available.Length == 0 ? null : available[random.Next(available.Length)];
    }

    private bool IsAvailable(EmojiViewConfig emoji, bool botIsPremiumStatus) =>
        emoji.IsDefault
        || emoji.GroupKey == EGroupKeyEmoji.Rating && IsGiftOfRating(emoji.Id)
        || emoji.FromAvailable < dateTime.Now
        || emoji.GroupKey == EGroupKeyEmoji.Status && botIsPremiumStatus;

    /// <summary>Whether the player could have earned the emoji by his rating up to now.</summary>
    private bool IsGiftOfRating(int id) =>
        ratings.GetReachRewardByPoints(rating.MaxRatingPoints.Value).Any(step =>
            step.InventoryItems.Any(item => item.InventoryType == EInventoryType.Emoji && item.SubType == id));
}
