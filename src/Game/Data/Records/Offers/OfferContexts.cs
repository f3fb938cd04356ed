using System.Text.Json.Serialization;

namespace Corvane.Data.Records.Offers;

/// <summary>
/// What an offer is about, as the save keeps it: such as a tower, or what is inside a jar. Only the types listed here can be loaded. Two
/// contexts are equal if they are about the same card or have the same time, because everything else can change while the offer runs.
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
    /// <summary>The items that the offer is about. If an update removes one of them, the offer is deleted.</summary>
    [JsonIgnore]
    IEnumerable<InventoryItem> Items => [];

    /// <summary>Whether the offer is about a single card. It can then come again for another one.</summary>
    [JsonIgnore]
    bool IsAboutCard => false;
}

/// <summary>The context of an offer that can be about different cards, which the analytics should tell apart.</summary>
public interface ISubProductKey
{
    /// <summary>Returns the id of the card in one of the offer's packs.</summary>
    string GetSubProductKey(int purchaseIndex);
}

/// <summary>The context of an offer that is the same for all players.</summary>
public sealed record DefaultContext : IContext;

/// <summary>Not used any more. It stays so that old saves can be loaded.</summary>
public sealed record AtTimeContext(long Time) : IContext;

/// <summary>The context of a jar of gems, which gets fuller with each battle until the player buys it.</summary>
public sealed record CrystalMoneyBoxContext(long Time, DynamicRewardsState DynamicRewardsState) : IContext
{
    IEnumerable<InventoryItem> IContext.Items => [DynamicRewardsState.DefaultItem, DynamicRewardsState.CurrentItem];

    public bool Equals(CrystalMoneyBoxContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

/// <summary>The context of a mine, which pays its rewards day by day after the player has bought it.</summary>
public sealed record DelayedRewardContext(long Time, List<DelayedReward> DelayedRewards) : IContext
{
    IEnumerable<InventoryItem> IContext.Items => DelayedRewards.Select(static mine => mine.Reward);

    public bool Equals(DelayedRewardContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

/// <summary>The context of an offer whose packs can only be taken one after the other.</summary>
public sealed record RewardsStateContext(long Time, RewardsState RewardsState) : IContext
{
    public bool Equals(RewardsStateContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

/// <summary>The context of an offer of single cards, for towers that need only one more for their next level.</summary>
public sealed record RemainingOneCardContext(long Time, OneCardReward[] Items) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => Items.Select(static item => item.InventoryItem);

    public string GetSubProductKey(int purchaseIndex) => $"{Items.ElementAtOrDefault(purchaseIndex)?.InventoryItem.SubType}";

    public bool Equals(RemainingOneCardContext? other) => other?.Time == Time;

    public override int GetHashCode() => Time.GetHashCode();
}

/// <summary>The context of an offer of cards for a tower that the player has, but hasn't levelled up yet.</summary>
public sealed record FastStartContext(int TowerId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.CharacterCard, 1, TowerId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{TowerId}";
}

/// <summary>The context of an offer of a tower that the player doesn't have yet.</summary>
public sealed record LegendaryHotContext(int TowerId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.CharacterCard, 1, TowerId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{TowerId}";
}

/// <summary>The context of an offer of a hero that the player doesn't have yet.</summary>
public sealed record NewHeroRarityContext(int HeroId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.HeroCard, 1, HeroId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{HeroId}";
}

/// <summary>The context of an offer of cards for a hero that the player has, but hasn't levelled up yet.</summary>
public sealed record InstantHeroUpgradeContext(int HeroId) : IContext, ISubProductKey
{
    IEnumerable<InventoryItem> IContext.Items => [new(EInventoryType.HeroCard, 1, HeroId)];

    bool IContext.IsAboutCard => true;

    public string GetSubProductKey(int purchaseIndex) => $"{HeroId}";
}

/// <summary>What is inside a jar: <paramref name="DefaultItem"/> at the start, and <paramref name="CurrentItem"/> now.</summary>
public sealed record DynamicRewardsState(string Id, InventoryItem DefaultItem, InventoryItem CurrentItem);

/// <summary>A reward that the player gets later.</summary>
/// <param name="MinTime">The time from which the player can get it, in ticks.</param>
public sealed record DelayedReward(long MinTime, InventoryItem Reward);

/// <summary>Which packs of an offer were taken: 1 for taken, 0 for not.</summary>
public sealed record RewardsState(int[] State);

/// <summary>A card of an offer, and whether the player has bought it.</summary>
public sealed record OneCardReward(InventoryItem InventoryItem, bool IsGot);
