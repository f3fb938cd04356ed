using Corvane.Data.Features;

namespace Corvane.Meta.Economy.Purchases;

/// <summary>Registers the services that make purchases and limit them.</summary>
public sealed class PurchasesFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(PurchaseService), typeof(PurchaseLimits)];
}
