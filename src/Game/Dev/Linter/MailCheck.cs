using Corvane.Config;
using Corvane.Meta.Activities;
using Corvane.Meta.Dna;
using Corvane.Meta.Mail;
using Corvane.Meta.Passes;

namespace Corvane.Dev.Linter;

/// <summary>Whoever sends rewards has his letter.</summary>
public sealed class MailCheck(MailBoxConfig mail, MetaGameActivitiesConfig activities) : IContentCheck
{
    public IEnumerable<string> FindFaults() =>
        from sender in activities.Tournaments.Append<MetaGameActivityConfig>(activities.RaceOfChampions).Append(activities.Quest).Append(activities.TestSite)
            .Select(static activity => (activity.Id, Place: "activities.json: Id"))
            .Concat(new[] { BattlePassController.Letter, ChampionsBattlePassController.Letter, DnaController.Letter }.Select(static id =>
                (Id: id, Place: "mail.json: Id")))
        where mail.GetConfig(sender.Id) is null
        select $"{sender.Place}: there is no letter for {sender.Id}";
}
