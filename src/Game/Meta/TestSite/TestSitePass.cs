using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Passes;
using Corvane.Services.Analytics;
using Corvane.Ui.Items;

namespace Corvane.Meta.TestSite;

/// <summary>The track of the test site, which begins anew each week. Its golden side is opened by the tester pass.</summary>
public sealed class TestSitePass(
    TestSitePlayerData player,
    TestSitePassData data,
    TestSiteConfig config,
    ItemCards cards,
    ChestGenerationService chests,
    PurchaseService purchases,
    MetaGameActivityData activities,
    DateTimeService dateTime,
    AnalyticsHelper analytics,
    GameEventsController events,
    LocalStorage storage) : PassTrack(purchases, events), IStartStep
{
    private const int LastChestRank = 1;

    public override BattlePassConfig Config => config.Pass;

    public override IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts => config.SkipLevelsProducts;

    public override SkipLevelsShopProduct SkipLevelsShopProduct => config.SkipLevelsShopProduct;

    public override int Points => player.TestSitePoints.Value;

    public override DateTime EndTime => config.Window.EndAfter(dateTime.Now);

    public override bool IsPremium => player.HasPassUnlocked;

    public override bool IsAccessible => Levels.Length > 0;

    public override EInventoryType PointsType => EInventoryType.TestSitePoint;

    public override (string Name, string Picture) Premium => ("TestSite/TESTER_PASS", "items/tester-pass");

    /// <summary>The purchase of the tester pass, which opens the golden side for the rest of the week.</summary>
    public Deal PassDeal =>
        new("test_site_shop", new InventoryItem(EInventoryType.TesterPass, 1))
        {
            Product = config.PassProduct, Ends = EndTime, IsLeft = () => !IsPremium, Grant = OpenPremium,
        };

    /// <summary>The player's points. After the last level, only those that count for the next chest.</summary>
    public int PointsForNext => Points < Config.BPLevels[^2].BPPoints ? Points : (Points - Config.BPLevels[^2].BPPoints) % Config.BPLevels[^1].BPPoints;

    /// <summary>The number of rewards that the player can still get on the track, whether he has reached them or not.</summary>
    public int RewardsLeft => IsAccessible
        ? Enumerable.Range(0, LevelsCount).Sum(row => (IsTaken(new(row, false)) ? 0 : 1) + (!IsPremium || IsTaken(new(row, true)) ? 0 : 1)) + WaitingChests
        : 0;

    protected override string Placement => "testsite_bp_reward";

    protected override int TakenChests
    {
        get => data.ClaimedChestsCount;
        set => data.ClaimedChestsCount = value;
    }

    private TestSiteLevelData[] Levels => data.Levels ?? [];

    public override bool IsTaken(PassPlace place) => place.IsPremium ? Levels[place.Row].HasPremiumClaimed : Levels[place.Row].HasStandardClaimed;

    /// <summary>The progress that is shown for a number of points. As long as chests after the last level wait, it is full.</summary>
    public override BattlePassCurrentProgress GetShownProgress(int points) =>
        base.GetShownProgress(points) is var progress && progress.Level - LevelsCount > TakenChests
            ? progress with { PointsForThisLevel = progress.PointsTillNextLevel }
            : progress;

    /// <summary>Whether the reward is chips, or tokens for the test site's own shop. These glow on the track.</summary>
    public override bool IsGreat(PassPlace place) =>
        RewardAt(place) is var reward && (reward.InventoryType == EInventoryType.TesterToken || reward.IsCurrency(ECustomCurrency.Chip));

    /// <summary>The lowest rank for the chest after the last level, so that it is the same for all players. Null for all other chests.</summary>
    public override int? GetChestRank(int chestType) => chestType == Config.BPLevels[^1].PremiumInventoryItem.SubType ? LastChestRank : null;

    /// <summary>Begins a new week: clears the points, the tester pass and the claimed rewards.</summary>
    public void Begin()
    {
        player.Reset();
        data.Reset();
        Fit();
        storage.Save(player);
        Save();
        Tell();
    }

    public void Start() => Fit();

    /// <summary>Adds entries for levels that the table has got since the save was written.</summary>
    private void Fit()
    {
        if (Levels.Length >= Config.BPLevels.Count) return;
        data.Levels = [.. Levels, .. Enumerable.Range(Levels.Length, Config.BPLevels.Count - Levels.Length).Select(static _ => new TestSiteLevelData())];
        Save();
    }

    /// <summary>Tells the listeners of <see cref="RewardTrack.Changed"/> that the player's points have changed.</summary>
    public void Refresh() => Tell();

    /// <summary>
    /// Logs in the analytics what the player has claimed. In place of the season, it counts the weeks since he could first play here.
    /// </summary>
    protected override void Report(int level, bool isPremium, bool isMany) => analytics.LogBattlePassReward(
        Math.Min(level, Config.BPLevels[^1].BPLevel),
        season: 0,
        isPremium,
        isMany,
        isSeasonOver: false,
        (dateTime.Now - activities.TestSiteData.FirstActivityDate).Days / 7 + 1,
        "testsite_bp");

    protected override void MarkTaken(PassPlace place)
    {
        if (place.IsPremium) Levels[place.Row].HasPremiumClaimed = true;
        else Levels[place.Row].HasStandardClaimed = true;
    }

    protected override void Save() => storage.Save(data);

    /// <summary>
    /// Opens the chests after the last level by a rule of their own: when one had a legendary hero or tower, the next few have none of that kind.
    /// </summary>
    protected override Func<int, ChestData> BeginDraws()
    {
        var number = data.ClaimedChestsCount;
        return type =>
        {
            var chest = chests.GenerateChest(type, GetChestRank(type));
            if (GetChestRank(type) is null) return chest;
            (data.HasGotLegendaryHeroFromChest, data.LastClaimedChestWithLegendaryHeroIndex) = Space(
                chest, EInventoryType.HeroCard, number, data.HasGotLegendaryHeroFromChest, data.LastClaimedChestWithLegendaryHeroIndex,
                config.ChestsCountToGetNextLegendaryHero);
            (data.HasGotLegendaryCharacterFromChest, data.LastClaimedChestWithLegendaryCharacterIndex) = Space(
                chest, EInventoryType.CharacterCard, number, data.HasGotLegendaryCharacterFromChest,
                data.LastClaimedChestWithLegendaryCharacterIndex, config.ChestsCountToGetNextLegendaryCharacter);
            number++;
            return chest;
        };
    }

    /// <summary>Takes the legendary cards of a kind out of a chest if it comes too soon after the last one that had some.</summary>
    private (bool HasGot, int Last) Space(ChestData chest, EInventoryType kind, int number, bool hasGot, int last, int distance)
    {
        if (hasGot && number - last <= distance)
        {
            chest.ActualRewards.RemoveAll(IsLegend);
            return (true, last);
        }
        return chest.ActualRewards.Exists(IsLegend) ? (true, number) : (false, last);

        bool IsLegend(InventoryItem item) => item.InventoryType == kind && cards.RarityOf(item) == ERarityType.Legendary;
    }

    private void OpenPremium()
    {
        player.HasPassUnlocked = true;
        storage.Save(player);
        Tell();
    }
}
