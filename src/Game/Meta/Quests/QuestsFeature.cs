/*
 * Gives the base class the service types of the quests: the engine, the record factory, the
 * loader, the controllers and the helpers for news and texts.
 */
using Corvane.Data.Features;
using Corvane.Meta.Quests.Kinds;

namespace Corvane.Meta.Quests;

public sealed class QuestsFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(QuestEngine), typeof(QuestRecordFactory), typeof(BattleQuests), typeof(ProgressQuests), typeof(ValueEvents),
        typeof(QuestController), typeof(QuestLoader), typeof(TestQuestController), typeof(CareerQuestController),
        typeof(QuestsNews), typeof(QuestTextConverter), typeof(UnseenQuestProgress),
    ];
}
