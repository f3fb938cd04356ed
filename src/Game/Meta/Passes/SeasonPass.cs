using Corvane.Services.Analytics;
using Corvane.Data.Records;
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records.Passes;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using R3;

namespace Corvane.Meta.Passes;

/// <summary>The services that every season's pass needs.</summary>
public sealed record SeasonPassServices(
    SeasonCalendar Calendar,
    DateTimeService Clock,
    PurchaseService Purchases,
    GameEventsController Events,
    LocalStorage Storage,
    AnalyticsHelper Analytics, ApplicationLaunchData Launch);

/// <summary>A pass: a track that begins anew with each season.</summary>
public abstract class SeasonPass(
    BattlePassRecord record, BattlePassConfigs configs, SeasonPassServices services) : PassTrack(services.Purchases, services.Events), IStartStep, ITimedRewards
{
    private const int None = -1;

    private BattlePassConfig? _config;

    public override BattlePassConfig Config => _config?.Id == Season ? _config : _config = Configs.GetConfig(Season);

    public override IReadOnlyList<SkipLevelsProduct> SkipLevelsProducts => Configs.SkipLevelsProducts;

    public override SkipLevelsShopProduct SkipLevelsShopProduct => Configs.SkipLevelsShopProduct;

    public override int Points => record.BPPoints.Value;

    public override bool IsPremium => record.IsPremiumBP.Value;

    /// <summary>The number of the season to which the player's points and claimed rewards belong, from 1.</summary>
    public int Season => Math.Max(1, record.CurrentBPSeason.Value);

    public override DateTime EndTime => services.Calendar.EndOf(Season);

    public abstract string Letter { get; }

    public bool AreOver => record.HasEnded(services.Calendar.Number);

    /// <summary>The purchases that open the golden side, the usual one first.</summary>
    public abstract IReadOnlyList<Deal> PremiumDeals { get; }

    protected override int TakenChests
    {
        get => record.BPStandardRewardTaken[^1];
        set => record.BPStandardRewardTaken[^1] = value;
    }

    protected BattlePassConfigs Configs => configs;

    protected SeasonCalendar Calendar => services.Calendar;

    public virtual void Start()
    {
        record.BPPoints.Skip(1).Subscribe(_ =>
        {
            OfferGreatRewards();
            Tell();
        });
        record.IsPremiumBP.Skip(1).Subscribe(_ => Tell());
    }

    public override bool IsTaken(PassPlace place) => TakenOf(place)[place.Row] != 0;

    public override IEnumerable<InventoryItem> TakeUnclaimed()
    {
        FitClaims();
        return base.TakeUnclaimed();
    }

    /// <summary>
    /// Moves the pass on to a season, and clears what belonged to the last one. Everything is saved together, so this happens only once.
    /// </summary>
    /// <returns>Whether an earlier season of the player has ended with this.</returns>
    internal bool Enter(int season)
    {
        var last = record.CurrentBPSeason.Value;
        FitClaims();
        if (last > season + 1 && services.Clock.CheckClock())
        {
            // The saved season is in the future, so the clock was wrong. Once it has been right for a day, the player keeps what he has earned, and
            // goes on in the current season.
            record.CurrentBPSeason.Value = season;
            FitClaims();
            Save();
            Tell();
        }
        if (last >= season) return false;
        if (last > 0) Clear();
        record.CurrentBPSeason.Value = season;
        FitClaims();
        Save();
        Tell();
        return last > 0;
    }

    /// <summary>Saves that the player was offered the golden side.</summary>
    /// <param name="withQuests">Whether the offer has shown the golden quests, too.</param>
    public void OnOffered(bool withQuests = false)
    {
        (record.ShowedCommonBpBuyScreen.Value, record.GridBpBuyScreenFlag) = (true, false);
        record.ShowedOfferBpBuyScreen.Value |= withQuests;
        Save();
    }

    /// <summary>A purchase that opens the golden side, and pays the item's rewards on top.</summary>
    protected Deal Sell(BattlePassItem item) =>
        new(Placement, item.RewardItems) { Product = item.Product, Ends = EndTime, IsLeft = () => !IsPremium, Grant = OpenPremium };

    private void OpenPremium()
    {
        (record.IsPremiumBP.Value, record.GridBpBuyScreenFlag) = (true, false);
        Save();
    }

    protected sealed override void Report(int level, bool isPremium, bool isMany) => services.Analytics.LogBattlePassReward(
        level, Season, isPremium, isMany, Season < Calendar.Number, Season - Calendar.NumberAt(services.Launch.FirstLaunchDate) + 1);

    protected sealed override void MarkTaken(PassPlace place) => TakenOf(place)[place.Row] = 1;

    protected sealed override void Save() => services.Storage.Save(record);

    private System.Collections.ObjectModel.ObservableCollection<int> TakenOf(PassPlace place) =>
        place.IsPremium ? record.BPPremiumRewardTaken : record.BPStandardRewardTaken;

    private void Clear()
    {
        (record.BPPoints.Value, record.IsPremiumBP.Value) = (0, false);
        record.BPStandardRewardTaken.Clear();
        record.BPPremiumRewardTaken.Clear();
        // For a player who doesn't have the pass yet, it later opens as in his first season: without news of the season, and without an offer.
        (record.NewBpSeasonToken, record.ShowedCommonBpBuyScreen.Value, record.ShowedOfferBpBuyScreen.Value) = (IsAccessible, !IsAccessible, false);
        (record.GridBpBuyScreenFlag, record.LastGridBpBuyNumber, record.LevelsSkipBoughtCount) = (false, None, 0);
    }

    /// <summary>Lets the game offer the golden side again if the player has just reached another great reward on it.</summary>
    private void OfferGreatRewards()
    {
        if (IsPremium
            || Config.BPLevels.Take(ReachedCount).LastOrDefault(static level => level.ExtendedBpBuyScreen) is not { BPLevel: var reached }
            || reached <= record.LastGridBpBuyNumber) return;
        (record.GridBpBuyScreenFlag, record.LastGridBpBuyNumber) = (true, reached);
        Save();
    }

    /// <summary>Fits the lists of claimed rewards to the number of levels, which may have changed since the save was written.</summary>
    private void FitClaims()
    {
        foreach (var taken in new[] { record.BPStandardRewardTaken, record.BPPremiumRewardTaken })
        {
            while (taken.Count > Config.BPLevels.Count) taken.RemoveAt(taken.Count - 1);
            while (taken.Count < Config.BPLevels.Count) taken.Add(0);
        }
    }
}
