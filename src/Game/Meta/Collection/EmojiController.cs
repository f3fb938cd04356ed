using Corvane.Config;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.Collection;

/// <summary>Makes sure that all emoji which the player can send in battle are his.</summary>
public sealed class EmojiController(
    PlayerAccountData account, EmojisStateData emojis, EmojisConfig config, PremiumStatusController premium, LocalStorage storage) : IStartStep
{
    public void Start()
    {
        if (account.SelectedEmoji.Count != GameConstants.StartEmojiId.Count) RestartEmoji();
        premium.ChangedPremiumStatusEvent.Listen(ValidateOnPremStatus);
        ValidateOnPremStatus();
    }

    private void RestartEmoji()
    {
        account.SelectedEmoji.Clear();
        foreach (var id in GameConstants.StartEmojiId)
        {
            account.SelectedEmoji.Add(id);
            emojis.AddEmoji(new() { Id = id, Found = true });
        }
        Save();
    }

    /// <summary>
    /// Gives the player the premium emoji, or takes them back after the premium status has ended. Default emoji then take their places in the battle
    /// panel.
    /// </summary>
    private void ValidateOnPremStatus()
    {
        var premiumIds = config.Configs.Where(emoji => emoji.IsPremiumStatus).Select(emoji => emoji.Id).ToHashSet();
        foreach (var id in premiumIds.Where(id => emojis.FindById(id).Found != premium.Active))
            emojis.AddEmoji(new() { Id = id, Found = premium.Active, IsNew = premium.Active });
        if (premium.Active)
        {
            Save();
            return;
        }

        var free = new Queue<int>(config.Configs.Where(emoji => emoji.IsDefault).Select(emoji => emoji.Id).Except(account.SelectedEmoji));
        for (var i = 0; i < account.SelectedEmoji.Count; i++)
            if (premiumIds.Contains(account.SelectedEmoji[i]) && free.TryDequeue(out var id)) account.SelectedEmoji[i] = id;
        Save();
    }

    private void Save()
    {
        storage.Save(account);
        storage.Save(emojis);
    }
}
