using Corvane.Data;

namespace Corvane.Config;

/// <summary>What players can say in battle, and how bots answer.</summary>
[Table("emoji-talk")]
public sealed class EmojiConfig
{
    /// <summary>Seconds that a text can be read.</summary>
    [Limits(0.01)]
    public required float EmojiShowTime { get; init; }

    /// <summary>The player's four phrases.</summary>
    public required IReadOnlyList<string> TextEmojiLocalizations { get; init; }

    /// <summary>How a bot greets, if it does.</summary>
    public required EmojiBehaviour HelloBotBehaviour { get; init; }

    /// <summary>What a bot says when it leaves, or gives up after a lost heart.</summary>
    public required EmojiBehaviour LeaveBehaviour { get; init; }

    public required EmojiBehaviour TiltBehaviour { get; init; }

    /// <summary>The bot's last word, after the player's victory or defeat.</summary>
    public required EmojiBehaviour StatisticWinBehaviour { get; init; }

    public required EmojiBehaviour StatisticLoseBehaviour { get; init; }

    public required IReadOnlyList<BotEmojiAnswer> BotEmojiAnswers { get; init; }

    [Limits(0, 1)]
    public float AnswerPossibility { get; init; } = 0.7f;

    /// <summary>The chance that a bot that does not answer says nothing for a while.</summary>
    [Limits(0, 1)]
    public float DelayAfterRejectAnswerPossibility { get; init; } = 0.3f;

    public FloatRange DelayAfterRejectAnswer { get; init; } = new(5, 15);

    public FloatRange DelayBeforeReply { get; init; } = new(2, 4);

    /// <summary>The chance that a bot never says anything.</summary>
    [Limits(0, 1)]
    public float BotSilencePossibility { get; init; } = 0.2f;
}

/// <summary>A sticker, or a phrase.</summary>
/// <param name="EmojiId">0 for a phrase.</param>
/// <param name="Text">The phrase's key.</param>
public readonly record struct EmojiItem([IdOf(EInventoryType.Emoji)] int EmojiId = 0, string? Text = null);

/// <param name="Possibility">The chance that anything is said.</param>
public sealed record EmojiBehaviour([Limits(0, 1)] float Possibility, IReadOnlyList<EmojiItem> EmojiItems);

public sealed record BotEmojiAnswer(EmojiItem PlayerEmoji, IReadOnlyList<EmojiItem> PossibleEmojiReply);
