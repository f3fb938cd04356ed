/*
 * Links one quest type to upgrade events and to owned gear, with Value2 as the lowest level that
 * counts.
 */
using Corvane.Data.Events;
using Corvane.Data.Records;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Equipment;

/// <summary>The kinds of quests that ask the player to upgrade gear.</summary>
public sealed class EquipmentQuests(GameEventsController events, EquipmentsStateData gear) : IQuestKinds
{
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.ImprovementEquipments] = new(On(events.OnUpgradeEquipment, static (quest, item) => item.Level >= quest.Value2))
        {
            // Counts from the current gear, not from past upgrades: with Value2 = 5, levels 4, 5
            // and 7 give 2.
            Done = quest => gear.States.Count(item => item.Level >= quest.Value2),
        },
    };
}
