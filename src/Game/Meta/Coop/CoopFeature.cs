using Corvane.Data.Features;
using Corvane.Meta.Coop.Popups;

namespace Corvane.Meta.Coop;

/// <summary>Registers the services of the co-op stages.</summary>
public sealed class CoopFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(CoopProgress), typeof(CoopQuests), typeof(TicketScreens)];
}
