using Corvane.Data.Events;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Coop;

/// <summary>The kinds of quests that ask the player to win co-op stages.</summary>
public sealed class CoopQuests(GameEventsController events, CoopProgress progress) : IQuestKinds
{
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.CoopFloor] = new(Best(events.OnClaimedCoopStageReward, static (_, stage) => stage)) { Done = _ => progress.LastTakenStage },
    };
}
