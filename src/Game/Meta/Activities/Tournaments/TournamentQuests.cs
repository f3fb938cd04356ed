using Corvane.Data.Events;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.Activities.Tournaments;

/// <summary>The kinds of quests that count what happens in tournaments.</summary>
public sealed class TournamentQuests(GameEventsController events, IEnumerable<IMetaGameActivityController> activities) : IQuestKinds
{
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.PartTournament] = new(On(events.OnBattleCompleteTournamentActivity, static (_, _) => true))
        {
            // After the player's hour, no other tournament opens on the same day.
            CanProgress = _ =>
                activities.OfType<MetaGameTournamentController>().Any(static tournament => tournament.IsOpen() && !tournament.IsCompleted),
        },
        // The event counts places from 0, the quest from 1.
        [EQuestType.GetPlaceInTournamentActivity] = new(On(events.OnEndTournamentActivity, static (quest, place) => place < quest.Value2)),
    };
}
