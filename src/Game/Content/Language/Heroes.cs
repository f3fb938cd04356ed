using Corvane.Battle.Constructor;
using Corvane.Config.Cards;

namespace Corvane.Content.Language;

/// <summary>Values of heroes for trees, most of which change with the hero's level. Any entity on the hero's side can be asked.</summary>
public static class Heroes
{
    /// <summary>One of the hero's <c>Stats</c> at his level. If the entity's side has another hero, it is 0.</summary>
    public static IFloatValueProvider Stat(this HeroConfig hero, string key) => new HeroAttributeValueProvider { HeroConfig = hero, Attribute = key };

    /// <summary>A number that changes at some levels of the hero: pairs of <c>[from level, number]</c> in his row's <c>Fixed</c>.</summary>
    public static IIntValueProvider Steps(this HeroConfig hero, string key) => new HeroStepsProvider { Steps = hero.Fixed.As<int[][]>(key) };

    /// <summary>A number in the <c>Fixed</c> part of the hero's row. It is the same at every level.</summary>
    public static IFloatValueProvider Always(this HeroConfig hero, string key) => Values.Value(hero.Fixed.Float(key));

    public static IPredictorEntity HasLevel(int level) => new HasHeroLevelPredictor { Level = level, EntityProvider = Entities.Team };
}
