using Corvane.Meta.Menu.Scenery;
using Corvane.Data.Features;
using Corvane.Meta.Menu.Flow;

namespace Corvane.Meta.Menu;

/// <summary>What the menu remembers while battles are played.</summary>
public sealed class MenuFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(ArrivingRewards), typeof(PlaceOfPlayer)];
}
