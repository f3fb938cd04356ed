using Corvane.Config.Waves;

namespace Corvane.Battle.Abilities;

/// <summary>What one kind of enemy does beyond walking. A unit without a class only walks.</summary>
public abstract class UnitContent
{
    public abstract string NameId { get; }

    /// <param name="unit">The unit's row, for its timing and other values.</param>
    public abstract AbilityTrees Build(UnitConfig unit);
}
