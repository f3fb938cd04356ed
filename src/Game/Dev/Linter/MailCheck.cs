using Corvane.Config;
using Corvane.Meta.Activities;
using Corvane.Meta.Mail;

namespace Corvane.Dev.Linter;

/// <summary>Checks that each event of activities.json has a letter of its own name, in which its rewards are sent.</summary>
public sealed class MailCheck(MailBoxConfig mail, MetaGameActivitiesConfig activities) : IContentCheck
{
    public IEnumerable<string> FindFaults() =>
        from activity in (MetaGameActivityConfig[])
            [.. activities.Tournaments, activities.RaceOfChampions, activities.Quest, activities.ChallengeQuest, activities.TestSite]
        where mail.GetConfig(activity.Id) is null
        select $"activities.json: Id: there is no letter for {activity.Id}";
}
