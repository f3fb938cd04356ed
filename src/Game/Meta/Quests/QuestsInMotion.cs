using Corvane.Data;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Quests;

/// <summary>Quests that have progress which the player hasn't seen yet.</summary>
public sealed class QuestsInMotion(QuestController days, CareerQuestController career, MetaGameQuestController week)
{
    /// <summary>The nearest to its end first. The first chapter is always in sight, so it is no news.</summary>
    public IEnumerable<Quest> All => days.DayQuests.Concat(days.SeasonQuests)
        .Concat(week.Quests.Where(static quest => quest.HasNewProgress).GroupBy(
            static quest => quest.Config.Type, static (_, alike) => alike.MaxBy(static quest => quest.Share)!))
        .Concat(career is { ActiveChapter.Number: > 1, ActiveSubQuest: { } sub } ? [sub] : [])
        .Where(static quest => quest.HasNewProgress)
        .OrderByDescending(static quest => quest.Share);

    /// <summary>For the page of a battle's result.</summary>
    public IEnumerable<Quest> OfBattle => All.Where(static quest => !quest.Config.BlockedBattleResultProgress);

    /// <summary>The player has seen the page.</summary>
    public void MarkShown()
    {
        foreach (var quest in OfBattle.Where(static quest => !quest.Config.IsCareer).ToArray()) MarkShown(quest);
    }

    /// <summary>Each day of the week has quests of the same kind, and one of them speaks for all.</summary>
    public void MarkShown(Quest shown)
    {
        shown.MarkShown();
        if (shown.Section != EQuestSectionType.EventQuest_01) return;
        foreach (var quest in week.Quests.Where(quest => quest.Config.Type == shown.Config.Type)) quest.MarkShown();
    }
}
