/*
 * Names the activities' services for the base class Feature, and registers the panels and card
 * feet that GameTypes finds by their base type. A new panel or foot therefore needs no entry here,
 * while a new service has to be added to the list.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Activities;

/// <summary>Registers the services of the activities, and all panels and card feet for the events tab.</summary>
public sealed class ActivitiesFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(MetaGameActivities), typeof(EventsNews), typeof(PlayerFakeTournamentService), typeof(TournamentTable), typeof(TournamentQuests),
        typeof(MetaGameHeartController), typeof(MetaGameHillController), typeof(MetaGameHorizonController), typeof(RaceOfChampionsController),
        typeof(MetaGameQuestController), typeof(ChallengeQuestController), typeof(TournamentReminders), typeof(RaceReminders),
    ];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // Registered only as EventsPanel, so a panel can't be resolved by its own class, but all
        // of them can be asked for together as a collection. The container doesn't dispose of
        // them; whoever takes them has to.
        foreach (var panel in GameTypes.Of<EventsPanel>()) builder.RegisterType(panel).As<EventsPanel>().ExternallyOwned();
        foreach (var foot in GameTypes.Of<ActivityCardFoot>()) builder.RegisterType(foot).As<ActivityCardFoot>().ExternallyOwned();
    }
}
