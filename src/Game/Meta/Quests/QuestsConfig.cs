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

    /// <summary>Each day brings one quest for each of them.</summary>
    public required IReadOnlyList<string> DayGroupTags { get; init; }

    /// <summary>A newcomer's quests, in their order.</summary>
    public required IReadOnlyList<EnteringQuestData> EnteringQuests { get; init; }

    public required IReadOnlyList<QuestConfig> Quests { get; init; }

    public QuestConfig? GetQuestByID(int id) => _byId.Value.GetValueOrDefault(id);

    public IEnumerable<QuestConfig> Of(EQuestSectionType section) => Quests.Where(quest => quest.SectionType == section);
}
