using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Records;

namespace Corvane.Battle.View.Emoji;

/// <summary>Bots say only what somebody in their place could have.</summary>
public sealed class BotEmojiValidator(EmojisConfig emojis, RatingConfig ratings, PlayerRatingData rating, DateTimeService dateTime)
{
    /// <returns>One of them, or nothing when the bot can have none.</returns>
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

    /// <summary>The player could have earned it by now.</summary>
    private bool IsGiftOfRating(int id) =>
        ratings.GetReachRewardByPoints(rating.MaxRatingPoints.Value).Any(step =>
            step.InventoryItems.Any(item => item.InventoryType == EInventoryType.Emoji && item.SubType == id));
}
