using Corvane.Data;

namespace Corvane.Meta.Quests;

/// <summary>Some quests, one after the other, and a chest for whoever has done them all.</summary>
/// <param name="Number">From 1.</param>
/// <param name="Main">The chest.</param>
/// <param name="Subs">The quests before it, in their order.</param>
public sealed record CareerChapter(int Number, QuestConfig Main, IReadOnlyList<QuestConfig> Subs)
{
    /// <summary>The chain of all career quests, cut behind each chest.</summary>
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
