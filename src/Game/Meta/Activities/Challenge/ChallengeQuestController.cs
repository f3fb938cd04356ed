using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Engine.Chance;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Quests;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Activities.Challenge;

/// <summary>The settings of the challenge quest.</summary>
public sealed class ChallengeQuestActivityConfig : MetaGameActivityConfig
{
    /// <summary>After how many days the next challenge quest comes.</summary>
    [Limits(1)]
    public required int UpdateEachDays { get; init; }
}

/// <summary>Manages the challenge quest: a hard one every few days. Once the player has accepted it, he has a day to complete it.</summary>
public sealed class ChallengeQuestController(
    MetaGameActivityData data,
    QuestsData saved,
    MetaGameActivitiesConfig activities,
    QuestsConfig config,
    QuestEngine engine,
    QuestRecordFactory records,
    PlayerRank ranks,
    PremiumStatusController premium,
    AnalyticsHelper analytics,
    DateTimeService dateTime,
    LocalStorage storage,
    Random random) : IEventsNews, ITimedRewards, IUpToDate
{
    private const string Placement = "challenge_quests";

    private static readonly TimeSpan Length = TimeSpan.FromDays(1);

    public Signal Changed => engine.Changed;

    /// <summary>The current challenge quest, accepted or not. Null if none was drawn yet.</summary>
    public Quest? Quest { get; private set; }

    public JoinData JoinData => Save.JoinData;

    public ISaveData Record => data;

    public ChallengeQuestActivityConfig Config => activities.ChallengeQuest;

    public bool IsAccessible => ranks.MaxRank >= activities.ChallengeQuest.RankAccess;

    /// <summary>Whether the quest waits for the player to accept it.</summary>
    public bool IsOffered => Quest is not null && Save.LastStartedDateTime == 0;

    /// <summary>Whether the player has accepted the quest, and still has time for it.</summary>
    public bool IsParticipates => Quest is not null && IsAccepted && !AreOver;

    /// <summary>
    /// Whether the player can exchange the offered quest for another one: once for a short break, and once more with the premium status.
    /// </summary>
    public bool CanReroll => IsOffered && (IsRerollFree || !Save.RerolledByAds);

    /// <summary>Whether the next exchange needs no short break, because the premium status is active.</summary>
    public bool IsRerollFree => premium.Active && !Save.RerolledByPremStatus;

    /// <summary>When the time for the accepted quest is over.</summary>
    public DateTime End => dateTime.GetReturn(Started, Length);

    /// <summary>When the next challenge quest comes.</summary>
    public DateTime Next => DateTimeService.FirstDay.AddDays((PeriodOf(dateTime.Now) + 1) * activities.ChallengeQuest.UpdateEachDays);

    public int Ready => IsParticipates && engine.CanClaim(Quest!) ? 1 : 0;

    public int New => IsOffered && Quest!.Record.IsNew ? 1 : 0;

    public string Letter => activities.ChallengeQuest.Id;

    public bool AreOver => IsAccepted && dateTime.IsBack(Started, dateTime.Now, Length);

    private ChallengeQuestData Save => data.ChallengeQuestData;

    private bool IsAccepted => Save is { LastStartedDateTime: > 0, CompletedDateTime: 0 };

    private DateTime Started => DateTimeService.Read(Save.LastStartedDateTime);

    public void BringUpToDate()
    {
        if (!IsAccessible) return;
        OpenSaved();
        var last = DateTimeService.Read(Save.LastUpdateQuestDateTime);
        if (!IsParticipates
            && (Quest is null && Save.CompletedDateTime == 0 || PeriodOf(last) != PeriodOf(dateTime.Now) && dateTime.IsBack(last, dateTime.Now, TimeSpan.Zero)))
        {
            Save.RerolledByAds = Save.RerolledByPremStatus = false;
            Draw();
        }
        if (IsParticipates) Quest!.Listen();
        else Quest?.StopListening();
    }

    /// <summary>Marks the offered quest as seen, which clears its badge.</summary>
    public void MarkSeen()
    {
        if (New == 0) return;
        Quest!.Record.IsNew = false;
        engine.Save();
    }

    /// <summary>Accepts the offered quest. From now on, the player has a day to complete it.</summary>
    public void Accept()
    {
        if (!IsOffered) return;
        Save.LastStartedDateTime = dateTime.Now.Ticks;
        Quest!.Record.IsNew = false;
        Quest.Listen();
        storage.Save(data);
        engine.Save();
        analytics.LogEvent("start_challenge_quest", ("quest_id", $"{Quest.Config.Id}"));
    }

    /// <summary>Exchanges the offered quest for another one.</summary>
    public void Reroll()
    {
        if (!CanReroll) return;
        if (IsRerollFree) Save.RerolledByPremStatus = true;
        else Save.RerolledByAds = true;
        Draw();
        MarkSeen();
    }

    public Receipt Claim() => !IsParticipates ? Receipt.None : engine.Claim(Quest!, Placement, Finish);

    /// <summary>Ends the accepted quest, and returns its reward if the player completed it in time, but didn't claim it.</summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        OpenSaved();
        if (Quest is not null)
            foreach (var item in engine.TakeUnclaimed([Quest], Placement)) yield return item;
        Finish();
    }

    private void OpenSaved()
    {
        if (Quest is null && saved.ChallengeQuest is { } record && config.GetQuestByID(record.ConfigId) is { } known) Quest = engine.Open(known, record);
    }

    /// <summary>Ends the player's participation. If the next quest was due in the meantime, it comes now.</summary>
    private void Finish()
    {
        Save.CompletedDateTime = dateTime.Now.Ticks;
        storage.Save(data);
        BringUpToDate();
    }

    private int PeriodOf(DateTime moment) => (int)Math.Floor((moment - DateTimeService.FirstDay).TotalDays / activities.ChallengeQuest.UpdateEachDays);

    private void Draw()
    {
        Quest?.StopListening();
        var others = config.Of(EQuestSectionType.ChallengeQuest).Where(quest => quest != Quest?.Config).ToArray();
        if (random.RandomElement(others) is { } drawn) Quest = engine.Open(drawn, saved.ChallengeQuest = records.Create(drawn));
        (Save.LastUpdateQuestDateTime, Save.LastStartedDateTime, Save.CompletedDateTime) = (dateTime.Now.Ticks, 0, 0);
        storage.Save(data);
        engine.Save();
    }
}
