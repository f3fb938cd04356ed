using Corvane.Data;
using Corvane.Engine;
using Corvane.Ui.Items;

namespace Corvane.Meta.Quests;

/// <summary>How many rewards wait in the quests, and how many of them nobody has looked at.</summary>
public sealed class QuestsNews(QuestEngine engine, QuestController days, TestQuestController tests, CareerQuestController career) : INews
{
    public Signal Changed => engine.Changed;

    public int Ready => Of(EQuestSectionType.Day).Ready + Of(EQuestSectionType.Week).Ready + Of(EQuestSectionType.MainCareer).Ready;

    public int ForBreak => Of(EQuestSectionType.Day).ForBreak;

    /// <summary>How many is not worth a number.</summary>
    public int New => Of(EQuestSectionType.Day).New + Of(EQuestSectionType.Week).New > 0 ? 1 : 0;

    /// <param name="page">Of the quests screen; the career has one for both of its sections.</param>
    public INews Of(EQuestSectionType page) => new PageNews(this, page);

    /// <summary>The player has looked at a page.</summary>
    public void MarkSeen(EQuestSectionType page)
    {
        foreach (var quest in QuestsOf(page)) quest.Record.IsNew = false;
        engine.Save();
    }

    private IEnumerable<Quest> QuestsOf(EQuestSectionType page) => page switch
    {
        EQuestSectionType.Day => days.DayQuests.Concat(tests.Quests),
        EQuestSectionType.Week => days.SeasonQuests,
        _ => new[] { career.ActiveSubQuest, career.ActiveMainQuest }.OfType<Quest>(),
    };

    private sealed class PageNews(QuestsNews all, EQuestSectionType page) : INews
    {
        public Signal Changed => all.Changed;

        public int Ready => Open.Count(static quest => quest.IsReady);

        public int New => Open.Count(static quest => quest is { Record.IsNew: true, Section: not EQuestSectionType.TestQuest });

        public int ForBreak => Open.Count(static quest => quest is { Config.Type: EQuestType.WatchAds, IsCompleted: false });

        /// <summary>The golden side's are no news for others.</summary>
        private IEnumerable<Quest> Open => all.QuestsOf(page).Where(all.IsOpen);
    }

    private bool IsOpen(Quest quest) => engine.IsOpen(quest);
}
