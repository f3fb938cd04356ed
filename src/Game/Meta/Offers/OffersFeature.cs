/*
 * Names the service types of the offers in overrides of the base class, and registers the shop's
 * groups itself, from a type lookup instead of a list.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Meta.Offers.Views;
using Corvane.Meta.Offers.Views.Frame;
using Corvane.Meta.Offers.Views.Shop;

namespace Corvane.Meta.Offers;

/// <summary>Registers the services of the offers, and the groups of offers for the shop.</summary>
public sealed class OffersFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(OffersService),
        typeof(OfferFilters),
        typeof(ContextFactory),
        typeof(OfferPace),
        typeof(MiningRewards),
        typeof(RewardTiles),
    ];

    protected override IEnumerable<Type> SceneServices => [typeof(OfferScreens)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // A group is registered only under the interface, so it can't be resolved by its own
        // class. Within a lifetime scope, one instance is shared.
        foreach (var offers in GameTypes.Of<IShopOffers>()) builder.RegisterType(offers).As<IShopOffers>().InstancePerLifetimeScope();
    }
}
