using Corvane.Data.Features;
using Corvane.Meta.TestSite.Draft;
using Corvane.Meta.TestSite.Views;

namespace Corvane.Meta.TestSite;

/// <summary>Registers the services of the test site, a weekly activity in which both sides play with equal cards.</summary>
public sealed class TestSiteFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(TestSiteActivityController), typeof(TestSiteTicketsService), typeof(TestSitePass), typeof(TestSiteShop),
        typeof(TestSitePlayersDataBuilder), typeof(TestSiteDrafts), typeof(TestSiteQuests), typeof(TestSiteReminders),
    ];

    protected override IEnumerable<Type> SceneServices => [typeof(DraftCards)];
}
