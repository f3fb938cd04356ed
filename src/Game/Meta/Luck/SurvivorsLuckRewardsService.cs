using Corvane.Data;
using Corvane.Data.Records.Luck;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Luck;

/// <summary>How often the wheel can be turned: a few times for breaks, and once more for nothing with the premium status.</summary>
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

    public SurvivorsLuckRewardsConfig Wheel => config.GetConfig(ranks.MaxRank)!;

    public int AdsRewardsLeft => IsRestored ? AdsRewardsMax : Math.Max(0, AdsRewardsMax - data.GotAdsRewardCount);

    public int AdsRewardsMax => config.MaxAdsRewardCount;

    public bool CanGetAdsRewards => AdsRewardsLeft > 0;

    public bool CanGetPremiumRewards => premium.Active && (IsRestored || data.GotPremiumRewardCount < config.MaxPremiumRewardCount);

    /// <summary>All turns are back then.</summary>
    public DateTime RestoreTime => dateTime.GetReturn(data.GotRewardsLastDate, config.RewardsRestoreTime);

    private bool IsRestored => dateTime.IsBack(data.GotRewardsLastDate, dateTime.Now, config.RewardsRestoreTime);

    /// <summary>Turns the wheel: the turn is counted and its prize paid in one step.</summary>
    /// <returns>Nothing when no turn is left.</returns>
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
