using Autofac;
using Corvane.Data.Features;
using Corvane.Meta.Activities.Challenge;
using Corvane.Meta.Activities.Hub;
using Corvane.Meta.Activities.Race;
using Corvane.Meta.Activities.Tournaments;
using Corvane.Meta.Activities.Week;

namespace Corvane.Meta.Activities;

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
        builder.RegisterAssemblyTypes(typeof(ActivitiesFeature).Assembly).AssignableTo<EventsPanel>().As<EventsPanel>().ExternallyOwned();
        builder.RegisterAssemblyTypes(typeof(ActivitiesFeature).Assembly).AssignableTo<ActivityCardFoot>().As<ActivityCardFoot>().ExternallyOwned();
    }
}
