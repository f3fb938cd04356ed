using Corvane.Config;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Data.Records.Quests;

namespace Corvane.Meta.Quests;

/// <summary>All quests of the game.</summary>
[Table("quests")]
public sealed class QuestsConfig
{
    private readonly Lazy<Dictionary<int, QuestConfig>> _byId;

    public QuestsConfig() => _byId = new(() => Quests!.ByName(static quest => quest.Id));

    /// <summary>The groups of daily quests. Each day, one quest is drawn for each group.</summary>
    public required IReadOnlyList<string> DayGroupTags { get; init; }

    /// <summary>The daily quests that every new player gets once, as soon as the rank allows it.</summary>
    public required IReadOnlyList<EnteringQuestData> EnteringQuests { get; init; }

    public required IReadOnlyList<QuestConfig> Quests { get; init; }

    public QuestConfig? GetQuestByID(int id) => _byId.Value.GetValueOrDefault(id);

    public IEnumerable<QuestConfig> Of(EQuestSectionType section) => Quests.Where(quest => quest.SectionType == section);
}
