using Corvane.Data.Features;

namespace Corvane.Meta.Factions;

/// <summary>Registers the service that knows the week's faction.</summary>
public sealed class FactionsFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(FactionController)];
}
