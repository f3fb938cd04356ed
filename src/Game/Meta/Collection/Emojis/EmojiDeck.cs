using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Data.Saves;

namespace Corvane.Meta.Collection.Emojis;

/// <summary>The emoji that the player has, and the eight that he can send in battle.</summary>
public sealed class EmojiDeck(PlayerAccountData account, EmojisStateData states, EmojisConfig config, LocalStorage storage)
{
    public int CountFound => config.Configs.Count(emoji => states.FindById(emoji.Id).Found);

    public int CountAll => config.Configs.Count;

    public int CountNew => config.Configs.Count(emoji => states.FindById(emoji.Id) is { Found: true, IsNew: true });

    public IReadOnlyList<EmojiViewModel> Sent =>
        [.. account.SelectedEmoji.Select(config.GetConfigById).OfType<EmojiViewConfig>().Select(static emoji => new EmojiViewModel(emoji, true, IsSent: true))];

    /// <param name="chosen">The one that the player has touched.</param>
    public IReadOnlyList<EmojiViewModel> GetGroup(EGroupKeyEmoji group, EmojiViewConfig? chosen) =>
    [
        .. config.Configs.Where(emoji => emoji.GroupKey == group)
            .Select(emoji => (Emoji: emoji, State: states.FindById(emoji.Id)))
            .Select(one => new EmojiViewModel(one.Emoji, one.State.Found, one.State is { Found: true, IsNew: true }, one.Emoji == chosen)),
    ];

    public bool IsSent(EmojiViewConfig emoji) => account.SelectedEmoji.Contains(emoji.Id);

    public bool IsFound(EmojiViewConfig emoji) => states.FindById(emoji.Id).Found;

    public void MarkSeen(EmojiViewConfig emoji)
    {
        if (states.FindById(emoji.Id) is not { Found: true, IsNew: true } state) return;
        state.IsNew = false;
        storage.Save(states);
        states.Changed.Raise();
    }

    /// <summary>Puts an emoji in the place of another one.</summary>
    public void Replace(EmojiViewConfig old, EmojiViewConfig emoji)
    {
        if (!IsFound(emoji) || IsSent(emoji) || account.SelectedEmoji.IndexOf(old.Id) is not (>= 0 and var place)) return;
        account.SelectedEmoji[place] = emoji.Id;
        storage.Save(account);
    }
}
