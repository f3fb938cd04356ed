using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Players;

/// <summary>Draws the decks of bots: different towers that are available at a rank, arranged after a pattern from the tables.</summary>
public sealed class BotDeckBuilder(GameConfig config, Random random)
{
    private const int AnyRank = 100;

    private BotDecksConfig Decks => config.ResourcesConfig.BotDecksConfig;

    /// <summary>Draws a deck with the towers of the rank. Returns their ids.</summary>
    public int[] Build(BotConfig bot, int difficulty, int rank)
    {
        var legendary = bot.GetLegendaryRangeTowersInDeck(difficulty);
        return Fill(Decks.GetRandomDeck(legendary, difficulty + 1, rank, random), legendary.Draw(random), rank, static _ => true);
    }

    /// <summary>Draws a deck for the test site, where all ranks have the same towers, but one rarity is forbidden.</summary>
    /// <param name="taken">Towers that are already in other decks and can't be used again.</param>
    public int[] BuildForTestSite(ERarityType barred, IReadOnlyCollection<int> taken) => Fill(
        Decks.GetTestSiteRandomDeck(random),
        random.Next(GameConstants.CardsInDeckCount + 1),
        AnyRank,
        tower => tower.RarityType != barred && !taken.Contains(tower.Id));

    /// <summary>Fills the places of the pattern.</summary>
    /// <param name="budget">How many legendary towers the deck may have.</param>
    private int[] Fill(BotDeckConfig pattern, int budget, int rank, Predicate<TowerConfig> isAllowed)
    {
        var deck = new int[pattern.PlacesData.Count];
        // Places that name exactly one tower are filled first, so that no other place can take it.
        foreach (var (slot, place) in pattern.PlacesData.Index())
            if (place.TowersClasses.Count == 0 && place.TowersIds is [var only] && isAllowed(Get(only))) deck[slot] = only;

        var order = Enumerable.Range(0, deck.Length).Where(slot => deck[slot] == 0).ToArray();
        random.Shuffle(order);
        foreach (var slot in order)
        {
            var open = config.TowersConfig.Towers.Where(tower =>
                !tower.InDevelop && !deck.Contains(tower.Id) && (budget > 0 || tower.RarityType != ERarityType.Legendary) && isAllowed(tower)
                && config.RatingConfig.IsTowerOpenedByRank(rank, tower.Id, out _)).ToList();
            // If all available towers are in the deck already, one comes twice.
            var tower = DrawNamed(pattern.PlacesData[slot], deck, isAllowed)
                ?? DrawByClass(pattern.PlacesData[slot], open, rank, budget > 0) ?? random.RandomElement(open)
                    ?? config.TowersConfig.GetRandomTowerWithRank(rank, config.RatingConfig, budget > 0, random);
            deck[slot] = tower.Id;
            if (tower.RarityType == ERarityType.Legendary) budget--;
        }
        return deck;
    }

    /// <summary>Draws one of the towers that the place names. Null if it names none, or a class is drawn instead.</summary>
    private TowerConfig? DrawNamed(BotDeckPlaceData place, int[] deck, Predicate<TowerConfig> isAllowed)
    {
        if (random.Next(place.TowersIds.Count + place.TowersClasses.Count) >= place.TowersIds.Count) return null;
        return random.RandomElement(place.TowersIds.Except(deck).Select(Get).Where(tower => isAllowed(tower)).ToList());
    }

    /// <summary>
    /// Draws a tower of one of the place's classes, a legendary one if wanted. If the place names only towers, their classes are used. Null if no
    /// such tower is available.
    /// </summary>
    private TowerConfig? DrawByClass(BotDeckPlaceData place, List<TowerConfig> open, int rank, bool wantsLegendary)
    {
        ETowerClassType[] classes = place.TowersClasses.Count > 0 ? [.. place.TowersClasses] : [.. place.TowersIds.Select(id => Get(id).TowerClassesType)];
        random.Shuffle(classes);
        foreach (var each in classes)
        {
            var tower = config.TowersConfig.GetRandomTowerByClassWithRankWeight(each, rank, config.RatingConfig, wantsLegendary, open.Contains, random);
            if (open.Contains(tower)) return tower;
        }
        return null;
    }

    private TowerConfig Get(int tower) => config.TowersConfig.GetConfigByTowerId(tower);
}
