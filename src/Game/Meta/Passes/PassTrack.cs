using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Meta.Economy.Purchases;
using Corvane.Ui.Items;

namespace Corvane.Meta.Passes;

/// <summary>
/// A track of levels that the player reaches with points. Each level has a reward for every player, and one for those who have the golden side. After
/// the last level, a chest can be earned again and again. Rewards are claimed in order.
/// </summary>
public abstract class PassTrack(PurchaseService purchases, GameEventsController events) : RewardTrack, INews
{
    /// <summary>
    /// The beginning of the placement, in the log, of all points that come with bought levels. It tells them from those that the player has earned.
    /// </summary>
    public const string SkipPlacement = "bp_skip";

    /// <summary>The levels of the track. The last entry is the chest that comes again and again.</summary>
    public abstract BattlePassConfig Config { get; }

    /// <summary>The levels that the player can buy.</summary>
    public abstract IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts { get; }

    /// <summary>Levels at a lower price, which the player can only buy a few times.</summary>
    public abstract SkipLevelsShopProduct SkipLevelsShopProduct { get; }

    public abstract int Points { get; }

    /// <summary>When the track ends and begins anew.</summary>
    public abstract DateTime EndTime { get; }

    /// <summary>Whether the player has this track already.</summary>
    public abstract bool IsAccessible { get; }

    /// <summary>The type of the items that are the track's points, such as medals.</summary>
    public abstract EInventoryType PointsType { get; }

    /// <summary>The name of the track in the analytics, as the place from which its rewards come.</summary>
    protected abstract string Placement { get; }

    /// <summary>The number of chests after the last level that the player has claimed.</summary>
    protected abstract int TakenChests { get; set; }

    /// <summary>The key of the golden side's name, and its picture.</summary>
    public virtual (string Name, string Picture) Premium => ("Ui/PASS_GOLDEN", "ui/premium");

    public BattlePassCurrentProgress CurrentLevel => Config.GetCurrentBbLevel(Points);

    public override int LevelsCount => Config.BPLevels.Count - 1;

    public override int ReachedCount => IsAccessible ? Math.Min(CurrentLevel.Level, LevelsCount) : 0;

    /// <summary>The golden rewards that the player would get at once if he bought the golden side. Empty if he has it.</summary>
    public IEnumerable<PassPlace> Closed =>
        IsPremium ? [] : Enumerable.Range(0, ReachedCount).Select(static row => new PassPlace(row, true)).Where(place => !IsTaken(place));

    /// <summary>The number of chests after the last level that the player can claim now.</summary>
    public int WaitingChests => IsAccessible ? Math.Clamp(EarnedChests - TakenChests, 0, EarnedChests) : 0;

    int INews.Ready => Waiting.Count() + Math.Min(1, WaitingChests);

    int INews.New => 0;

    /// <summary>The number of chests after the last level that the player has earned so far, claimed or not.</summary>
    protected int EarnedChests => Math.Max(0, Points - Config.BPLevels[^2].BPPoints) / Config.BPLevels[^1].BPPoints;

    /// <summary>The progress that is shown for a number of points.</summary>
    public virtual BattlePassCurrentProgress GetShownProgress(int points) => Config.GetCurrentBbLevel(points);

    /// <summary>The reward as this player gets it, which may differ from the table.</summary>
    public virtual InventoryItem RewardAt(PassPlace place) =>
        place.IsPremium ? Config.BPLevels[place.Row].PremiumInventoryItem : Config.BPLevels[place.Row].StandardInventoryItem;

    /// <summary>Whether the reward is a great one, which glows on the track.</summary>
    public virtual bool IsGreat(PassPlace place) => place.IsPremium && Config.BPLevels[place.Row].IsSignificantReward;

    /// <summary>Claims a reward if it is the next one. Otherwise, nothing happens.</summary>
    public Receipt Claim(PassPlace place) => Pay(StateOf(place) == EPassReward.Next ? [place] : [], chests: 0);

    public Receipt ClaimChests() => Pay([], WaitingChests);

    public Receipt ClaimAll() => Pay([.. Waiting], WaitingChests);

    /// <summary>
    /// Takes off the track all rewards that the player has reached but not claimed, and returns them. If the track has its own rule for chests, these
    /// are opened already.
    /// </summary>
    public virtual IEnumerable<InventoryItem> TakeUnclaimed()
    {
        var draw = BeginDraws();
        foreach (var place in Waiting.ToArray())
            foreach (var item in Take([place], 0)) yield return item;
        while (WaitingChests > 0)
            foreach (var item in Take([], 1)) yield return item;

        List<InventoryItem> Take(PassPlace[] places, int chests)
        {
            var left = RewardsOf(places, chests);
            // Everything that can fail comes before the rewards are marked as claimed.
            if (draw is not null)
                left = [.. left.SelectMany(item =>
                    item.InventoryType != EInventoryType.Chest ? [item] : Enumerable.Range(0, item.Count).SelectMany(_ => draw(item.SubType).ActualRewards))];
            MarkTaken(places, chests);
            return left;
        }
    }

    /// <summary>The points that the player lacks to be this many levels further, as an item.</summary>
    public InventoryItem PointsFor(int levels)
    {
        var points = Points;
        for (var i = 0; i < levels; i++) points += Config.GetCurrentBbLevel(points).PointsTillNextLevel;
        return new(PointsType, points - Points);
    }

    /// <summary>The rank for which a chest of the track is opened. Null for the player's own rank.</summary>
    public virtual int? GetChestRank(int chestType) => null;

    /// <summary>Returns the function that opens the chests of one claim, if the track has its own rule for that. Otherwise null.</summary>
    protected virtual Func<int, ChestData>? BeginDraws() => null;

    /// <summary>Logs in the analytics what the player has claimed.</summary>
    protected virtual void Report(int level, bool isPremium, bool isMany)
    {
    }

    /// <summary>Marks a reward as claimed, without saving it.</summary>
    protected abstract void MarkTaken(PassPlace place);

    /// <summary>Saves the player's record of the track.</summary>
    protected abstract void Save();

    /// <summary>The rewards of the given places, and of a number of chests after the last level.</summary>
    protected List<InventoryItem> RewardsOf(IEnumerable<PassPlace> places, int chests) =>
        [.. places.Select(RewardAt), .. Enumerable.Repeat(Config.BPLevels[^1].PremiumInventoryItem, chests)];

    /// <summary>Marks rewards and chests as claimed, and saves that.</summary>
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
