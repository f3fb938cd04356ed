using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;
using Corvane.Meta.Mail;
using Corvane.Meta.Quests;
using Corvane.Meta.Ranks;

namespace Corvane.Meta.Activities.Week;

/// <summary>Five days of quests. Their loot fills a track, and what is left on it at the week's end comes by mail.</summary>
public sealed class MetaGameQuestController(
    MetaGameActivityData data,
    MetaGameQuestsData week,
    QuestsData saved,
    MetaGameActivitiesConfig activities,
    QuestsConfig config,
    QuestEngine engine,
    QuestRecords records,
    RatingController ranks,
    CurrencyService currencies,
    InventoryItemsService items,
    MailController mail,
    GameEventsController events,
    DateTimeService dateTime,
    LocalStorage storage) : IMetaGameActivityController
{
    public const int Days = 5;

    private Dictionary<int, List<Quest>>? _quests;

    public event Action? Changed
    {
        add => engine.Changed += value;
        remove => engine.Changed -= value;
    }

    public MetaGameQuestActivityConfig Config => activities.Quest;

    MetaGameActivityConfig IMetaGameActivityController.Config => Config;

    public JoinData JoinData => Save.JoinData;

    public Type MainScreenType => typeof(MetaGameQuestActivityScreen);

    public int Ready => !IsParticipates ? 0 : (CanTake ? 1 : 0) + Enumerable.Range(0, OpenDays).Sum(ReadyOn);

    public int New => 0;

    public bool IsAccessible => ranks.MaxRank >= Config.RankAccess;

    public bool IsActive => Today < Days;

    public bool IsParticipates => IsActive && IsCurrent && !Save.Completed;

    public bool IsCompleted => false;

    public TimeSpan BeforeActivityStartTime => Monday.AddDays(7) - dateTime.Now;

    public TimeSpan BeforeActivityEndTime => Monday.AddDays(IsActive ? Days : Days + 7) - dateTime.Now;

    public TimeSpan BeforeParticipatesEndTime => BeforeActivityEndTime;

    /// <summary>0 is Monday.</summary>
    public int Today => ((int)dateTime.Today.DayOfWeek + 6) % 7;

    public bool HasTicket => week.IsPremiumMetaGameQuest.Value;

    public int OpenDays => HasTicket ? Days : Math.Min(Today + 1, Days);

    public int Loot => currencies.GetCurrencyCount(ECustomCurrency.Loot);

    /// <summary>The step of the track that comes next; behind the last one, all is taken.</summary>
    public int Step => week.MetaGameQuestActivityRewardTaken.Count;

    public bool CanTake => Step < Config.Rewards.Count && Loot >= Config.Rewards[Step].Loot;

    private MetaGameQuestData Save => data.MetaGameQuestData;

    private DateTime Monday => dateTime.Today.AddDays(-Today);

    private bool IsCurrent => Save.Started >= Monday.Ticks && Save.Started < Monday.AddDays(7).Ticks;

    /// <summary>Golden quests come with the ticket.</summary>
    public IEnumerable<Quest> QuestsOf(int day) => _quests?.GetValueOrDefault(day)?.Where(quest => HasTicket || !quest.Config.Premium) ?? [];

    public int ReadyOn(int day) => QuestsOf(day).Count(engine.CanClaim);

    public void BringUpToDate()
    {
        if (Save.Started > 0 && !Save.Completed && !(IsCurrent && IsActive)) End();
        if (!IsActive || !IsAccessible) return;
        if (!IsCurrent) Begin();
        if (_quests is null) Open();
        for (var day = 0; day < OpenDays; day++)
            foreach (var quest in QuestsOf(day)) quest.Listen();
    }

    public QuestReward Claim(Quest quest) => engine.Claim(quest, "meta_game_questions", () =>
    {
        foreach (var (day, quests) in _quests!)
            if (quests.Remove(quest)) saved.MetaGameQuestActivityProgress[day].Remove(quest.Record);
    });

    public IReadOnlyList<InventoryItem> TakeReward()
    {
        if (!CanTake) return [];
        var reward = Config.Rewards[Step].Reward;
        week.MetaGameQuestActivityRewardTaken.Add(1);
        storage.Save(week);
        var received = items.PipelineApplyReward(reward, "questevent");
        engine.Save();
        return received;
    }

    /// <summary>Part of its purchase.</summary>
    public void AddTicket()
    {
        week.IsPremiumMetaGameQuest.Value = true;
        storage.Save(week);
        BringUpToDate();
        engine.Save();
    }

    private void Begin()
    {
        (Save.Started, Save.Completed) = (dateTime.Now.Ticks, false);
        JoinData.Renew(Monday);
        // Each day begins with a short break.
        var day = -1;
        saved.MetaGameQuestActivityProgress = config.Of(EQuestSectionType.EventQuest_01).Where(engine.Knows)
            .Select(quest => (Day: quest.Type == EQuestType.WatchAds ? ++day : day, Record: records.Create(quest)))
            .GroupBy(static quest => quest.Day, static quest => quest.Record).ToDictionary(static one => one.Key, static one => one.ToList());
        _quests = null;
        storage.Save(data);
        Open();
        engine.Save();
        events.OnStartMetaGameActivity.Raise(Config.Id);
    }

    private void Open() => _quests = saved.MetaGameQuestActivityProgress.ToDictionary(static day => day.Key, day => day.Value
        .Where(record => config.GetQuestByID(record.ConfigId) is { } quest && engine.Knows(quest))
        .Select(record => engine.Open(config.GetQuestByID(record.ConfigId)!, record)).ToList());

    /// <summary>The letter and the empty track are saved in one frame.</summary>
    private void End()
    {
        InventoryItem[] left = [.. Config.Rewards.Skip(Step).TakeWhile(step => step.Loot <= Loot).Select(static step => step.Reward)];
        if (left.Length > 0) mail.AddMail(Config.Id, left);
        foreach (var quest in _quests?.Values.SelectMany(static day => day) ?? []) quest.StopListening();
        (_quests, Save.Completed, week.IsPremiumMetaGameQuest.Value) = (null, true, false);
        saved.MetaGameQuestActivityProgress.Clear();
        week.MetaGameQuestActivityRewardTaken.Clear();
        currencies.ChangeCount(ECustomCurrency.Loot, -Loot, "");
        storage.Save(data);
        storage.Save(week);
        engine.Save();
    }
}
