/*
 * Keeps two lists in step: the saved records and the quests opened from them. BringUpToDate draws
 * new records on a new day, or opens the saved ones if none are open yet, and lets them listen.
 * Claim pays through the engine and takes the row quest out of both lists.
 */
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records.Quests;
using Corvane.Meta.Economy.Purchases;

namespace Corvane.Meta.Quests;

/// <summary>Manages the test quests, four more quests each day: three small ones, and one that asks to complete those three.</summary>
public sealed class TestQuestController(
    QuestsConfig config,
    QuestEngine engine,
    QuestRecordFactory records,
    QuestController days,
    QuestsData data,
    DateTimeService clock,
    GameEventsController events) : IStartStep, IUpToDate
{
    private const int Row = 6005, Pvp = 6004, DaysBetweenPvp = 2;
    private const string Placement = "quests";

    private List<Quest> _quests = [];

    public IEnumerable<Quest> ColumnQuests => _quests.Where(static quest => quest.Config.Id != Row);

    /// <summary>The quest that asks to complete the three small ones. Null after its reward is claimed.</summary>
    public Quest? RowQuest => _quests.Find(static quest => quest.Config.Id == Row);

    public IReadOnlyList<Quest> Quests => _quests;

    // After the daily quests are opened.
    ETurn IUpToDate.Turn => ETurn.Last;

    public void Start() => events.OnDoneQuest.Listen(done =>
    {
        if (done.ConfigId == CareerQuestController.OpensQuests) BringUpToDate();
    });

    public void BringUpToDate()
    {
        if (!days.IsAccess) return;
        var isNewDay = clock.IsBack(DateTimeService.Read(data.LastRegeneratedTestQuestTime).Date, clock.Today, TimeSpan.FromDays(1));
        if (isNewDay) Regenerate();
        else if (_quests.Count > 0 || data.TestQuests.Count == 0) return;

        // The old quests must stop listening before they are replaced, or they would go on
        // counting for records that are no longer shown.
        foreach (var old in _quests) old.StopListening();
        _quests = [.. data.TestQuests
            .Where(record => config.GetQuestByID(record.ConfigId) is not null)
            .Select(record => engine.Open(config.GetQuestByID(record.ConfigId)!, record))];
        foreach (var quest in _quests) quest.Listen();
        engine.Save();
    }

    /// <summary>
    /// The engine runs this callback after the payment but before its last save, so the removal is
    /// saved too. The small quests stay in the list after their claim.
    /// </summary>
    public Receipt Claim(Quest quest) => !_quests.Contains(quest) ? Receipt.None : engine.Claim(quest, Placement, () =>
    {
        if (quest.Config.Id != Row) return;
        _quests.Remove(quest);
        data.TestQuests.Remove(quest.Record);
    });

    private void Regenerate()
    {
        // From a streak of 0, two draws take 6003 and raise it to 2. The third takes 6004 and sets
        // it back to 0.
        var isPvp = data.PvpRegenerationStreak >= DaysBetweenPvp;
        int[] ids = [6001, 6002, isPvp ? Pvp : 6003, Row];
        data.TestQuests = [.. ids.Select(config.GetQuestByID).OfType<QuestConfig>().Select(quest => records.Create(quest))];
        data.PvpRegenerationStreak = isPvp ? 0 : data.PvpRegenerationStreak + 1;
        data.LastRegeneratedTestQuestTime = clock.Now.Ticks;
    }
}
