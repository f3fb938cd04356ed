using Corvane.Data;
using Corvane.Data.Records.Activities;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Engine;
using Corvane.Meta.Economy;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Quests;
using Corvane.Services.Analytics;

namespace Corvane.Meta.Activities.Week;

/// <summary>Manages the weekly event: quests on five days from Monday on, whose loot leads along a track of rewards.</summary>
public sealed class MetaGameQuestController(
    MetaGameActivityData data,
    MetaGameQuestsData week,
    QuestsData saved,
    MetaGameActivitiesConfig activities,
    QuestsConfig config,
    QuestEngine engine,
    QuestRecordFactory records,
    PlayerRank ranks,
    CurrencyService currencies,
    PurchaseService purchases,
    AnalyticsHelper analytics,
    DateTimeService dateTime,
    LocalStorage storage) : IMetaGameActivityController, ITimedRewards
{
    /// <summary>The number of days with quests, from Monday on.</summary>
    public const int Days = 5;

    private const string QuestsPlacement = "meta_game_questions";

    private Dictionary<int, List<Quest>>? _quests;

    public Signal Changed => engine.Changed;

    public MetaGameQuestActivityConfig Config => activities.Quest;

    MetaGameActivityConfig IMetaGameActivityController.Config => Config;

    public JoinData JoinData => Save.JoinData;

    public ISaveData Record => data;

    public Type MainScreenType => typeof(MetaGameQuestActivityScreen);

    public int Ready => !IsParticipates ? 0 : Config.Rewards.Skip(Step).Count(step => Loot >= step.Loot) + Enumerable.Range(0, OpenDays).Sum(ReadyOn);

    /// <summary>1 if there are quests that the player hasn't seen, otherwise 0. The badge doesn't show how many there are.</summary>
    public int New => IsParticipates && Enumerable.Range(0, OpenDays).Any(HasNew) ? 1 : 0;

    public bool IsAccessible => ranks.MaxRank >= Config.RankAccess;

    public bool IsActive => Today < Days;

    public bool IsParticipates => IsActive && IsCurrent && !Save.Completed;

    /// <summary>Whether the player has claimed the last reward of this week's track, which ends the event for him.</summary>
    public bool IsCompleted => IsActive && IsCurrent && Save.Completed;

    public TimeSpan BeforeActivityStartTime => Monday.AddDays(7) - dateTime.Now;

    public TimeSpan BeforeActivityEndTime => Monday.AddDays(IsActive ? Days : Days + 7) - dateTime.Now;

    public TimeSpan BeforeParticipatesEndTime => BeforeActivityEndTime;

    /// <summary>The day of the week, from 0 for Monday to 6 for Sunday.</summary>
    public int Today => ((int)dateTime.Today.DayOfWeek + 6) % 7;

    public bool HasTicket => week.IsPremiumMetaGameQuest.Value;

    /// <summary>The number of days whose quests are open to the player, counted from Monday.</summary>
    public int OpenDays => HasTicket ? Days : Math.Min(Today + 1, Days);

    /// <summary>The loot that the player has collected in this event.</summary>
    public int Loot => currencies.GetCurrencyCount(ECustomCurrency.Loot);

    /// <summary>The loot that the player can still reach in this event. Golden quests only count if he has the ticket.</summary>
    public int MostLoot => Loot + (_quests?.Values.SelectMany(static day => day).Where(engine.IsRewardUnlocked)
        .SelectMany(static quest => quest.Config.Rewards).Where(static item => item.IsCurrency(ECustomCurrency.Loot)).Sum(static item => item.Count) ?? 0);

    /// <summary>The index of the step on the track whose reward comes next. After the last reward, it is the number of steps.</summary>
    public int Step => week.MetaGameQuestActivityRewardTaken.Count;

    /// <summary>Whether the player can claim the next reward of the track.</summary>
    public bool CanTake => Step < Config.Rewards.Count && Loot >= Config.Rewards[Step].Loot;

    /// <summary>The loot since the last step of the track, and how much of it the next step needs.</summary>
    public (int Have, int Need) Progress => GetProgress(Loot);

    /// <summary>Returns what <see cref="Progress"/> would be with another amount of loot, for example without that which is still flying.</summary>
    public (int Have, int Need) GetProgress(int loot)
    {
        var next = Math.Min(Step, Config.Rewards.Count - 1);
        var before = next == 0 ? 0 : Config.Rewards[next - 1].Loot;
        var need = Config.Rewards[next].Loot - before;
        return (Step > next ? need : Math.Clamp(loot - before, 0, need), need);
    }

    public string Letter => Config.Id;

    public bool AreOver => Save.Started > 0 && !Save.Completed && !(IsCurrent && IsActive) && CanTurn;

    private MetaGameQuestData Save => data.MetaGameQuestData;

    private DateTime Monday => dateTime.Today.AddDays(-Today);

    private bool IsCurrent => Save.Started >= Monday.Ticks && Save.Started < Monday.AddDays(7).Ticks;

    /// <summary>Whether the event in the save may end, and the next one begin. If the clock was set back, they wait.</summary>
    private bool CanTurn => IsCurrent || dateTime.IsBack(DateTimeService.Read(Save.Started), dateTime.Now, TimeSpan.Zero);

    /// <summary>The quests of all open days. Empty if the player doesn't take part.</summary>
    public IEnumerable<Quest> Quests => IsParticipates ? Enumerable.Range(0, OpenDays).SelectMany(QuestsOf) : [];

    /// <summary>The quests of a day, from 0 for Monday. Golden ones make progress for every player, but pay only with the ticket.</summary>
    public IEnumerable<Quest> QuestsOf(int day) => _quests?.GetValueOrDefault(day) ?? [];

    /// <summary>The number of quests of a day whose reward can be claimed.</summary>
    public int ReadyOn(int day) => QuestsOf(day).Count(engine.CanClaim);

    /// <summary>Whether a day has quests that the player hasn't seen. Golden ones only count if he has the ticket.</summary>
    public bool HasNew(int day) => QuestsOf(day).Any(quest => quest.Record.IsNew && engine.IsRewardUnlocked(quest));

    /// <summary>Marks the quests of a day as seen, which clears its badge.</summary>
    public void MarkSeen(int day)
    {
        if (!HasNew(day)) return;
        foreach (var quest in QuestsOf(day)) quest.Record.IsNew = false;
        engine.Save();
    }

    public void BringUpToDate()
    {
        if (!IsActive || !IsAccessible || !CanTurn || AreOver) return;
        if (!IsCurrent) Begin();
        if (Save.Completed) return;
        if (_quests is null) OpenQuests();
        for (var day = 0; day < OpenDays; day++)
            foreach (var quest in QuestsOf(day)) quest.Listen();
    }

    /// <summary>
    /// Claims the reward of a quest, and removes the quest. Does nothing if its week is over, because a screen may still show it then.
    /// </summary>
    public Receipt Claim(Quest quest) => !Quests.Contains(quest) ? Receipt.None : engine.Claim(quest, QuestsPlacement, () =>
    {
        foreach (var (day, quests) in _quests!)
            if (quests.Remove(quest)) saved.MetaGameQuestActivityProgress[day].Remove(quest.Record);
    });

    /// <summary>Claims the next reward of the track, and returns what the player has received. The last reward ends the event for him.</summary>
    public IReadOnlyList<InventoryItem> TakeReward()
    {
        if (!CanTake) return [];
        List<InventoryItem> received = [.. purchases.Buy(new("questevent", Config.Rewards[Step].Reward) { Grant = MarkTaken }).Received];
        analytics.LogEvent("questevent_reward_got", ("reward_lvl", Step));
        if (Step == Config.Rewards.Count)
        {
            // The event ends for the player, so the completed quests that are left are claimed for him.
            while (Quests.FirstOrDefault(engine.CanClaim) is { } quest)
                received.AddRange(Claim(quest).Received.Where(static item => !item.IsCurrency(ECustomCurrency.Loot)));
            End();
        }
        engine.Save();
        return received;
    }

    /// <summary>
    /// Ends the event, and returns what the player didn't claim: the rewards of completed quests, and those of the track. For these, the loot of the
    /// quests counts, too.
    /// </summary>
    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        if (_quests is null) OpenQuests();
        foreach (var item in engine.TakeUnclaimed(_quests!.Values.SelectMany(static day => day), QuestsPlacement)) yield return item;
        while (CanTake)
        {
            var reward = Config.Rewards[Step].Reward;
            MarkTaken();
            yield return reward;
        }
        End();
    }

    /// <summary>Gives the player the golden ticket. Called when he buys it.</summary>
    public void AddTicket()
    {
        week.IsPremiumMetaGameQuest.Value = true;
        storage.Save(week);
        BringUpToDate();
        engine.Save();
    }

    private void MarkTaken()
    {
        week.MetaGameQuestActivityRewardTaken.Add(1);
        storage.Save(week);
    }

    private void Begin()
    {
        // In the table, each quest for a short break begins another day.
        var day = -1;
        saved.MetaGameQuestActivityProgress = config.Of(EQuestSectionType.EventQuest_01)
            .Select(quest => (Day: quest.Type == EQuestType.WatchAds ? ++day : day, Config: quest))
            .Where(quest => engine.CanBeDone(quest.Config))
            .GroupBy(static quest => quest.Day, quest => records.Create(quest.Config)).ToDictionary(static one => one.Key, static one => one.ToList());
        // Saved only when the quests are there: if creating them failed, the week would stay empty.
        (Save.Started, Save.Completed) = (dateTime.Now.Ticks, false);
        JoinData.Renew(Monday);
        _quests = null;
        storage.Save(data);
        OpenQuests();
        engine.Save();
    }

    private void OpenQuests() => _quests = saved.MetaGameQuestActivityProgress.ToDictionary(static day => day.Key, day => day.Value
        .Where(record => config.GetQuestByID(record.ConfigId) is not null).Select(OpenQuest).ToList());

    private Quest OpenQuest(QuestProgressData record)
    {
        var quest = config.GetQuestByID(record.ConfigId)!;
        record.IsPremium = quest.Premium;
        return engine.Open(quest, record);
    }

    private void End()
    {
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
