/*
 * Derives the bot's data from the player's own. Build settles the rating points and rank first,
 * since the deck, name and hero depend on them. DrawLevels and DrawDna then hand out totals, which
 * are the player's own sums plus an offset by difficulty, and DrawTalents works from the finished
 * card levels. The draws made here share one Random, so changing their order changes what a given
 * seed yields.
 */
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Setup;

/// <summary>Makes up an opponent of about the strength of a player, more or less by the difficulty.</summary>
public sealed class OpponentBuilder(GameConfig config, BotDeckBuilder decks, Random random)
{
    private const int HighestHero = 20, HighestDna = 5;

    /// <summary>
    /// The rating is cut down to a multiple of five: 1234 becomes 1230.
    /// </summary>
    public PlayerData Build(BotConfig bot, PlayerData user, int difficulty)
    {
        // A new player's rival may be drawn below zero, where no rank is.
        var points = Math.Max(0, (int)(user.RatingPoints + bot.GetRatingOffset(difficulty, random)) / 5 * 5);
        var rank = config.RatingConfig.GetRatingDataByPoints(points).RatingNumber;

        // Keys and values of the same dictionary come in the same order, so each forced level
        // stays with its card.
        int[] deck = bot.HasForceDeck ? [.. bot.OverrideDeckCharacter.Keys] : decks.Build(bot, difficulty, rank);
        int[] levels = bot.HasForceDeck ? [.. bot.OverrideDeckCharacter.Values] : DrawLevels(deck, user.DeckLevels.Sum() + bot.GetTowerLevelOffset(difficulty, random));
        var damage = bot.GetCheatDamage(difficulty, random);
        var crit = bot.GetDefaultCritOffset(difficulty);
        return new()
        {
            Name = config.ResourcesConfig.BotsConfigurationConfig.GenerateNickname(rank, random),
            GlobalCrit = user.GlobalCrit + random.Range(crit.Min, crit.Max + 1),
            Deck = deck,
            DeckLevels = levels,
            CheatMultiplyDamage = damage,
            MaxCheatMultiplyDamage = damage,
            RatingPoints = points,
            HeroId = bot.ForceHeroId != 0 ? bot.ForceHeroId : DrawHero(points, user.HeroId),
            HeroLvl = Math.Clamp(user.HeroLvl + bot.GetHeroLevelOffset(difficulty).Draw(random), 1, HighestHero),
            Difficulty = difficulty,
            Talents = [.. deck.Zip(levels).SelectMany(card => DrawTalents(card.First, card.Second))],
            Dna = DrawDna(user.Dna.Values.Sum() + bot.GetDnaPointsOffset(difficulty).Draw(random)),
            AvatarId = random.RandomElement([.. config.AvatarsConfig.Avatars.Values.Where(static avatar => avatar.Free)])!.Id,
            AvatarFrameId = random.RandomElement([.. config.AvatarsConfig.Frames.Values.Where(static frame => frame.Free)])!.Id,
        };
    }

    /// <summary>Every card begins at the level at which players find it; what is missing to the sum is spread over all.</summary>
    private int[] DrawLevels(int[] deck, int sum)
    {
        // If these opening levels already exceed the sum, nothing is missing and they stay as they
        // are.
        int[] levels = [.. deck.Select(tower => config.TowersConfig.GetOpenLevel(config.TowersConfig.GetConfigByTowerId(tower).RarityType))];
        var missing = Math.Max(0, sum - levels.Sum());
        var order = Enumerable.Range(0, levels.Length).ToArray();
        random.Shuffle(order);
        // With 13 levels missing and five cards, each gets 2, and the first three in the shuffled
        // order get 1 more. What the cap cuts off isn't passed on to other cards.
        foreach (var (turn, slot) in order.Index())
            levels[slot] = Math.Min(GameConstants.MaxCharacterLevel, levels[slot] + missing / levels.Length + (turn < missing % levels.Length ? 1 : 0));
        return levels;
    }

    private int DrawHero(int points, int usual)
    {
        // A hero that several ranks list counts once, so he is no likelier than the others.
        var open = config.RatingConfig.GetRatingsDataByPoints(points).SelectMany(rank => rank.OpenedHeroes).Distinct().ToList();
        return open.Count > 0 ? random.RandomElement(open) : usual;
    }

    /// <summary>
    /// Draws once for each level from 1 up to the card's own; levels that yield no talent drop out
    /// through OfType.
    /// </summary>
    private IEnumerable<string> DrawTalents(int tower, int level) =>
        Enumerable.Range(1, level).Select(each => config.TalentsConfig.GetRandomByTowerAndLevel(tower, each, random)).OfType<TalentConfig>().Select(talent => talent.TalentId);

    /// <summary>
    /// Each point raises one random DNA by a level, until the points run out or all are at the cap.
    /// Zero or fewer points give an empty result.
    /// </summary>
    private Dictionary<int, int> DrawDna(int points)
    {
        var levels = new Dictionary<int, int>();
        for (; points > 0; points--)
        {
            var open = config.DnaConfig.DnaList.Where(id => levels.GetValueOrDefault(id) < HighestDna).ToList();
            // Three DNA ids hold 15 points at most; a 16th would have nothing to be drawn from.
            if (open.Count == 0) break;
            var id = random.RandomElement(open);
            levels[id] = levels.GetValueOrDefault(id) + 1;
        }
        return levels;
    }
}
