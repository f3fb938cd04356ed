using Corvane.Data.Features;

namespace Corvane.Meta.Factions;

/// <summary>Each week favours one faction and changes one rule for it.</summary>
public sealed class FactionsFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(FactionController)];
}
