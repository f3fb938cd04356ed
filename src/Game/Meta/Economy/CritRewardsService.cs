using Corvane.Config;
using Corvane.Data.Records;
using Corvane.Meta.Passes;

namespace Corvane.Meta.Economy;

/// <summary>What waits for the player on the track of his critical hits.</summary>
public sealed class CritRewardsService(GlobalCrit crit, GameConfig config, PlayerCritRewardsData data)
{
    public CritRewardsConfig RewardsConfig => config.Get<CritRewardsConfig>();

    public bool HasPassUnlocked => data.HasPassUnlocked;

    public int PlayerCrit => crit.Value;

    public bool HasUnclaimedReward => Reached.Any(step => !step.Claims.HasStandardClaimed || IsPremiumWaiting(step.Claims));

    /// <summary>How many can be taken in one go: without the pass, the first that costs a break ends the row.</summary>
    public int HasUnclaimedRewardWithoutAds => Reached
        .TakeWhile(step => HasPassUnlocked || step.Claims.HasStandardClaimed || !step.Level.IsAdsReward)
        .Sum(step => (step.Claims.HasStandardClaimed ? 0 : 1) + (IsPremiumWaiting(step.Claims) ? 1 : 0));

    private IEnumerable<(CritRewardLevelData Level, CritRewardClaimData Claims)> Reached =>
        RewardsConfig.Levels.Zip(data.ClaimData ?? []).Where(step => PlayerCrit >= step.First.Damage);

    private bool IsPremiumWaiting(CritRewardClaimData claims) => HasPassUnlocked && !claims.HasPremiumClaimed;
}
