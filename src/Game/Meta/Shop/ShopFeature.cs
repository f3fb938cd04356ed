using Corvane.Data.Features;
using Corvane.Meta.Shop.Shelves;
using Corvane.Meta.Shop.Trading;

namespace Corvane.Meta.Shop;

public sealed class ShopFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(Trader), typeof(GemPacks), typeof(HeroPacks), typeof(DailyPower), typeof(ShopNews), typeof(OffersPageNews), typeof(ShopTabNews)];

    protected override IEnumerable<Type> SceneServices => [typeof(WayToShop)];
}
