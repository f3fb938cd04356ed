using Corvane.Data;
using Corvane.Engine;
using Corvane.Ui.Items;

namespace Corvane.Meta.Quests;

/// <summary>Counts the rewards to claim and the unseen quests, for the badges of the quests button and of the tabs on the quests screen.</summary>
public sealed class QuestsNews(QuestEngine engine, QuestController days, TestQuestController tests, CareerQuestController career) : INews
{
    public Signal Changed => engine.Changed;

    public int Ready => Of(EQuestSectionType.Day).Ready + Of(EQuestSectionType.Week).Ready + Of(EQuestSectionType.MainCareer).Ready;

    public int ForBreak => Of(EQuestSectionType.Day).ForBreak;

    public int New => Of(EQuestSectionType.Day).New + Of(EQuestSectionType.Week).New + Of(EQuestSectionType.MainCareer).New;

    /// <param name="page">The page of the quests screen, by its section. Both sections of the career mean the same page.</param>
    public INews Of(EQuestSectionType page) => new PageNews(this, page);

    /// <summary>Marks all quests of a page as seen.</summary>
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

        /// <summary>The quests of the page, without golden ones that the player has not unlocked.</summary>
        private IEnumerable<Quest> Open => all.QuestsOf(page).Where(all.IsRewardUnlocked);
    }

    private bool IsRewardUnlocked(Quest quest) => engine.IsRewardUnlocked(quest);
}
