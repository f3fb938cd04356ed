using Corvane.Data.Features;

namespace Corvane.Meta.Economy.Purchases;

public sealed class PurchasesFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(PurchaseService), typeof(PurchaseLimits)];
}
