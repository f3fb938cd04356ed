using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Data;
using Corvane.Engine.Chance;

namespace Corvane.Meta.Players;

/// <summary>Makes a deck of five different towers that are open at the rank, after a pattern.</summary>
public sealed class BotDeckBuilder(GameConfig config, Random random)
{
    private const int AnyRank = 100;

    private BotDecksConfig Decks => config.ResourcesConfig.BotDecksConfig;

    public int[] Build(BotConfig bot, int difficulty, int rank)
    {
        var legendary = bot.GetLegendaryRangeTowersInDeck(difficulty);
        return Fill(Decks.GetRandomDeck(legendary, difficulty + 1, rank, random), legendary.Draw(random), rank, static _ => true);
    }

    /// <summary>At the test site all ranks are equal, but one rarity is barred.</summary>
    /// <param name="taken">Towers that stand in other decks already.</param>
    public int[] BuildForTestSite(ERarityType barred, IReadOnlyCollection<int> taken) => Fill(
        Decks.GetTestSiteRandomDeck(random),
        random.Next(GameConstants.CardsInDeckCount + 1),
        AnyRank,
        tower => tower.RarityType != barred && !taken.Contains(tower.Id));

    private int[] Fill(BotDeckConfig pattern, int budget, int rank, Predicate<TowerConfig> isAllowed)
    {
        var deck = new int[pattern.PlacesData.Count];
        // A place for one tower only has it for sure.
        foreach (var (slot, place) in pattern.PlacesData.Index())
            if (place.TowersClasses.Count == 0 && place.TowersIds is [var only] && isAllowed(Get(only))) deck[slot] = only;

        var order = Enumerable.Range(0, deck.Length).Where(slot => deck[slot] == 0).ToArray();
        random.Shuffle(order);
        foreach (var slot in order)
        {
            var open = config.TowersConfig.Towers.Where(tower =>
                !tower.InDevelop && !deck.Contains(tower.Id) && (budget > 0 || tower.RarityType != ERarityType.Legendary) && isAllowed(tower)
                && config.RatingConfig.IsTowerOpenedByRank(rank, tower.Id, out _)).ToList();
            // When everything open is in the deck already, a tower may come twice.
            var tower = DrawNamed(pattern.PlacesData[slot], deck, isAllowed)
                ?? DrawByClass(pattern.PlacesData[slot], open, rank, budget > 0) ?? random.RandomElement(open)
                    ?? config.TowersConfig.GetRandomTowerWithRank(rank, config.RatingConfig, budget > 0, random);
            deck[slot] = tower.Id;
            if (tower.RarityType == ERarityType.Legendary) budget--;
        }
        return deck;
    }

    private TowerConfig? DrawNamed(BotDeckPlaceData place, int[] deck, Predicate<TowerConfig> isAllowed)
    {
        if (random.Next(place.TowersIds.Count + place.TowersClasses.Count) >= place.TowersIds.Count) return null;
        return random.RandomElement(place.TowersIds.Except(deck).Select(Get).Where(tower => isAllowed(tower)).ToList());
    }

    /// <summary>
    /// A legendary one, as long as the deck may have more of them. Where only towers are named that can't be had, others of their kind take
    /// the place.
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
