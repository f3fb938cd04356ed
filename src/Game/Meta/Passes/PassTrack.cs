using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;

namespace Corvane.Meta.Passes;

/// <summary>
/// A road of levels, which points reach. Each has a reward for everybody and one for owners of the golden side; after the last
/// of them, a chest comes again and again. Rewards are taken in their order.
/// </summary>
public abstract class PassTrack(PurchaseService purchases, GameEventsController events) : RewardTrack, INews
{
    /// <summary>So begins the placement of levels that were bought.</summary>
    public const string SkipPlacement = "bp_skip";

    /// <summary>The last row is the chest that comes again.</summary>
    public abstract BattlePassConfig Config { get; }

    public abstract IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; }

    /// <summary>Some levels that are cheaper than usual, a few times.</summary>
    public abstract SkipLevelsShopProduct SkipLevelsShopProduct { get; }

    public abstract int Points { get; }

    /// <summary>Then it begins anew, and nothing on it is left.</summary>
    public abstract DateTime EndTime { get; }

    public abstract bool IsAccessible { get; }

    /// <summary>What its points are, as an item.</summary>
    public abstract EInventoryType PointsType { get; }

    /// <summary>Where its rewards come from, for the analytics.</summary>
    protected abstract string Placement { get; }

    /// <summary>Chests after the last level that were taken.</summary>
    protected abstract int TakenChests { get; set; }

    /// <summary>What the golden side is called, and its sign.</summary>
    public virtual (string Name, string Picture) Premium => ("Ui/PASS_GOLDEN_SIDE", "ui/premium");

    public BattlePassCurrentProgress CurrentLevel => Config.GetCurrentBbLevel(Points);

    public override int LevelsCount => Config.BPLevels.Count - 1;

    public override int ReachedCount => IsAccessible ? Math.Min(CurrentLevel.Level, LevelsCount) : 0;

    /// <summary>Golden rewards that the player would get at once with the golden side.</summary>
    public IEnumerable<PassPlace> Closed =>
        IsPremium ? [] : Enumerable.Range(0, ReachedCount).Select(static row => new PassPlace(row, true)).Where(place => !IsTaken(place));

    public int WaitingChests => IsAccessible ? Math.Clamp(EarnedChests - TakenChests, 0, EarnedChests) : 0;

    int INews.Ready => Waiting.Count() + Math.Min(1, WaitingChests);

    int INews.New => 0;

    protected int EarnedChests => Math.Max(0, Points - Config.BPLevels[^2].BPPoints) / Config.BPLevels[^1].BPPoints;

    /// <summary>The player may get something else than what is written there.</summary>
    public virtual InventoryItem RewardAt(PassPlace place) =>
        place.IsPremium ? Config.BPLevels[place.Row].PremiumInventoryItem : Config.BPLevels[place.Row].StandardInventoryItem;

    /// <summary>Pays the next reward.</summary>
    public Receipt Claim(PassPlace place) => Pay(StateOf(place) == EPassReward.Next ? [place] : [], chests: 0);

    public Receipt ClaimChests() => Pay([], WaitingChests);

    public Receipt ClaimAll() => Pay([.. Waiting], WaitingChests);

    /// <summary>Takes off the track what was reached on it and left there. Its chests are drawn as on the track.</summary>
    public virtual IEnumerable<InventoryItem> TakeLeft()
    {
        var draw = BeginDraws();
        foreach (var place in Waiting.ToArray())
            foreach (var item in Take([place], 0)) yield return item;
        while (WaitingChests > 0)
            foreach (var item in Take([], 1)) yield return item;

        List<InventoryItem> Take(PassPlace[] places, int chests)
        {
            var left = RewardsOf(places, chests);
            // Whatever can fail comes before the mark.
            if (draw is not null)
                left = [.. left.SelectMany(item =>
                    item.InventoryType != EInventoryType.Chest ? [item] : Enumerable.Range(0, item.Count).SelectMany(_ => draw(item.SubType).ActualRewards))];
            MarkTaken(places, chests);
            return left;
        }
    }

    /// <summary>The points that bring the player so many levels further.</summary>
    public InventoryItem PointsFor(int levels)
    {
        var points = Points;
        for (var i = 0; i < levels; i++) points += Config.GetCurrentBbLevel(points).PointsTillNextLevel;
        return new(PointsType, points - Points);
    }

    /// <summary>The rank for which a chest of the track is drawn, if it isn't the player's own.</summary>
    public virtual int? GetChestRank(int chestType) => null;

    /// <summary>For a track whose chests are drawn by a rule of their own: one claim's draws.</summary>
    protected virtual Func<int, ChestData>? BeginDraws() => null;

    /// <summary>For the analytics: what was taken.</summary>
    protected virtual void Report(int level, bool isPremium, bool isMany)
    {
    }

    protected abstract void MarkTaken(PassPlace place);

    /// <summary>Marks the record, whatever changed in it.</summary>
    protected abstract void Save();

    protected List<InventoryItem> RewardsOf(IEnumerable<PassPlace> places, int chests) =>
        [.. places.Select(RewardAt), .. Enumerable.Repeat(Config.BPLevels[^1].PremiumInventoryItem, chests)];

    protected void MarkTaken(IEnumerable<PassPlace> places, int chests)
    {
        foreach (var place in places) MarkTaken(place);
        TakenChests += chests;
        Save();
    }

    private Receipt Pay(IReadOnlyList<PassPlace> places, int chests)
    {
        var rewards = RewardsOf(places, chests);
        if (rewards.Count == 0) return Receipt.None;
        var receipt = purchases.Buy(new(Placement, rewards) { Grant = () => MarkTaken(places, chests), DrawChest = BeginDraws() });
        if (rewards.Count > 1) events.OnOpenedAllBpChests.Raise(receipt.Chests.Count);
        Report(
            places.Count == 1 ? Config.BPLevels[places[0].Row].BPLevel : CurrentLevel.Level,
            places is [{ IsPremium: true }] || (places.Count != 1 && IsPremium),
            isMany: rewards.Count > 1);
        Tell();
        return receipt;
    }
}
