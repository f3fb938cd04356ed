/*
 * Tells the container which types make up the shop: services from two fixed lists, sections and
 * tabs by their base type.
 */
using Autofac;
using Corvane.Data;
using Corvane.Data.Features;
using Corvane.Meta.Shop.Premium;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Shop.Views;

namespace Corvane.Meta.Shop;

/// <summary>Registers the services, shelves and pages of the shop.</summary>
public sealed class ShopFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(Trader), typeof(GemPacks), typeof(HeroPacks), typeof(DailyPower), typeof(LegendForChips), typeof(ShopNews),
        typeof(OffersPageNews), typeof(ShopTabNews), typeof(PremiumScreens),
    ];

    protected override IEnumerable<Type> SceneServices => [typeof(Checkout)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        // Sections and tabs come from GameTypes, so they need no entry in the lists above. The
        // container doesn't dispose externally owned objects, so their lifetime is up to whoever
        // resolves them.
        foreach (var section in GameTypes.Of<ShopSection>()) builder.RegisterType(section).As<ShopSection>().ExternallyOwned();
        foreach (var tab in GameTypes.Of<BaseShopTabController>()) builder.RegisterType(tab).As<BaseShopTabController>().ExternallyOwned();
    }
}
