using Corvane.Data;

namespace Corvane.Config;

/// <summary>The emoji and phrases that players send each other in battle, and how bots use them.</summary>
[Table("emoji-talk")]
public sealed class EmojiConfig
{
    /// <summary>For how many seconds an emoji or phrase is shown.</summary>
    [Limits(0.01)]
    public required float EmojiShowTime { get; init; }

    /// <summary>The text keys of the four phrases that the player can send.</summary>
    public required IReadOnlyList<string> TextEmojiLocalizations { get; init; }

    /// <summary>What a bot may say as a greeting.</summary>
    public required EmojiBehaviour HelloBotBehaviour { get; init; }

    /// <summary>What a bot may say when it leaves the battle although it isn't losing.</summary>
    public required EmojiBehaviour LeaveBehaviour { get; init; }

    /// <summary>What a bot may say when it gives up after it has lost a heart.</summary>
    public required EmojiBehaviour TiltBehaviour { get; init; }

    /// <summary>What a bot may say on the result screen after the player has won.</summary>
    public required EmojiBehaviour StatisticWinBehaviour { get; init; }

    /// <summary>What a bot may say on the result screen after the player has lost.</summary>
    public required EmojiBehaviour StatisticLoseBehaviour { get; init; }

    /// <summary>What a bot may answer to each emoji or phrase of the player.</summary>
    public required IReadOnlyList<BotEmojiAnswer> BotEmojiAnswers { get; init; }

    /// <summary>The chance that a bot answers the player.</summary>
    [Limits(0, 1)]
    public float AnswerPossibility { get; init; } = 0.7f;

    /// <summary>The chance that a bot that doesn't answer ignores the player for a while, see <see cref="DelayAfterRejectAnswer"/>.</summary>
    [Limits(0, 1)]
    public float DelayAfterRejectAnswerPossibility { get; init; } = 0.3f;

    /// <summary>The range of seconds for which a bot ignores the player.</summary>
    public FloatRange DelayAfterRejectAnswer { get; init; } = new(5, 15);

    /// <summary>The range of seconds that a bot lets pass before it answers.</summary>
    public FloatRange DelayBeforeReply { get; init; } = new(2, 4);

    /// <summary>The chance that a bot says nothing during a whole battle, except when it leaves or gives up.</summary>
    [Limits(0, 1)]
    public float BotSilencePossibility { get; init; } = 0.2f;
}

/// <summary>Something that is said in battle: an emoji or a phrase.</summary>
/// <param name="EmojiId">The id of the emoji; 0 for a phrase.</param>
/// <param name="Text">The text key of the phrase; null for an emoji.</param>
public readonly record struct EmojiItem([IdOf(EInventoryType.Emoji)] int EmojiId = 0, string? Text = null);

/// <summary>What a bot may say on one occasion.</summary>
/// <param name="Possibility">The chance that the bot says anything.</param>
/// <param name="EmojiItems">The emoji and phrases from which one is drawn.</param>
public sealed record EmojiBehaviour([Limits(0, 1)] float Possibility, IReadOnlyList<EmojiItem> EmojiItems);

/// <summary>What a bot may answer to an emoji or phrase of the player.</summary>
public sealed record BotEmojiAnswer(EmojiItem PlayerEmoji, IReadOnlyList<EmojiItem> PossibleEmojiReply);
