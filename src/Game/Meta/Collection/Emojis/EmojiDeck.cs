using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Collection.Emojis;

/// <summary>The emoji that the player owns, and the eight of them that he can send in battle.</summary>
public sealed class EmojiDeck(PlayerAccountData account, EmojisStateData states, EmojisConfig config, LocalStorage storage)
{
    public int CountFound => config.Configs.Count(emoji => states.FindById(emoji.Id).Found);

    public int CountAll => config.Configs.Count;

    public int CountNew => config.Configs.Count(emoji => states.FindById(emoji.Id) is { Found: true, IsNew: true });

    /// <summary>The emoji that the player can send in battle, in their order.</summary>
    public IReadOnlyList<EmojiViewModel> Sent =>
        [.. account.SelectedEmoji.Select(config.GetConfigById).OfType<EmojiViewConfig>().Select(static emoji => new EmojiViewModel(emoji, true, IsSent: true))];

    /// <summary>Returns the emoji of a group with their states.</summary>
    /// <param name="chosen">The emoji that the player has tapped. Null for none.</param>
    public IReadOnlyList<EmojiViewModel> GetGroup(EGroupKeyEmoji group, EmojiViewConfig? chosen) =>
    [
        .. config.Configs.Where(emoji => emoji.GroupKey == group)
            .Select(emoji => (Emoji: emoji, State: states.FindById(emoji.Id)))
            .Select(one => new EmojiViewModel(one.Emoji, one.State.Found, one.State is { Found: true, IsNew: true }, one.Emoji == chosen)),
    ];

    /// <summary>Whether the player can send the emoji in battle.</summary>
    public bool IsSent(EmojiViewConfig emoji) => account.SelectedEmoji.Contains(emoji.Id);

    public bool IsFound(EmojiViewConfig emoji) => states.FindById(emoji.Id).Found;

    /// <summary>Removes the "new" mark of the emoji.</summary>
    public void MarkSeen(EmojiViewConfig emoji)
    {
        if (states.FindById(emoji.Id) is not { Found: true, IsNew: true } state) return;
        state.IsNew = false;
        storage.Save(states);
        states.Changed.Raise();
    }

    /// <summary>Replaces an emoji that can be sent in battle by another one.</summary>
    public void Replace(EmojiViewConfig old, EmojiViewConfig emoji)
    {
        if (!IsFound(emoji) || IsSent(emoji) || account.SelectedEmoji.IndexOf(old.Id) is not (>= 0 and var place)) return;
        account.SelectedEmoji[place] = emoji.Id;
        storage.Save(account);
    }
}
