using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records.Activities;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>
/// The tournament that the player has joined last, with the table of its places. There is one for all kinds of tournaments: joining the next one ends
/// the last one and pays its reward.
/// </summary>
public sealed class TournamentTable(
    MetaGameActivityData data,
    MetaGameActivitiesConfig config,
    PlayerFakeTournamentService rivals,
    PlayerRank ranks,
    Leftovers leftovers,
    GameEventsController events,
    AnalyticsHelper analytics,
    DateTimeService dateTime,
    LocalStorage storage) : ITimedRewards, IStartStep
{
    public Signal Changed { get; } = new();

    /// <summary>How the player's place has changed, for the banner on the battle tab.</summary>
    public PlaceHistory History { get; } = new();

    /// <summary>All places of the tournament with their points, unsorted. One of them is the player's.</summary>
    public PlaceSaveData[] Places => Save.Data;

    /// <summary>The settings of this tournament. Null if the player has never joined one.</summary>
    public MetaGameTournamentActivityConfig? Joined => config.Tournaments.FirstOrDefault(tournament => tournament.Id == Save.LatestId);

    public bool IsRunning => Save.UnclaimedRewardFlag && !IsOver;

    public DateTime Start => DateTimeService.Read(Save.LatestStartDate);

    public DateTime End => Start + (Joined?.Length ?? default);

    /// <summary>When the player last had a battle that counted for the tournament.</summary>
    public DateTime LastBattle => DateTimeService.Read(Save.LastBattleDate);

    public string Letter => Save.LatestId;

    public bool AreOver => Save.UnclaimedRewardFlag && IsOver;

    private TournamentSaveData Save => data.TournamentSaveData;

    /// <summary>
    /// Whether the tournament's time is over. This is also true if the clock was set back far behind its start, because it would last for days
    /// otherwise. Small corrections of the clock, and the end of summer time, don't end it.
    /// </summary>
    private bool IsOver => Joined is not { } tournament || (dateTime.Now - Start).Duration() >= tournament.Length;

    /// <summary>The rewards of a place, counted from 0.</summary>
    public IReadOnlyList<InventoryItem> RewardsAt(int place) => ranks.LeaveOutMedals(Joined!.GetRewards(place, ranks.MaxRank));

    void IStartStep.Start()
    {
        foreach (var tournament in config.Tournaments)
            if (data.FinalPlaces.TryGetValue(tournament.Id, out var place)) History.End(place, tournament);
        if (Save.UnclaimedRewardFlag) History.Begin(Save.Data.KnownPlace());
        events.OnEndBattle.Listen(Count);
    }

    /// <summary>Starts a tournament for the player. If he is still in another one, that ends, and its reward is sent by mail.</summary>
    public void Join(MetaGameTournamentActivityConfig tournament)
    {
        if (Save.UnclaimedRewardFlag) leftovers.Send(this);
        (Save.LatestId, Save.UnclaimedRewardFlag) = (tournament.Id, true);
        Save.LatestStartDate = Save.LatestAddPointDate = dateTime.Now.Ticks;
        Save.Data = rivals.CreateTable();
        History.Begin(null);
        Tell();
    }

    /// <summary>Lets the rivals gain the points that are due while the player does something else.</summary>
    public void BringUpToDate()
    {
        if (IsRunning && CatchUp(dateTime.Now)) Tell();
    }

    /// <summary>Lets the rivals gain points at once, for the developer panel.</summary>
    public void LetRivalsGain()
    {
        if (!IsRunning) return;
        rivals.AddPoints(Save.Data, Joined!.Rivals);
        Tell();
    }

    /// <summary>Ends the tournament, and returns the rewards of the player's place.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        if (!Save.UnclaimedRewardFlag) yield break;
        if (Joined is not { } tournament)
        {
            Save.UnclaimedRewardFlag = false;
            Tell();
            yield break;
        }
        if (IsOver) CatchUp(End);
        var place = Save.Data.UserPlace();
        var prize = RewardsAt(place);
        History.End(place, tournament);
        data.FinalPlaces[tournament.Id] = place;
        Save.UnclaimedRewardFlag = false;
        foreach (var item in prize) yield return item;
        Tell();
        analytics.LogEvent("tournamentevent_place", ("reward_lvl", place + 1), ("event_name", tournament.Id));
        events.OnEndTournamentActivity.Raise(place);
    }

    private void Count(BattleResultData battle)
    {
        if (!IsRunning || battle.BattleMode != EBattleMode.Pvp) return;
        CatchUp(dateTime.Now);
        Save.Data.User().Points += Joined!.Score switch
        {
            ETournamentScore.Hearts => battle.LastHearts,
            ETournamentScore.Wins => battle.IsWon ? 1 : 0,
            _ => battle.IsWon ? battle.WavesCount : 0,
        };
        Save.LastBattleDate = dateTime.Now.Ticks;
        rivals.AddPoints(Save.Data, Joined.Rivals);
        Save.LatestAddPointDate = dateTime.Now.Ticks;
        Tell();
        if (battle.IsPlayed) events.OnBattleCompleteTournamentActivity.Raise(Save.LatestId);
    }

    /// <summary>Lets the rivals gain points as often as they should have since the last time.</summary>
    /// <returns>False if it was too early for that.</returns>
    private bool CatchUp(DateTime until)
    {
        var step = TimeSpan.FromMinutes(Joined!.Rivals.EachMinutes).Ticks;
        Save.LatestAddPointDate = Math.Max(Save.LatestAddPointDate, Save.LatestStartDate);
        var gains = (until.Ticks - Save.LatestAddPointDate) / step;
        for (var i = 0; i < gains; i++) rivals.AddPoints(Save.Data, Joined.Rivals);
        Save.LatestAddPointDate += Math.Max(0, gains) * step;
        return gains > 0;
    }

    private void Tell()
    {
        if (Save.UnclaimedRewardFlag) History.Move(Save.Data.KnownPlace());
        storage.Save(data);
        Changed.Raise();
    }
}
