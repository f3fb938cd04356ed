using Corvane.Config.Waves;

namespace Corvane.Battle.Abilities;

/// <summary>Says what a kind of unit does besides walking. Units without such a class only walk.</summary>
public abstract class UnitContent
{
    public abstract string NameId { get; }

    /// <summary>Builds the trees of the unit.</summary>
    /// <param name="unit">The table row of the unit, whose values the trees use.</param>
    public abstract AbilityTrees Build(UnitConfig unit);
}
