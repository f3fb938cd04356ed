/*
 * Maps three quest types to the event that moves each one and to how its value is read. Battles
 * must be of the test site's mode and really played, points are first turned into a level of the
 * pass, and for tickets the count itself is read.
 */
using Corvane.Data;
using Corvane.Data.Events;
using Corvane.Data.Records.TestSite;
using Corvane.Meta.Quests;
using Corvane.Meta.Quests.Kinds;
using static Corvane.Meta.Quests.Kinds.QuestKind;

namespace Corvane.Meta.TestSite;

/// <summary>The kinds of quests that count what happens at the test site.</summary>
public sealed class TestSiteQuests(GameEventsController events, TestSitePlayerData player, TestSitePass pass, TestSiteActivityController site) : IQuestKinds
{
    public IReadOnlyDictionary<EQuestType, QuestKind> Kinds { get; } = new Dictionary<EQuestType, QuestKind>
    {
        [EQuestType.PlayTestSite] = new(On(events.OnEndBattle, static (_, battle) => battle is { BattleMode: EBattleMode.TestSite, IsPlayed: true }))
        {
            CanProgress = _ => site.IsActive,
        },
        [EQuestType.ReachTestSiteRewardLevelQuest] = new(Best(events.OnChangeTestSitePoints, (_, points) => pass.Config.GetCurrentBbLevel(points).Level))
        {
            // Takes the level from the pass itself, not from an event's points.
            Done = _ => pass.CurrentLevel.Level,
        },
        [EQuestType.SpendTestSiteTickets] = new(Fall(events.OnChangeTestSiteTickets, () => player.TestSiteTickets.Value)),
    };
}
