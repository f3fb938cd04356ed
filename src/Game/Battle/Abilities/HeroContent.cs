using Corvane.Config.Cards;

namespace Corvane.Battle.Abilities;

/// <summary>What one hero's skill does. One class a hero; a hero without a class is not released.</summary>
public abstract class HeroContent
{
    public abstract int HeroId { get; }

    /// <param name="hero">The hero's row, for the values that no attribute fills.</param>
    public abstract AbilityTrees Build(HeroConfig hero);
}
