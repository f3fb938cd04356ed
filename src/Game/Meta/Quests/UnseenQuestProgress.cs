using Corvane.Data;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Quests;

/// <summary>Quests that have progress which the player hasn't seen yet.</summary>
public sealed class UnseenQuestProgress(QuestController days, CareerQuestController career, MetaGameQuestController week)
{
    /// <summary>
    /// The quests with unseen progress, those closest to completion first. The first chapter of the career is left out, because the battle tab always
    /// shows it.
    /// </summary>
    public IEnumerable<Quest> All => days.DayQuests.Concat(days.SeasonQuests)
        .Concat(week.Quests.Where(static quest => quest.HasNewProgress).GroupBy(
            static quest => quest.Config.Type, static (_, alike) => alike.MaxBy(static quest => quest.Share)!))
        .Concat(career is { ActiveChapter.Number: > 1, ActiveSubQuest: { } sub } ? [sub] : [])
        .Where(static quest => quest.HasNewProgress)
        .OrderByDescending(static quest => quest.Share);

    /// <summary>Those of <see cref="All"/> that the result page of a battle shows.</summary>
    public IEnumerable<Quest> OfBattle => All.Where(static quest => !quest.Config.BlockedBattleResultProgress);

    /// <summary>Marks the progress on the result page as seen. That of the career stays unseen, so that the battle tab shows it again.</summary>
    public void MarkShown()
    {
        foreach (var quest in OfBattle.Where(static quest => !quest.Config.IsCareer).ToArray()) MarkShown(quest);
    }

    /// <summary>
    /// Marks the progress of a quest as seen. In the weekly event, this includes all quests of the same type, because only one of them is shown.
    /// </summary>
    public void MarkShown(Quest shown)
    {
        shown.MarkShown();
        if (shown.Section != EQuestSectionType.EventQuest_01) return;
        foreach (var quest in week.Quests.Where(quest => quest.Config.Type == shown.Config.Type)) quest.MarkShown();
    }
}
