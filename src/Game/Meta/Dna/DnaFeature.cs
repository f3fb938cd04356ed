using Corvane.Data.Features;

namespace Corvane.Meta.Dna;

/// <summary>Registers the service of the DNA lab.</summary>
public sealed class DnaFeature : Feature
{
    protected override IEnumerable<Type> Services => [typeof(DnaController)];
}
