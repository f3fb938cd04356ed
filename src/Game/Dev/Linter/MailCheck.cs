using Corvane.Config;
using Corvane.Meta.Activities;
using Corvane.Meta.Mail;

namespace Corvane.Dev.Linter;

/// <summary>An event of activities.json sends its rewards in the letter of its own name.</summary>
public sealed class MailCheck(MailBoxConfig mail, MetaGameActivitiesConfig activities) : IContentCheck
{
    public IEnumerable<string> FindFaults() =>
        from activity in (MetaGameActivityConfig[])
            [.. activities.Tournaments, activities.RaceOfChampions, activities.Quest, activities.ChallengeQuest, activities.TestSite]
        where mail.GetConfig(activity.Id) is null
        select $"activities.json: Id: there is no letter for {activity.Id}";
}
