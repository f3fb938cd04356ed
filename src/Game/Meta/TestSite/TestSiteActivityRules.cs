using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data;

namespace Corvane.Meta.TestSite;

/// <summary>
/// The rules that make both sides equal at the test site, whatever cards the player owns. They depend on the number of tickets that a battle costs.
/// </summary>
public static class TestSiteActivityRules
{
    /// <summary>The highest difficulty of the rivals. It starts at 0.</summary>
    public const int MaxBotDifficulty = 2;

    public static int GetTowerLevel(int tickets) => tickets <= 1 ? 7 : 10;

    public static int GetHeroLevel(int tickets) => tickets <= 1 ? 5 : 10;

    /// <summary>The bonus of critical hits that both sides have, in percent.</summary>
    public static float GetGlobalCrit(int tickets) => tickets <= 1 ? 1000 : 3000;

    /// <summary>The rarity of which no tower and no hero is drawn.</summary>
    public static ERarityType GetBarredRarity(int tickets) => tickets <= 1 ? ERarityType.Legendary : ERarityType.Common;

    public static int[] GetTowerLevels(int tickets) => [.. Enumerable.Repeat(GetTowerLevel(tickets), GameConstants.CardsInDeckCount)];

    /// <summary>Draws the ids of different heroes.</summary>
    public static int[] DrawHeroes(int tickets, int count, HeroesConfig heroes, Random random)
    {
        var open = heroes.Heroes.Where(hero => !hero.InDevelop && hero.RarityType != GetBarredRarity(tickets)).Select(static hero => hero.Id).ToArray();
        random.Shuffle(open);
        return open[..Math.Min(count, open.Length)];
    }
}
