/*
 * Fills a deck from a randomly chosen pattern, with one tower id for each of its places. Places
 * with a single fixed tower are filled first; the others try a named tower, then one by class,
 * then anything open at the rank. During a build, the draws depend on the deck so far, in which 0
 * marks an empty place, and on a budget of legendary towers.
 */
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.MatchFlow.Players;

/// <summary>Makes a deck of five different towers that are open at the rank, after a pattern.</summary>
public sealed class BotDeckBuilder(GameConfig config, Random random)
{
    public int[] Build(BotConfig bot, int difficulty, int rank)
    {
        var legendary = bot.GetLegendaryRangeTowersInDeck(difficulty);
        var pattern = config.ResourcesConfig.BotDecksConfig.GetRandomDeck(legendary, difficulty + 1, rank, random);
        var budget = legendary.Draw(random);

        var deck = new int[pattern.PlacesData.Count];
        // A place for one tower only has it for sure.
        foreach (var (slot, place) in pattern.PlacesData.Index())
            if (place.TowersClasses.Count == 0 && place.TowersIds is [var only]) deck[slot] = only;

        // Drawn after the fixed towers, so that the draws can avoid those. The shuffle keeps the
        // first places from always having first call on the legendary budget.
        var order = Enumerable.Range(0, deck.Length).Where(slot => deck[slot] == 0).ToArray();
        random.Shuffle(order);
        foreach (var slot in order)
        {
            var tower = DrawNamed(pattern.PlacesData[slot], deck) ?? DrawByClass(pattern.PlacesData[slot], deck, rank, budget > 0) ?? DrawAny(deck, rank, budget > 0);
            deck[slot] = tower.Id;
            // DrawNamed doesn't look at the budget, so this can fall below 0, which the tests for
            // > 0 treat like 0.
            if (tower.RarityType == ERarityType.Legendary) budget--;
        }
        return deck;
    }

    private TowerConfig? DrawNamed(BotDeckPlaceData place, int[] deck)
    {
        // Named towers win by their share of the entries: with 3 ids and 1 class, rolls 0 to 2
        // take an id and 3 leaves the place to its class. Without entries, Next(0) gives 0 and the
        // result is null.
        if (random.Next(place.TowersIds.Count + place.TowersClasses.Count) >= place.TowersIds.Count) return null;
        var free = place.TowersIds.Except(deck).ToList();
        return free.Count > 0 ? config.TowersConfig.GetConfigByTowerId(random.RandomElement(free)) : null;
    }

    /// <summary>A legendary one, as long as the deck may have more of them.</summary>
    private TowerConfig? DrawByClass(BotDeckPlaceData place, int[] deck, int rank, bool wantsLegendary)
    {
        ETowerClassType[] classes = [.. place.TowersClasses];
        random.Shuffle(classes);
        foreach (var each in classes)
        {
            var tower = config.TowersConfig.GetRandomTowerByClassWithRankWeight(each, rank, config.RatingConfig, wantsLegendary, tower => !deck.Contains(tower.Id), random);
            // If the drawn tower is in the deck despite the filter, the next class is tried.
            if (!deck.Contains(tower.Id)) return tower;
        }
        return null;
    }

    /// <summary>When everything open is in the deck already, a tower may come twice.</summary>
    private TowerConfig DrawAny(int[] deck, int rank, bool canBeLegendary) =>
        random.RandomElement(Open(deck, rank, canBeLegendary).ToList())
        ?? config.TowersConfig.GetRandomTowerWithRank(rank, config.RatingConfig, canBeLegendary, random);

    /// <summary>
    /// With canBeLegendary, legendary towers are allowed beside the others, not required.
    /// </summary>
    private IEnumerable<TowerConfig> Open(int[] deck, int rank, bool canBeLegendary) => config.TowersConfig.Towers.Where(tower =>
        !tower.InDevelop && !deck.Contains(tower.Id) && (canBeLegendary || tower.RarityType != ERarityType.Legendary)
        && config.RatingConfig.IsTowerOpenedByRank(rank, tower.Id, out _));
}
