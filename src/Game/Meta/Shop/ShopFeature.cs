using Autofac;
using Corvane.Data.Features;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;
using Corvane.Meta.Shop.Views;

namespace Corvane.Meta.Shop;

public sealed class ShopFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(Trader), typeof(GemPacks), typeof(HeroPacks), typeof(DailyPower), typeof(ShopNews), typeof(OffersPageNews), typeof(ShopTabNews)];

    protected override IEnumerable<Type> SceneServices => [typeof(WayToShop)];

    protected override void Load(ContainerBuilder builder)
    {
        base.Load(builder);
        var types = typeof(ShopFeature).Assembly.GetTypes();
        builder.RegisterTypes(types).AssignableTo<ShopSection>().As<ShopSection>().ExternallyOwned();
        builder.RegisterTypes(types).AssignableTo<BaseShopTabController>().As<BaseShopTabController>().ExternallyOwned();
    }
}
