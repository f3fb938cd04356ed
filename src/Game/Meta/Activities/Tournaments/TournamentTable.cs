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
/// The tournament that the player has joined last. There is one table for all kinds: whoever joins the next has ended the
/// last one, and is paid for it.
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

    public PlaceHistory History { get; } = new();

    public PlaceSaveData[] Places => Save.Data;

    public MetaGameTournamentActivityConfig? Joined => config.Tournaments.FirstOrDefault(tournament => tournament.Id == Save.LatestId);

    public bool IsRunning => Save.UnclaimedRewardFlag && !IsOver;

    public DateTime Start => DateTimeService.Read(Save.LatestStartDate);

    public DateTime End => Start + (Joined?.Length ?? default);

    public DateTime LastBattle => DateTimeService.Read(Save.LastBattleDate);

    public string Letter => Save.LatestId;

    public bool AreOver => Save.UnclaimedRewardFlag && IsOver;

    private TournamentSaveData Save => data.TournamentSaveData;

    /// <summary>
    /// Also when the clock was turned back far behind its beginning: else it would last for days. An hour less at the end of summer, or a
    /// correction, ends nothing.
    /// </summary>
    private bool IsOver => Joined is not { } tournament || (dateTime.Now - Start).Duration() >= tournament.Length;

    public IReadOnlyList<InventoryItem> RewardsAt(int place) => ranks.LeaveOutMedals(Joined!.GetRewards(place, ranks.MaxRank));

    void IStartStep.Start()
    {
        if (Save.UnclaimedRewardFlag) History.Begin(Save.Data.KnownPlace());
        events.OnEndBattle.Listen(Count);
    }

    public void Join(MetaGameTournamentActivityConfig tournament)
    {
        if (Save.UnclaimedRewardFlag) leftovers.Send(this);
        (Save.LatestId, Save.UnclaimedRewardFlag) = (tournament.Id, true);
        Save.LatestStartDate = Save.LatestAddPointDate = dateTime.Now.Ticks;
        Save.Data = rivals.CreateTable();
        History.Begin(null);
        Tell();
    }

    /// <summary>Rivals gain while the player does something else.</summary>
    public void BringUpToDate()
    {
        if (IsRunning && CatchUp(dateTime.Now)) Tell();
    }

    /// <summary>It has ended, and he gets what his place has earned.</summary>
    public IEnumerable<InventoryItem> TakeLeft()
    {
        if (!Save.UnclaimedRewardFlag) yield break;
        if (Joined is not { } tournament)
        {
            Save.UnclaimedRewardFlag = false;
            Tell();
            yield break;
        }
        if (dateTime.Now >= End) CatchUp(End);
        var place = Save.Data.UserPlace();
        var prize = RewardsAt(place);
        History.End(place, tournament);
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

    /// <returns>Whether anybody gained something.</returns>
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
