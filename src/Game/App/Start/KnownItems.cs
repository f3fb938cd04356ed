using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records.Mail;
using Corvane.Data.Records.Offers;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Shop;

namespace Corvane.App.Start;

/// <summary>Removes items from the save that don't exist in this version of the game any more: from offers, letters, chests and gifts.</summary>
public sealed class KnownItems(
    OffersStorageIndexData offers, SeasonOffersData season, MailBoxData mail, ShopStateData shop, ChampionsBattlePassData champions, GameConfig config)
{
    /// <summary>Removes everything from the save that contains an item which doesn't exist any more.</summary>
    public void RemoveUnknown()
    {
        offers.IdleOffers.RemoveAll(offer => !IsKnown(offer.Context));
        foreach (var mine in offers.Purchases.Select(static purchase => purchase.Context).OfType<DelayedRewardContext>())
            mine.DelayedRewards.RemoveAll(reward => !IsKnown(reward.Reward));
        season.TimeAt.RemoveAll(offer => offer.Context is not BaseSeasonContext { Rewards.Length: > 0 } || !IsKnown(offer.Context));
        foreach (var letter in mail.MailRecords.OfType<MailRecordExtended>()) letter.Rewards.RemoveAll(item => !IsKnown(item));
        champions.ChestRewardPool.RemoveAll(item => !config.Has(item));
        var gift = shop.SelectedGift;
        if (!IsKnown(new InventoryItem(gift.Selected.InventoryType, gift.Selected.Count, gift.TowerId > 0 ? gift.TowerId : gift.Selected.InventorySubType)))
            gift.State = EStateProductType.Bought;
    }

    private bool IsKnown(IContext? context) => context is not null && context.Items.All(IsKnown);

    private bool IsKnown(InventoryItem item) => item.Count > 0 && config.Has(item);
}
