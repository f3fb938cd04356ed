using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Features;
using Corvane.Data.Records;
using Corvane.Data.Records.Passes;
using Corvane.Data.Records.Quests;
using Corvane.Data.Saves;
using Corvane.Meta.Economy.Purchases;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;
using R3;

namespace Corvane.Meta.Quests;

/// <summary>Manages the player's daily quests and season quests: adds new ones, pays their rewards and replaces them.</summary>
public sealed class QuestController(
    QuestsConfig config,
    QuestEngine engine,
    QuestLoader loader,
    CareerQuestController career,
    QuestsData data,
    PlayerRatingData rating,
    BattlePassData pass,
    UIData ui,
    DateTimeService clock,
    GameEventsController events,
    SeasonCalendar seasons,
    LocalStorage storage) : ITimedRewards, IStartStep, IUpToDate
{
    private const string Placement = "quests";

    private readonly List<Quest> _active = [];

    /// <summary>Whether daily and season quests are unlocked. The career unlocks them together with the pass.</summary>
    public bool IsAccess => career.IsCompleted(CareerQuestController.OpensQuests);

    public IEnumerable<Quest> DayQuests => _active.Where(static quest => quest.Section == EQuestSectionType.Day);

    public IEnumerable<Quest> SeasonQuests => _active.Where(static quest => quest.Section == EQuestSectionType.Week);

    public DateTime NextDay => clock.Today.AddDays(1);

    /// <summary>When the next season quests appear: at the start of the next Monday or Thursday.</summary>
    public DateTime NextSeasonQuests => loader.NextHalfWeek;

    public string Letter => "season_quests";

    public bool AreOver => seasons.HasEnded;

    // Before the pass: the points that these quests pay still count for the season that ends.
    ETurn ITimedRewards.Turn => ETurn.Progress;

    // After the rating has heard of a new season: quests are drawn for the new rank.
    ETurn IStartStep.Turn => ETurn.Records;

    public void Start()
    {
        // An update may have removed some quests from the config.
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
        // Some quests for new players appear at a certain rank.
        rating.MaxRatingPoints.Skip(1).Subscribe(_ => BringUpToDate());
        // The badges count golden quests only with the golden pass.
        pass.IsPremiumBP.Skip(1).Subscribe(_ => engine.Changed.Raise());
    }

    public void BringUpToDate()
    {
        if (!IsAccess) return;
        loader.Fill();
        OpenSaved();
        engine.Save();
    }

    public IEnumerable<InventoryItem> TakeUnclaimed()
    {
        OpenSaved();
        return engine.TakeUnclaimed(SeasonQuests, Placement);
    }

    public Receipt Claim(Quest quest) => !_active.Contains(quest) ? Receipt.None : engine.Claim(quest, Placement, () =>
    {
        Close(quest);
        data.SavedQuests.Remove(quest.Record);
        data.Refreshed.Remove(quest.Config.Id);
    });

    /// <summary>
    /// Whether the player can exchange a quest for another one. This needs a daily quest without progress that is not a replacement itself.
    /// </summary>
    public bool CanReplace(Quest quest) =>
        quest is { Section: EQuestSectionType.Day, Count: 0, Record.IsPremium: false, Config.Id: not (QuestLoader.ChestQuest or QuestLoader.BreakQuest) }
        && !data.Refreshed.Contains(quest.Config.Id) && loader.HasReplacement(quest.Config);

    public bool Replace(Quest quest)
    {
        if (!_active.Contains(quest) || !CanReplace(quest) || !loader.Replace(quest.Record)) return false;
        BringUpToDate();
        return true;
    }

    /// <summary>Completes a quest that asks for a short break, after the player has taken it.</summary>
    public void CountBreak(Quest quest) => quest.Add(1);

    /// <summary>Counts that the player has opened the quests screen.</summary>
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
