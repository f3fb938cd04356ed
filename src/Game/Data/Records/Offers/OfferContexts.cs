using System.Text.Json.Serialization;

namespace Corvane.Data.Records.Offers;

/// <summary>
/// What sets one instance of an offer apart from another. Only the kinds named here are ever read back. Two are equal when
/// they are about the same card, or were made at the same time: whatever else they hold changes while the offer runs.
/// </summary>
[JsonDerivedType(typeof(DefaultContext), "Corvane.DefaultContext, Corvane")]
[JsonDerivedType(typeof(AtTimeContext), "Corvane.AtTimeContext, Corvane")]
[JsonDerivedType(typeof(CrystalMoneyBoxContext), "Corvane.CrystalMoneyBoxContext, Corvane")]
[JsonDerivedType(typeof(DelayedRewardContext), "Corvane.DelayedRewardContext, Corvane")]
[JsonDerivedType(typeof(RewardsStateContext), "Corvane.RewardsStateContext, Corvane")]
[JsonDerivedType(typeof(RemainingOneCardContext), "Corvane.RemainingOneCardContext, Corvane")]
[JsonDerivedType(typeof(FastStartContext), "Corvane.FastStartContext, Corvane")]
[JsonDerivedType(typeof(LegendaryHotContext), "Corvane.LegendaryHotContext, Corvane")]
[JsonDerivedType(typeof(NewHeroRarityContext), "Corvane.NewHeroRarityContext, Corvane")]
[JsonDerivedType(typeof(InstantHeroUpgradeContext), "Corvane.InstantHeroUpgradeContext, Corvane")]
[JsonDerivedType(typeof(BaseSeasonContext), "Corvane.BaseSeasonContext, Corvane")]
public interface IContext
{
    /// <summary>What it is about.</summary>
    [JsonIgnore]
    IEnumerable<InventoryItem> Items => [];

    /// <summary>The same offer may come again for another card.</summary>
    [JsonIgnore]
    bool IsAboutCard => false;
}

/// <summary>An offer about one of several cards, which the analytics tell apart.</summary>
public interface ISubProductKey
{
    string GetSubProductKey(int purchaseIndex);
}

public sealed record DefaultContext : IContext;

public sealed record AtTimeContext(long Time) : IContext;

public sealed record CrystalMoneyBoxContext(long Time, DynamicRewardsState DynamicRewardsState) : IContext
{
    IEnumerable<InventoryItem> IContext.Items => [DynamicRewardsState.DefaultItem, DynamicRewardsState.CurrentItem];

    public bool Equals(CrystalMoneyBoxContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

public sealed record DelayedRewardContext(long Time, List<DelayedReward> DelayedRewards) : IContext
{
    IEnumerable<InventoryItem> IContext.Items => DelayedRewards.Select(static mine => mine.Reward);

    public bool Equals(DelayedRewardContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

public sealed record RewardsStateContext(long Time, RewardsState RewardsState) : IContext
{
    public bool Equals(RewardsStateContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

public sealed record RemainingOneCardContext(long Time, OneCardReward[] Items) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => Items.Select(static item => item.InventoryItem);

    public string GetSubProductKey(int purchaseIndex) => $"{Items.ElementAtOrDefault(purchaseIndex)?.InventoryItem.SubType}";

    public bool Equals(RemainingOneCardContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

public sealed record FastStartContext(int TowerId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.CharacterCard, 1, TowerId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{TowerId}";
}

public sealed record LegendaryHotContext(int TowerId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.CharacterCard, 1, TowerId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{TowerId}";
}

public sealed record NewHeroRarityContext(int HeroId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.HeroCard, 1, HeroId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{HeroId}";
}

public sealed record InstantHeroUpgradeContext(int HeroId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.HeroCard, 1, HeroId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{HeroId}";
}

/// <summary>A reward that grows while it waits.</summary>
public sealed record DynamicRewardsState(string Id, InventoryItem DefaultItem, InventoryItem CurrentItem);

public sealed record DelayedReward(long MinTime, InventoryItem Reward);

public sealed record RewardsState(int[] State);

public sealed record OneCardReward(InventoryItem InventoryItem, bool IsGot);
