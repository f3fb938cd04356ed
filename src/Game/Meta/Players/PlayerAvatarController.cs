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

/// <summary>Gives the player the avatars and frames that he has a right to, takes back those that he has lost, and chooses those of rivals.</summary>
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
    /// <summary>The avatar and frame that the player wears now.</summary>
    public AvatarLook Look => config.GetLook(account.AvatarID.Value, account.AvatarFrameId.Value, premium.Active);

    /// <summary>Emits <see cref="Look"/> at once and after each change.</summary>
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
            // A new player gets his first avatars without a badge.
            inventory.NewAvatarsIds.Clear();
            inventory.NewAvatarFramesIds.Clear();
            storage.Save(inventory);
        }

        void OnChanged(object? sender, NotifyCollectionChangedEventArgs change)
        {
            if (change.Action == NotifyCollectionChangedAction.Remove) ValidateCurrentAvatarSave();
        }
    }

    /// <summary>Replaces the worn avatar or frame by the default one if the player doesn't own it any more.</summary>
    public void ValidateCurrentAvatarSave()
    {
        if (!inventory.HasAvatar(account.AvatarID.Value)) account.AvatarID.Value = config.DefaultPlayerAvatarKey;
        if (!inventory.HasAvatarFrame(account.AvatarFrameId.Value)) account.AvatarFrameId.Value = config.DefaultPlayerFrameKey;
        storage.Save(account);
    }

    /// <summary>
    /// Returns the avatar of a bot, chosen by its name, so that the same name at the same rating keeps it. It shows a tower of the bot's rank, or is
    /// one that the player owns.
    /// </summary>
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

    /// <summary>Returns the frame of a bot, chosen by its name among the frames that the player owns.</summary>
    public FrameConfig GetBotAllowedFrameConfigByStringHash(string name) =>
        Pick(name, config.Frames.Values.Where(frame => inventory.HasAvatarFrame(frame.Id))) ?? config.GetFrameConfig(0);

    /// <summary>
    /// Returns the avatar or frame for the best rank of the past season. If the player has it or a letter holds it, the next lower rank's. Null if
    /// none is left.
    /// </summary>
    public InventoryItem? GetRatingRewardForPreviousSeason(int goneRatingPoints) =>
        Enumerable.Range(1, ranks.GetRatingDataByPoints(goneRatingPoints).RatingNumber)
            .Reverse()
            .Select(rank => config.RewardsForLeagueByRankNumber.GetValueOrDefault(rank))
            .FirstOrDefault(item => item is not null && !items.HasItem(item) && !mail.Holds(item));

    /// <summary>Picks a candidate by the hash of the name. Null if there are no candidates.</summary>
    private static T? Pick<T>(string name, IEnumerable<T> candidates)
        where T : class
    {
        var all = candidates.ToList();
        var hash = name.Aggregate(0, (hash, letter) => unchecked((hash * 31) + letter));
        return all.Count == 0 ? null : all[(int)(Math.Abs((long)hash) % all.Count)];
    }

    /// <summary>
    /// Adds missing avatars and frames: free ones, those of owned towers, and premium ones while the status is active. Premium ones are removed after
    /// it ended.
    /// </summary>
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
