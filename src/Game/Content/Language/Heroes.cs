using Corvane.Battle.Constructor;
using Corvane.Config.Cards;

namespace Corvane.Content.Language;

/// <summary>What grows with a hero. Everything on his side can ask for it.</summary>
public static class Heroes
{
    /// <summary>A value of the hero's table.</summary>
    public static IFloatValueProvider Stat(this HeroConfig hero, string key) => new HeroAttributeValueProvider { HeroConfig = hero, Attribute = key };

    /// <summary>A number that stands in the hero's row with the levels at which it changes.</summary>
    public static IIntValueProvider Steps(this HeroConfig hero, string key) => new HeroStepsProvider { Steps = hero.Fixed.As<int[][]>(key) };

    /// <summary>A number of the hero's row that never changes.</summary>
    public static IFloatValueProvider Always(this HeroConfig hero, string key) => Values.Value(hero.Fixed.Float(key));

    public static IPredictorEntity HasLevel(int level) => new HasHeroLevelPredictor { Level = level, EntityProvider = Entities.Team };
}
