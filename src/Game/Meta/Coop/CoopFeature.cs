using Corvane.Data.Features;
using Corvane.Meta.Coop.Popups;

namespace Corvane.Meta.Coop;

/// <summary>Stages that are held together with a partner.</summary>
public sealed class CoopFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(CoopProgress), typeof(CoopQuests), typeof(TicketScreens)];
}
