using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Meta.TestSite;

/// <summary>What both sides have at the test site, whatever the player's collection holds. It follows from the stake.</summary>
public static class TestSiteActivityRules
{
    public const int MaxBotDifficulty = 2;

    public static int GetTowerLevel(int tickets) => tickets <= 1 ? 7 : 10;

    public static int GetHeroLevel(int tickets) => tickets <= 1 ? 5 : 10;

    public static float GetGlobalCrit(int tickets) => tickets <= 1 ? 1000 : 3000;

    /// <summary>The rarity that stays out of every draw.</summary>
    public static ERarityType GetBarredRarity(int tickets) => tickets <= 1 ? ERarityType.Legendary : ERarityType.Common;

    public static int[] GetTowerLevels(int tickets) => [.. Enumerable.Repeat(GetTowerLevel(tickets), GameConstants.CardsInDeckCount)];

    public static int[] DrawHeroes(int tickets, int count, HeroesConfig heroes, Random random)
    {
        var open = heroes.Heroes.Where(hero => !hero.InDevelop && hero.RarityType != GetBarredRarity(tickets)).Select(static hero => hero.Id).ToArray();
        random.Shuffle(open);
        return open[..Math.Min(count, open.Length)];
    }
}
