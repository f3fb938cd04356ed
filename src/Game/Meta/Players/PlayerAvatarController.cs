using System.Collections.Specialized;
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Mail;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Ui.Items;
using Corvane.Ui.Kit;
using R3;

namespace Corvane.Meta.Players;

/// <summary>Keeps the player's avatars and frames true to their rules, and dresses his rivals.</summary>
public sealed class PlayerAvatarController(
    PlayerAccountData account,
    InventoryItemsData inventory,
    CharactersStateData characters,
    MailBoxData mail,
    AvatarsConfig config,
    RatingConfig ranks,
    InventoryItemsService items,
    PremiumStatusController premium,
    LocalStorage storage) : IStartStep
{
    /// <summary>How others see the player.</summary>
    public AvatarLook Look => config.GetLook(account.AvatarID.Value, account.AvatarFrameId.Value, premium.Active);

    /// <summary>The same, now and after each change.</summary>
    public Observable<AvatarLook> Looks => Observable.CombineLatest(
        account.AvatarID,
        account.AvatarFrameId,
        Observable.Create<Unit>(status => premium.ChangedPremiumStatusEvent.Listen(() => status.OnNext(Unit.Default))).Prepend(Unit.Default),
        (_, _, _) => Look);

    public void Start()
    {
        inventory.AvatarsIds.CollectionChanged += OnChanged;
        inventory.AvatarFramesIds.CollectionChanged += OnChanged;
        characters.Changed.Listen(ValidateAvatarsSave);
        premium.ChangedPremiumStatusEvent.Listen(ValidateAvatarsSave);
        var isNewPlayer = inventory.AvatarsIds.Count == 0;
        ValidateAvatarsSave();
        ValidateCurrentAvatarSave();
        if (isNewPlayer)
        {
            // What he begins with is no news.
            inventory.NewAvatarsIds.Clear();
            inventory.NewAvatarFramesIds.Clear();
            storage.Save(inventory);
        }

        void OnChanged(object? sender, NotifyCollectionChangedEventArgs change)
        {
            if (change.Action == NotifyCollectionChangedAction.Remove) ValidateCurrentAvatarSave();
        }
    }

    /// <summary>Whoever lost what he wears, wears the default.</summary>
    public void ValidateCurrentAvatarSave()
    {
        if (!inventory.HasAvatar(account.AvatarID.Value)) account.AvatarID.Value = config.DefaultPlayerAvatarKey;
        if (!inventory.HasAvatarFrame(account.AvatarFrameId.Value)) account.AvatarFrameId.Value = config.DefaultPlayerFrameKey;
        storage.Save(account);
    }

    /// <summary>The same name at the same rating always wears the same: a tower that he can have, or what the player has too.</summary>
    public AvatarConfig GetBotAllowedAvatarConfigByStringHash(string name, int maxRatingPoints)
    {
        var towers = ranks.GetReachRewardByPoints(maxRatingPoints)
            .SelectMany(step => step.InventoryItems)
            .Where(item => item.InventoryType == EInventoryType.UnblockCharacterCard)
            .Select(item => item.SubType)
            .ToHashSet();
        return Pick(name, config.Avatars.Values.Where(avatar =>
            avatar.IsAssociatedByCharacter ? towers.Contains(avatar.Id) : inventory.HasAvatar(avatar.Id))) ?? config.GetAvatarConfig(0);
    }

    public FrameConfig GetBotAllowedFrameConfigByStringHash(string name) =>
        Pick(name, config.Frames.Values.Where(frame => inventory.HasAvatarFrame(frame.Id))) ?? config.GetFrameConfig(0);

    /// <summary>What the past season brings: the reward of the best rank reached that the player neither has nor finds in a letter.</summary>
    public InventoryItem? GetRatingRewardForPreviousSeason(int goneRatingPoints) =>
        Enumerable.Range(1, ranks.GetRatingDataByPoints(goneRatingPoints).RatingNumber)
            .Reverse()
            .Select(rank => config.RewardsForLeagueByRankNumber.GetValueOrDefault(rank))
            .FirstOrDefault(item => item is not null && !items.HasItem(item) && !mail.Holds(item));

    private static T? Pick<T>(string name, IEnumerable<T> candidates)
        where T : class
    {
        var all = candidates.ToList();
        var hash = name.Aggregate(0, (hash, letter) => unchecked((hash * 31) + letter));
        return all.Count == 0 ? null : all[(int)(Math.Abs((long)hash) % all.Count)];
    }

    /// <summary>Free ones belong to everybody, a tower brings its own, and some last as long as the premium status.</summary>
    private void ValidateAvatarsSave()
    {
        var found = characters.CharacterStates.Where(state => state.Found).Select(state => state.Id).ToHashSet();
        var all = config.Avatars.Values.Select(avatar => (Item: new InventoryItem(EInventoryType.Avatar, 1, avatar.Id), avatar.Free, avatar.PremiumStatus))
            .Concat(config.Frames.Values.Select(frame => (Item: new InventoryItem(EInventoryType.AvatarFrame, 1, frame.Id), frame.Free, frame.PremiumStatus)))
            .ToLookup(one => one.Free || found.Contains(one.Item.SubType) || (one.PremiumStatus && premium.Active));

        items.ApplyReward(all[true].Select(one => one.Item).Where(item => !items.HasItem(item)), "");
        foreach (var (item, _, isPremium) in all[false])
            if (isPremium) items.TrySpend(item, "");
    }
}
