using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using R3;

namespace Corvane.Meta.Quests;

/// <summary>The quests of the day and of the season. They come, count, pay, and go at midnight.</summary>
public sealed class QuestController(
    QuestsConfig config,
    QuestEngine engine,
    QuestLoader loader,
    CareerQuestController career,
    QuestsData data,
    PlayerRatingData rating,
    UIData ui,
    DateTimeService clock,
    GameEventsController events,
    SeasonCalendar seasons,
    LocalStorage storage) : ITimedRewards, IStartStep, IUpToDate
{
    private const string Placement = "quests";

    private readonly List<Quest> _active = [];

    /// <summary>Quests open with the pass.</summary>
    public bool IsAccess => career.IsCompleted(CareerQuestController.OpensQuests);

    public IEnumerable<Quest> DayQuests => _active.Where(static quest => quest.Section == EQuestSectionType.Day);

    public IEnumerable<Quest> SeasonQuests => _active.Where(static quest => quest.Section == EQuestSectionType.Week);

    public DateTime NextDay => clock.Today.AddDays(1);

    /// <summary>Mondays and Thursdays.</summary>
    public DateTime NextSeasonQuests => loader.NextHalfWeek;

    public string Letter => "season_quests";

    public bool AreOver => seasons.HasEnded;

    // Their points lead further on the pass that ends, too.
    ETurn ITimedRewards.Turn => ETurn.Progress;

    // A new season has changed the rank by then.
    ETurn IStartStep.Turn => ETurn.Records;

    public void Start()
    {
        // An update may have taken some away.
        data.SavedQuests.RemoveAll(record => config.GetQuestByID(record.ConfigId) is null);
        events.OnStartedNewSeason.Listen(() =>
        {
            loader.RemoveSeasonQuests();
            BringUpToDate();
        });
        events.OnDoneQuest.Listen(done =>
        {
            if (done.ConfigId == CareerQuestController.OpensQuests) BringUpToDate();
        });
        // Some of a newcomer's quests wait for his rank.
        rating.MaxRatingPoints.Skip(1).Subscribe(_ => BringUpToDate());
    }

    public void BringUpToDate()
    {
        if (!IsAccess) return;
        loader.Fill();
        OpenSaved();
        engine.Save();
    }

    public IEnumerable<InventoryItem> TakeLeft()
    {
        OpenSaved();
        return engine.TakeLeft(SeasonQuests, Placement);
    }

    public Receipt Claim(Quest quest) => !_active.Contains(quest) ? Receipt.None : engine.Claim(quest, Placement, () =>
    {
        Close(quest);
        data.SavedQuests.Remove(quest.Record);
        data.Refreshed.Remove(quest.Config.Id);
    });

    /// <summary>What nobody has begun can be exchanged once.</summary>
    public bool CanReplace(Quest quest) =>
        quest is { Section: EQuestSectionType.Day, Count: 0, Record.IsPremium: false, Config.Id: not (QuestLoader.ChestQuest or QuestLoader.BreakQuest) }
        && !data.Refreshed.Contains(quest.Config.Id) && loader.HasReplacement(quest.Config);

    public bool Replace(Quest quest)
    {
        if (!_active.Contains(quest) || !CanReplace(quest) || !loader.Replace(quest.Record)) return false;
        BringUpToDate();
        return true;
    }

    /// <summary>The player has taken the break that a quest asks for.</summary>
    public void CountBreak(Quest quest) => quest.Add(1);

    /// <summary>He looks at his quests.</summary>
    public void CountVisit()
    {
        ui.CountOpenedQuestsScreen.Value++;
        storage.Save(ui);
        events.OnOpenedQuestScreen.Raise();
    }

    private void OpenSaved()
    {
        foreach (var gone in _active.Where(quest => !data.SavedQuests.Contains(quest.Record)).ToArray()) Close(gone);
        foreach (var record in data.SavedQuests.Where(record => !_active.Exists(quest => quest.Record == record)))
        {
            var quest = engine.Open(config.GetQuestByID(record.ConfigId)!, record);
            quest.Listen();
            _active.Add(quest);
        }
    }

    private void Close(Quest quest)
    {
        quest.StopListening();
        _active.Remove(quest);
    }
}
