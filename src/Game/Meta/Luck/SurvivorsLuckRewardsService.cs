using Corvane.Data;
using Corvane.Data.Records.Luck;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Luck;

/// <summary>Manages the turns of the wheel: several for short breaks, and free ones with the premium status.</summary>
public sealed class SurvivorsLuckRewardsService(
    SurvivorsLuckConfig config,
    SurvivorsLuckPlayerData data,
    SurvivorsLuckRewardsGenerator generator,
    PurchaseService purchases,
    PremiumStatusController premium,
    PlayerRank ranks,
    DateTimeService dateTime,
    LocalStorage storage)
{
    public Signal Changed { get; } = new();

    /// <summary>The wheel for the player's rank.</summary>
    public SurvivorsLuckRewardsConfig Wheel => config.GetConfig(ranks.MaxRank)!;

    /// <summary>How many more turns the player has for short breaks.</summary>
    public int AdsRewardsLeft => IsRestored ? AdsRewardsMax : Math.Max(0, AdsRewardsMax - data.GotAdsRewardCount);

    /// <summary>How many turns for short breaks the player has when all are restored.</summary>
    public int AdsRewardsMax => config.MaxAdsRewardCount;

    /// <summary>Whether the player has a turn left for a short break.</summary>
    public bool CanGetAdsRewards => AdsRewardsLeft > 0;

    /// <summary>Whether the player has a free turn left, thanks to the premium status.</summary>
    public bool CanGetPremiumRewards => premium.Active && (IsRestored || data.GotPremiumRewardCount < config.MaxPremiumRewardCount);

    /// <summary>When all turns are restored.</summary>
    public DateTime RestoreTime => dateTime.GetReturn(data.GotRewardsLastDate, config.RewardsRestoreTime);

    private bool IsRestored => dateTime.IsBack(data.GotRewardsLastDate, dateTime.Now, config.RewardsRestoreTime);

    /// <summary>Uses up a turn, draws its prize and gives it to the player.</summary>
    /// <param name="isPremium">Whether to use the free turn of the premium status.</param>
    /// <returns>The prize and the purchase. Null if no such turn is left.</returns>
    public (SurvivorsLuckRewardConfig Prize, Receipt Receipt)? Spin(bool isPremium)
    {
        if (isPremium ? !CanGetPremiumRewards : !CanGetAdsRewards) return null;
        var prize = generator.Draw(Wheel);
        return (prize, purchases.Buy(new(isPremium ? "shop_roulette_prem_reward" : "shop_roulette_ads_reward", prize.InventoryItem)
        {
            Grant = () => Count(isPremium),
        }));
    }

    private void Count(bool isPremium)
    {
        if (IsRestored) (data.GotAdsRewardCount, data.GotPremiumRewardCount) = (0, 0);
        if (isPremium) data.GotPremiumRewardCount++;
        else data.GotAdsRewardCount++;
        data.GotRewardsLastDate = dateTime.Today;
        storage.Save(data);
        Changed.Raise();
    }
}
