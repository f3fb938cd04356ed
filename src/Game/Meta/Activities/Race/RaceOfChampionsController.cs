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
/// Manages the race of champions, which runs once a week. The player joins without doing anything, and advances with each point of the pass. He is
/// paid as soon as he reaches the goal, or when the race ends.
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

    /// <summary>How the player's place has changed, for the banner on the battle tab.</summary>
    public PlaceHistory History { get; } = new();

    /// <summary>All places of the race with their points, unsorted. One of them is the player's.</summary>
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

    /// <summary>When the race in the save has started.</summary>
    private DateTime Started => Config.StartBefore(DateTimeService.Read(Save.LatestStartDate));

    /// <summary>Whether the race in the save is the one that runs now.</summary>
    private bool IsCurrent => IsActive && Started == WindowStart;

    /// <summary>Whether the race in the save is over, so that the next one can begin. Setting back the clock doesn't end a race.</summary>
    private bool HasPassed => !IsCurrent && dateTime.IsBack(DateTimeService.Read(Save.LatestStartDate), dateTime.Now, TimeSpan.Zero);

    /// <summary>The rewards of a place, counted from 0.</summary>
    public IReadOnlyList<InventoryItem> RewardsAt(int place) => ranks.LeaveOutMedals(Config.Rewards[place]);

    public IReadOnlyList<InventoryItem> FirstPrize => RewardsAt(0);

    void IStartStep.Start()
    {
        if (data.FinalPlaces.TryGetValue(Config.Id, out var place)) History.End(place, Config);
        if (Save.UnclaimedRewardFlag) History.Begin(Save.Data.KnownPlace());
        events.OnGetPassPoints.Listen(points =>
        {
            // Points that come with bought levels of the pass don't count.
            if (!points.Placement.StartsWith(PassTrack.SkipPlacement, StringComparison.Ordinal)) AddPoints(points.Count);
        });
    }

    public void BringUpToDate()
    {
        if (IsCurrent && CatchUp(dateTime.Now)) Tell();
        if (HasPassed && !Save.UnclaimedRewardFlag && IsActive && IsAccessible) Join();
    }

    /// <summary>Ends the race for the player, and returns the rewards of his place.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        if (!Save.UnclaimedRewardFlag) yield break;
        if (!IsCurrent) CatchUp(Started.AddHours(Config.Hours));
        var place = Save.Data.UserPlace();
        var prize = RewardsAt(place);
        History.End(place, Config);
        data.FinalPlaces[Config.Id] = place;
        Save.UnclaimedRewardFlag = false;
        foreach (var item in prize) yield return item;
        Tell();
    }

    private void Join()
    {
        Save.LatestStartDate = dateTime.Now.Ticks;
        // The rivals have been on their way since the start of the race.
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

    /// <summary>Lets the rivals advance as often as they should have since the last time.</summary>
    /// <returns>False if it was too early for that.</returns>
    private bool CatchUp(DateTime until)
    {
        var start = Started;
        var step = TimeSpan.FromMinutes(Config.EachMinutes);
        // As long as the player runs, rivals can get beyond the goal, and so stay ahead of him. Once he has finished, they can't overtake him any
        // more.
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
