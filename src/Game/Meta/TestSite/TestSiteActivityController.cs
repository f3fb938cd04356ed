using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.TestSite;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Activities;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Meta.TestSite.Views;
using Corvane.Ui.Items;
using R3;

namespace Corvane.Meta.TestSite;

/// <summary>Manages the test site: an activity that opens for some days each week, each time with another mode and an empty track.</summary>
public sealed class TestSiteActivityController(
    MetaGameActivitiesConfig activities,
    TestSiteConfig testSite,
    MetaGameActivityData data,
    TestSitePlayerData player,
    TestSitePass pass,
    TestSiteShop shop,
    TestSiteTicketsService tickets,
    PremiumStatusController premium,
    PlayerRank ranks,
    DateTimeService dateTime,
    DevSettings settings,
    LocalStorage storage) : IMetaGameActivityController, ITimedRewards, IStartStep
{
    public Signal Changed { get; } = new();

    public MetaGameActivityConfig Config => activities.TestSite;

    public JoinData JoinData => data.TestSiteData.JoinData;

    public ISaveData Record => data;

    public Type MainScreenType => typeof(TestSiteMainScreen);

    public bool IsAccessible => ranks.MaxRank >= Config.RankAccess;

    public bool IsActive => settings.TestSiteIsOpen ?? testSite.Window.IsOpen(dateTime.Now);

    public bool IsParticipates => IsActive;

    public bool IsCompleted => false;

    /// <summary>The mode that is played this week. If the test site is closed, the one that comes next.</summary>
    public ETestSiteMode CurrentMode => settings.TestSiteMode ?? testSite.Window.ModeAt(dateTime.Now);

    public string Picture => testSite.GetVariant(CurrentMode).Picture;

    /// <summary>When the test site closes. If it is closed, when it will close after its next opening.</summary>
    public DateTime ActivityEndDate => pass.EndTime;

    /// <summary>When the test site opens the next time.</summary>
    public DateTime NextStart => testSite.Window.StartBefore(dateTime.Now).AddDays(7);

    public TimeSpan BeforeActivityStartTime => NextStart - dateTime.Now;

    public TimeSpan BeforeActivityEndTime => ActivityEndDate - dateTime.Now;

    public TimeSpan BeforeParticipatesEndTime => BeforeActivityEndTime;

    public string Letter => Config.Id;

    public bool AreOver => player.LastReInitializeData is var last && last > default(DateTime)
        && dateTime.IsBack(last, dateTime.Now, testSite.Window.TrackEnd(last) - last);

    public int Ready => IsAccessible && IsActive ? Math.Min(1, ((INews)pass).Ready) : 0;

    public int New => IsAccessible && IsActive ? shop.New : 0;

    void IStartStep.Start()
    {
        premium.ChangedPremiumStatusEvent.Listen(() =>
        {
            if (premium.Active && IsAccessible && IsActive) tickets.AddTicketsOnPremiumBought();
        });
        player.TestSitePoints.Skip(1).Subscribe(_ => pass.Refresh());
        // The tester pass is also one of the shop's goods.
        pass.Changed.Listen(shop.Changed.Raise);
        shop.Changed.Listen(Changed.Raise);
    }

    /// <summary>
    /// Returns the rewards that the player has left on the track. None if he has never been there, because the first level needs no points.
    /// </summary>
    public IEnumerable<InventoryItem> TakeUnclaimed() => JoinData.HasVisitActivityScreen || pass.Points > 0 ? pass.TakeUnclaimed() : [];

    public void BringUpToDate()
    {
        if (!IsAccessible) return;
        var (now, last) = (dateTime.Now, player.LastReInitializeData);
        var isNew = testSite.Window.PeriodStart(last) != testSite.Window.PeriodStart(now) && dateTime.IsBack(last, now, TimeSpan.Zero);
        if (data.TestSiteData.FirstActivityDate == default) data.TestSiteData.FirstActivityDate = now;
        if (isNew) Begin(now);
        else if (IsActive && tickets.TryRestore()) ResetDifficulty();
    }

    private void Begin(DateTime now)
    {
        JoinData.Renew(testSite.Window.PeriodStart(now));
        player.LastReInitializeData = now;
        pass.Begin();
        shop.Begin();
        tickets.AddTicketsOnStart();
        ResetDifficulty();
    }

    private void ResetDifficulty()
    {
        data.TestSiteData.BotDifficulty = 0;
        storage.Save(data);
    }
}
