using Corvane.Data.Features;
using Corvane.Meta.TestSite.Draft;
using Corvane.Meta.TestSite.Views;

namespace Corvane.Meta.TestSite;

/// <summary>A weekly mode in which both sides have equal cards.</summary>
public sealed class TestSiteFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(TestSiteActivityController), typeof(TestSiteTicketsService), typeof(TestSitePass), typeof(TestSiteShop),
        typeof(TestSitePlayersDataBuilder), typeof(TestSiteDrafts), typeof(TestSiteQuests), typeof(TestSiteReminders),
    ];

    protected override IEnumerable<Type> SceneServices => [typeof(DraftCards)];
}
