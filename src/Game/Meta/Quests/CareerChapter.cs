using Corvane.Data;

namespace Corvane.Meta.Quests;

/// <summary>A chapter of the career: quests that are played one after the other, and a final quest that pays a chest.</summary>
/// <param name="Number">The chapter's place in the career, from 1.</param>
/// <param name="Main">The final quest. It is completed when the rewards of all <paramref name="Subs"/> are claimed.</param>
/// <param name="Subs">The quests before the final one, in the order in which they are played.</param>
public sealed record CareerChapter(int Number, QuestConfig Main, IReadOnlyList<QuestConfig> Subs)
{
    /// <summary>Splits the chain of all career quests into chapters, in order.</summary>
    public static IEnumerable<CareerChapter> Read(QuestsConfig config)
    {
        var next = config.Quests.Where(static quest => quest.IsCareer).ToDictionary(static quest => quest.DependId);
        var (chapter, number) = (new List<QuestConfig>(), 0);
        for (var quest = next.GetValueOrDefault(0); quest is not null; quest = next.GetValueOrDefault(quest.Id))
        {
            if (quest.SectionType == EQuestSectionType.SubCareer)
            {
                chapter.Add(quest);
                continue;
            }
            yield return new(++number, quest, chapter);
            chapter = [];
        }
    }
}
