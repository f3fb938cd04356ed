using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;

namespace Corvane.Meta.Activities.Race;

/// <summary>
/// The week's race. Pass points carry the player forward, and he joins by himself. Whoever reaches the goal is paid at once,
/// everybody else when the race closes.
/// </summary>
public sealed class RaceOfChampionsController(
    MetaGameActivityData data,
    MetaGameActivitiesConfig activities,
    PlayerFakeTournamentService rivals,
    PlayerRank ranks,
    Leftovers leftovers,
    GameEventsController events,
    DateTimeService dateTime,
    LocalStorage storage,
    Random random) : IMetaGameActivityController, ITimedRewards, IStartStep
{
    public Signal Changed { get; } = new();

    public MetaGameRaceOfChampionsConfig Config => activities.RaceOfChampions;

    MetaGameActivityConfig IMetaGameActivityController.Config => Config;

    public JoinData JoinData => Save.JoinData;

    public ISaveData Record => data;

    public PlaceHistory History { get; } = new();

    public PlaceSaveData[] Places => Save.Data;

    public Type MainScreenType => typeof(MetaGameRaceOfChampionsScreen);

    public int Ready => 0;

    public int New => 0;

    public bool IsAccessible => ranks.MaxRank >= Config.RankAccess;

    public bool IsActive => dateTime.Now < WindowEnd;

    public bool IsParticipates => Save.UnclaimedRewardFlag && IsCurrent;

    public bool IsCompleted => IsCurrent && !Save.UnclaimedRewardFlag;

    public TimeSpan BeforeActivityStartTime => WindowStart.AddDays(7) - dateTime.Now;

    public TimeSpan BeforeActivityEndTime => (IsActive ? WindowEnd : WindowEnd.AddDays(7)) - dateTime.Now;

    public TimeSpan BeforeParticipatesEndTime => BeforeActivityEndTime;

    public string Letter => Config.Id;

    public bool AreOver => Save.UnclaimedRewardFlag && HasPassed;

    private RaceOfChampionsSaveData Save => data.RaceOfChampionsSaveData;

    private DateTime WindowStart => Config.StartBefore(dateTime.Now);

    private DateTime WindowEnd => WindowStart.AddHours(Config.Hours);

    /// <summary>The window of the saved race.</summary>
    private DateTime Started => Config.StartBefore(DateTimeService.Read(Save.LatestStartDate));

    /// <summary>The saved race is the one that runs now.</summary>
    private bool IsCurrent => IsActive && Started == WindowStart;

    /// <summary>A clock that was set back neither ends a race nor begins one.</summary>
    private bool HasPassed => !IsCurrent && dateTime.IsBack(DateTimeService.Read(Save.LatestStartDate), dateTime.Now, TimeSpan.Zero);

    public IReadOnlyList<InventoryItem> RewardsAt(int place) => ranks.LeaveOutMedals(Config.Rewards[place]);

    void IStartStep.Start()
    {
        if (Save.UnclaimedRewardFlag) History.Begin(Save.Data.KnownPlace());
        events.OnGetPassPoints.Listen(points =>
        {
            // Bought levels carry nobody to the goal.
            if (!points.Placement.StartsWith(PassTrack.SkipPlacement, StringComparison.Ordinal)) AddPoints(points.Count);
        });
    }

    public void BringUpToDate()
    {
        if (IsCurrent && CatchUp(dateTime.Now)) Tell();
        if (HasPassed && !Save.UnclaimedRewardFlag && IsActive && IsAccessible) Join();
    }

    /// <summary>The race has ended for him, and he gets what his place has earned.</summary>
    public IEnumerable<InventoryItem> TakeLeft()
    {
        if (!Save.UnclaimedRewardFlag) yield break;
        if (!IsCurrent) CatchUp(Started.AddHours(Config.Hours));
        var place = Save.Data.UserPlace();
        var prize = RewardsAt(place);
        History.End(place, Config);
        Save.UnclaimedRewardFlag = false;
        foreach (var item in prize) yield return item;
        Tell();
    }

    private void Join()
    {
        Save.LatestStartDate = dateTime.Now.Ticks;
        // The others are on their way since the start.
        Save.LatestAddPointDate = WindowStart.Ticks;
        Save.UnclaimedRewardFlag = true;
        Save.Data = rivals.CreateTable();
        var curves = Config.MaxPointCurves.ToList();
        for (var i = 0; i < Save.Data.Length; i++)
        {
            var curve = random.RandomPick(curves)!;
            curves.Remove(curve);
            Save.PointCurveId[i] = curve.Id;
        }
        JoinData.Renew(WindowStart);
        History.Begin(null);
        CatchUp(dateTime.Now);
        Tell();
    }

    private void AddPoints(int points)
    {
        if (!IsParticipates || points <= 0) return;
        CatchUp(dateTime.Now);
        var user = Save.Data.User();
        user.Points = Math.Min(user.Points + points, Config.Goal);
        if (user.Points == Config.Goal)
        {
            Save.LatestUserReachedPoints = dateTime.Now.Ticks;
            leftovers.Send(this);
        }
        else Tell();
    }

    /// <returns>Whether anybody got on.</returns>
    private bool CatchUp(DateTime until)
    {
        var start = Started;
        var step = TimeSpan.FromMinutes(Config.EachMinutes);
        // A rival beyond the goal was there before the player.
        var most = Save.UnclaimedRewardFlag ? int.MaxValue : Config.Goal;
        var hasGained = false;
        for (var moment = DateTimeService.Read(Math.Max(Save.LatestAddPointDate, start.Ticks)) + step; moment <= until; moment += step)
        {
            rivals.AddPointsAsRaceOfChampions(Save, Config, (float)((moment - start).TotalHours / Config.Hours), most);
            Save.LatestAddPointDate = moment.Ticks;
            hasGained = true;
        }
        return hasGained;
    }

    private void Tell()
    {
        if (Save.UnclaimedRewardFlag) History.Move(Save.Data.KnownPlace());
        storage.Save(data);
        Changed.Raise();
    }
}
