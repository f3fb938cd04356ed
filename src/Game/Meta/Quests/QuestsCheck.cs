/*
 * Yields one message for each kind of fault it meets, and an empty sequence if the content is in
 * order. It works lazily, so a check runs only when the caller enumerates that far. Limits and ids
 * come from the quest and rank configs, and nothing is changed.
 */
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;

namespace Corvane.Meta.Quests;

/// <summary>Checks that all quests ask for and pay something, that each rank has enough daily quests, and that the career is one chain.</summary>
public sealed class QuestsCheck(QuestsConfig config, RatingConfig ranks) : IContentCheck
{
    private const int LeastOfGroup = 3;

    public IEnumerable<string> FindFaults()
    {
        foreach (var quest in config.Quests)
            if (quest.Value1.Length == 0 || quest.Value1.Any(static amount => amount < 1) || quest.Rewards.Length == 0)
                yield return $"quests.json: quest {quest.Id} asks for nothing or pays nothing";
        foreach (var entry in config.EnteringQuests)
            if (config.GetQuestByID(entry.QuestId)?.SectionType != EQuestSectionType.Day)
                yield return $"quests.json: there is no daily quest {entry.QuestId} for newcomers";

        // Flattens the chapters, each one's sub quests before its main quest. This must equal all
        // career quests sorted by id, so a quest that no chapter reaches, or one with a lower id
        // than its predecessor, breaks the match.
        var chain = CareerChapter.Read(config).SelectMany(static chapter => chapter.Subs.Append(chapter.Main));
        if (!chain.SequenceEqual(config.Quests.Where(static quest => quest.IsCareer).OrderBy(static quest => quest.Id)))
            yield return "quests.json: the quests of the career don't hang together, each with a higher id than the one before";

        foreach (var tag in config.DayGroupTags)
        {
            var group = config.Quests.Where(quest => quest.Tag == tag).ToArray();
            if (Array.Exists(group, static quest => quest.Id == QuestLoader.BreakQuest)) continue;
            // Collects the ranks that are short of quests. If only two of a group's four quests
            // are for rank 5, rank 5 is reported, because 2 < 3.
            var poor =
                ranks.RatingData.Select(static rank => rank.RatingNumber).Where(rank => group.Count(quest => quest.IsForRank(rank)) < LeastOfGroup).ToArray();
            if (poor.Length > 0)
                yield return $"quests.json: the day's group {tag} needs {LeastOfGroup} quests for each rank, and has less at {string.Join(", ", poor)}";
        }
    }
}
