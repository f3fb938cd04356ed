using Corvane.Services.Analytics;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Services.Ads;
using Corvane.Ui.Items;

namespace Corvane.Meta.Passes.Crit;

/// <summary>Manages the crit track. The player's crit reaches its levels, and he claims their rewards in order.</summary>
public sealed class CritRewardsService(
    GlobalCrit crit,
    CritRewardsConfig config,
    PlayerCritRewardsData data,
    PurchaseService purchases,
    RewardedBreaks breaks,
    AnalyticsHelper analytics,
    LocalStorage storage)
    : RewardTrack, INews, IStartStep
{
    private const string Placement = "crit_pass_reward", Product = "CritPass";

    public IReadOnlyList<CritRewardLevelData> Levels => config.Levels;

    public override bool IsPremium => data.HasPassUnlocked;

    /// <summary>The bonus of the player's critical hits, in percent. It grows with the levels of his cards.</summary>
    public int PlayerCrit => crit.Value;

    public override int LevelsCount => Levels.Count;

    public override int ReachedCount => Levels.TakeWhile(level => level.Damage <= PlayerCrit).Count();

    /// <summary>The rewards that can be claimed together: all that wait, up to the first one that costs a short break.</summary>
    public IEnumerable<PassPlace> WaitingWithoutBreak => Waiting.TakeWhile(place => !NeedsBreak(place));

    /// <summary>The purchase that opens the golden side for good.</summary>
    public Deal PassDeal => new(Placement) { Product = Product, Grant = Unlock };

    int INews.Ready => Waiting.Count();

    int INews.New => 0;

    private CritRewardClaimData[] Claims => data.ClaimData!;

    public void Start()
    {
        // The table may have more levels now than when the save was written.
        data.ClaimData = [.. Levels.Select((_, i) => data.ClaimData?.ElementAtOrDefault(i) ?? new CritRewardClaimData())];
        crit.OnChange += _ => Tell();
    }

    public IReadOnlyList<InventoryItem> RewardsAt(PassPlace place) => place.IsPremium ? Levels[place.Row].PremiumRewards : [Levels[place.Row].StandardReward];

    public override bool IsTaken(PassPlace place) => place.IsPremium ? Claims[place.Row].HasPremiumClaimed : Claims[place.Row].HasStandardClaimed;

    /// <summary>Whether the player has to take a short break before he can claim the reward.</summary>
    public bool NeedsBreak(PassPlace place) =>
        !place.IsPremium && Levels[place.Row].IsAdsReward && !IsPremium && !breaks.AreFree && !Claims[place.Row].HasAdsClaimed;

    /// <summary>
    /// Saves that the player has taken the short break for a reward. From now on it is free, even if the game ends before he claims it.
    /// </summary>
    public void CountBreak(PassPlace place)
    {
        Claims[place.Row].HasAdsClaimed = true;
        storage.Save(data);
    }

    public Receipt Claim(PassPlace place) => Pay(StateOf(place) == EPassReward.Next && !NeedsBreak(place) ? [place] : []);

    /// <summary>Claims all rewards that wait, up to the first one that costs a short break.</summary>
    public Receipt ClaimAll() => Pay([.. WaitingWithoutBreak]);

    private void Unlock()
    {
        data.HasPassUnlocked = true;
        storage.Save(data);
        Tell();
    }

    private Receipt Pay(IReadOnlyList<PassPlace> places)
    {
        if (places.Count == 0) return Receipt.None;
        var receipt = purchases.Buy(new(Placement, [.. places.SelectMany(RewardsAt)]) { Grant = Mark });
        foreach (var place in places) analytics.LogCritDamageReward(Levels[place.Row].Level, place.IsPremium);
        Tell();
        return receipt;

        void Mark()
        {
            foreach (var place in places)
                if (place.IsPremium) Claims[place.Row].HasPremiumClaimed = true;
                else Claims[place.Row].HasStandardClaimed = true;
            storage.Save(data);
        }
    }
}
