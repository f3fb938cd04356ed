using Corvane.Data.Features;

namespace Corvane.Meta.Dna;

/// <summary>The lab in which samples become bonuses for a season.</summary>
public sealed class DnaFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(DnaController)];
}
