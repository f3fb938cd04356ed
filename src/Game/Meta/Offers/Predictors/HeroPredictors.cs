using Corvane.Data;

namespace Corvane.Meta.Offers.Predictors;

/// <summary>Conditions about the player's heroes, for the filters of season offers.</summary>
internal static class HeroPredictors
{
    /// <summary>
    /// Whether the player collects cards for a hero of the rarity whom he hasn't summoned yet, and has no more of them than he needs.
    /// </summary>
    public static bool UnsummonedByRarityHero(PredictorData data, ERarityType rarity) =>
        Of(data, rarity).FirstOrDefault(static hero => hero is { Blocked: false, Found: false, Cards: > 0 }) is { } hero
        && hero.Cards <= GetNeed(data, hero, hero.Level);

    /// <summary>Whether the player has a hero of the rarity below the given level, and lacks cards to raise him to it.</summary>
    public static bool NotEnoughCardsToUpgradeHeroLevel(PredictorData data, ERarityType rarity, int level) => Of(data, rarity).Any(hero =>
        hero.Found && hero.Level < level && hero.Cards < Enumerable.Range(hero.Level, level - hero.Level).Sum(step => GetNeed(data, hero, step)));

    /// <summary>Whether the player has a hero with this rarity, and a level from <paramref name="min"/> to <paramref name="max"/>.</summary>
    public static bool HasHeroByRarityMinMaxLevel(PredictorData data, ERarityType rarity, int min, int max) =>
        Between(data, rarity, min, max).Any(static hero => hero.Found);

    /// <summary>
    /// Narrows the heroes down to those that the player has, with this rarity and a level from <paramref name="min"/> to <paramref name="max"/>.
    /// </summary>
    public static bool HasHeroByRarityMinMaxLevelCache(PredictorData data, ERarityType rarity, int min, int max) =>
        data.Allow(Between(data, rarity, min, max).Where(static hero => hero.Found).Select(static hero => hero.Id));

    /// <summary>Whether a hero with this rarity, and a level from <paramref name="min"/> to <paramref name="max"/>, is unlocked.</summary>
    public static bool UnblockHeroByRarityMinMaxLevel(PredictorData data, ERarityType rarity, int min, int max) =>
        Between(data, rarity, min, max).Any(static hero => !hero.Blocked);

    /// <summary>Whether the player has an epic hero below level 6, and lacks cards to raise him to it.</summary>
    public static bool RandomEpicHero02(PredictorData data) => NotEnoughCardsToUpgradeHeroLevel(data, ERarityType.Epic, 6);

    private static IEnumerable<HeroState> Of(PredictorData data, ERarityType rarity) => data.Heroes.Where(hero => data.GetRarity(hero) == rarity);

    private static IEnumerable<HeroState> Between(PredictorData data, ERarityType rarity, int min, int max) =>
        Of(data, rarity).Where(hero => hero.Level >= min && hero.Level <= max);

    private static int GetNeed(PredictorData data, HeroState hero, int level) =>
        data.HeroesConfig.GetLevelDataForNextLevel(level, data.GetRarity(hero)).CardsCount;
}
