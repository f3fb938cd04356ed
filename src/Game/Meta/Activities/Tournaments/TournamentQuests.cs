using Corvane.Data.Events;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>Quests that are done in tournaments.</summary>
public sealed class TournamentQuests(GameEventsController events, IEnumerable<IMetaGameActivityController> activities) : IQuestKinds
{
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.PartTournament] = new(On(events.OnBattleCompleteTournamentActivity, static (_, _) => true))
        {
            // An hour of it is all that a day has.
            IsOpen = _ => activities.OfType<MetaGameTournamentController>().Any(static tournament => tournament.IsOpen() && !tournament.IsCompleted),
        },
        // The event counts places from 0, the quest from 1.
        [EQuestType.GetPlaceInTournamentActivity] = new(On(events.OnEndTournamentActivity, static (quest, place) => place < quest.Value2)),
    };
}
