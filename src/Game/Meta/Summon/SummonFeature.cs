/*
 * Hands the feature base class the four service types of the summons, so that they are registered
 * together.
 */
using Corvane.Data.Features;

namespace Corvane.Meta.Summon;

/// <summary>Registers the services of the summons.</summary>
public sealed class SummonFeature : Feature
{
    protected override IEnumerable<Type> Services =>
    [
        typeof(LegendCardGenerationForMetaActivitySummon),
        typeof(CardSummon),
        typeof(SummonNews),
        typeof(SummonQuests),
    ];
}
