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

public sealed class ChallengeQuestActivityConfig : MetaGameActivityConfig
{
    [Limits(1)]
    public required int UpdateEachDays { get; init; }
}

/// <summary>One hard quest every few days. Whoever accepts it has a day for it.</summary>
public sealed class ChallengeQuestController(
    MetaGameActivityData data,
    QuestsData saved,
    MetaGameActivitiesConfig activities,
    QuestsConfig config,
    QuestEngine engine,
    QuestRecords records,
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

    public Quest? Quest { get; private set; }

    public JoinData JoinData => Save.JoinData;

    public ISaveData Record => data;

    public ChallengeQuestActivityConfig Config => activities.ChallengeQuest;

    public bool IsAccessible => ranks.MaxRank >= activities.ChallengeQuest.RankAccess;

    /// <summary>Nobody has accepted it yet.</summary>
    public bool IsOffered => Quest is not null && Save.LastStartedDateTime == 0;

    public bool IsParticipates => Quest is not null && IsAccepted && !AreOver;

    /// <summary>Once for a short break, and once more for whoever has premium.</summary>
    public bool CanReroll => IsOffered && (IsRerollFree || !Save.RerolledByAds);

    public bool IsRerollFree => premium.Active && !Save.RerolledByPremStatus;

    public DateTime End => dateTime.GetReturn(Started, Length);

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

    /// <summary>Whoever doesn't want it isn't reminded of it.</summary>
    public void MarkSeen()
    {
        if (New == 0) return;
        Quest!.Record.IsNew = false;
        engine.Save();
    }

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

    public void Reroll()
    {
        if (!CanReroll) return;
        if (IsRerollFree) Save.RerolledByPremStatus = true;
        else Save.RerolledByAds = true;
        Draw();
        MarkSeen();
    }

    public Receipt Claim() => !IsParticipates ? Receipt.None : engine.Claim(Quest!, Placement, Complete);

    /// <summary>He did it in time, and has forgotten to say so.</summary>
    public IEnumerable<InventoryItem> TakeLeft()
    {
        OpenSaved();
        if (Quest is null || !engine.CanClaim(Quest)) yield break;
        foreach (var item in engine.TakeLeft([Quest], Placement)) yield return item;
        Complete();
    }

    private void OpenSaved()
    {
        if (Quest is null && saved.ChallengeQuest is { } record && config.GetQuestByID(record.ConfigId) is { } known) Quest = engine.Open(known, record);
    }

    private void Complete()
    {
        Save.CompletedDateTime = dateTime.Now.Ticks;
        storage.Save(data);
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
