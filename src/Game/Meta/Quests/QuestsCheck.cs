using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;

namespace Corvane.Meta.Quests;

/// <summary>Every rank has its quests, and the career is one chain.</summary>
public sealed class QuestsCheck(QuestsConfig config, RatingConfig ranks) : IContentCheck
{
    private const int LeastOfGroup = 3;

    public IEnumerable<string> FindFaults()
    {
        foreach (var id in config.Quests.CountBy(static quest => quest.Id).Where(static quest => quest.Value > 1)) yield return $"There are {id.Value} quests {id.Key}";
        foreach (var quest in config.Quests)
            if (quest.Value1.Length == 0 || quest.Value1.Any(static amount => amount < 1) || quest.Rewards.Length == 0) yield return $"Quest {quest.Id} asks for nothing or pays nothing";
        foreach (var entry in config.EnteringQuests)
            if (config.GetQuestByID(entry.QuestId)?.SectionType != EQuestSectionType.Day) yield return $"There is no daily quest {entry.QuestId} for newcomers";

        var chained = CareerChapter.Read(config).Sum(static chapter => chapter.Subs.Count + 1);
        if (chained != config.Quests.Count(static quest => quest.IsCareer)) yield return $"Only {chained} quests of the career hang together";

        foreach (var tag in config.DayGroupTags)
            foreach (var rank in ranks.RatingData.Select(static rank => rank.RatingNumber))
                if (config.Quests.Count(quest => quest.Tag == tag && quest.IsForRank(rank)) is var count and < LeastOfGroup && !config.Quests.Any(quest => quest.Tag == tag && quest.Id == QuestLoader.BreakQuest))
                    yield return $"Rank {rank} has only {count} daily quests of the group {tag}";
    }
}
