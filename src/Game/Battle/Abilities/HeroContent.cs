using Corvane.Config.Cards;

namespace Corvane.Battle.Abilities;

/// <summary>Says what the skill of a hero does. Each hero has a class of his own. A hero without one isn't released.</summary>
public abstract class HeroContent
{
    public abstract int HeroId { get; }

    /// <summary>Builds the trees of the skill.</summary>
    /// <param name="hero">The table row of the hero, whose values the trees use.</param>
    public abstract AbilityTrees Build(HeroConfig hero);
}
