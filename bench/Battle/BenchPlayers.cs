/*
 * Builds the two players of a benchmark battle from a table of usual levels per rank. Create makes
 * a deck and hero by chance or takes them from the match, passes them through CreateUser, and lets
 * OpponentBuilder rework the result if a difficulty is given. One Random made from the seed feeds
 * all these steps, so their order decides which players a seed gives.
 */
using Corvane.Battle;
using Corvane.Config;
using Corvane.Meta.Players;

namespace Corvane.Bench.Battle;

/// <summary>Creates players with the levels that are usual when they reach a rank.</summary>
internal static class BenchPlayers
{
    /// <summary>The difficulty of a bot that is neither stronger nor weaker than the player.</summary>
    public const int EqualDifficulty = 5;

    /// <summary>
    /// Rank 1 is at index 0. Crit never falls from one rank to the next, so the first match in
    /// FindRankFor is also the lowest rank; a value above 2500 matches none and throws.
    /// </summary>
    private static readonly (int Cards, int Hero, int Crit)[] LevelsByRank =
    [
        (1, 1, 200), (2, 1, 230), (4, 1, 310), (4, 1, 390), (5, 1, 490), (6, 2, 600), (6, 3, 710), (7, 4, 860), (7, 5, 1030), (8, 5, 1190), (8, 6, 1340), (8,
        6, 1440), (9, 6, 1500), (9, 6, 1560), (9, 7, 1670), (9, 7, 1770), (9, 7, 1850), (10, 7, 1950), (10, 8, 2050), (10, 8, 2130), (10, 8, 2200), (10, 8,
        2200), (11, 9, 2430), (12, 9, 2470), (12, 9, 2500),
    ];

    public static int Ranks => LevelsByRank.Length;

    /// <summary>The first rank with co-op at which players usually have this critical damage.</summary>
    public static int FindRankFor(int crit) =>
        Enumerable.Range(GameConstants.OpenCoopRank, LevelsByRank.Length - GameConstants.OpenCoopRank + 1).First(rank => LevelsByRank[rank - 1].Crit >= crit);

    /// <summary>
    /// Takes ranks from 1 to Ranks. Talents come from the deck's towers, up to the card level: at
    /// rank 3 that is level 4.
    /// </summary>
    public static PlayerData CreateUser(int rank, int[] deck)
    {
        var (config, level) = (Tests.Content.Config, LevelsByRank[rank - 1]);
        return new()
        {
            Name = "",
            GlobalCrit = level.Crit,
            Deck = deck,
            DeckLevels = [.. Enumerable.Repeat(level.Cards, GameConstants.CardsInDeckCount)],
            Talents = [.. deck.SelectMany(tower => config.TalentsConfig.GetConfigs(tower))
                .Where(talent => talent.Level <= level.Cards)
                .Select(static talent => talent.TalentId)],
            HeroId = HeroIds.Genius,
            HeroLvl = level.Hero,
            RatingPoints = config.RatingConfig.RatingData[rank - 1].LowRatingPoints,
        };
    }

    public static (PlayerData User, PlayerData Opponent) Create(int seed, Battles.Match match)
    {
        var (config, random) = (Tests.Content.Config, new Random(seed));
        var builder = new OpponentBuilder(config, new BotDeckBuilder(config, random), new(), random);
        var bot = config.ResourcesConfig.BotsConfigurationConfig.GetPvpBot(match.Rank);
        var towers = config.TowersConfig.Towers.Where(tower => !tower.InDevelop
            && (match.Hero is null || config.RatingConfig.IsTowerOpenedByRank(match.Rank, tower.Id, out _)))
            .Select(static tower => tower.Id).ToArray();
        var (user, rival) = (Create(match.Difficulty), Create(match.RivalDifficulty));
        // With a hero given, the rival is a copy of the user, so that both differ in nothing but
        // the hero. The rival built above is then dropped.
        return match.Hero is not { } hero ? (user, rival) : (user with { HeroId = hero }, user with { HeroId = 0 });

        PlayerData Create(int? difficulty)
        {
            // Shuffles even if the match has a deck, so the same number of draws precedes the
            // hero. The range below copies the array, so the second shuffle leaves the first
            // player's deck alone.
            random.Shuffle(towers);
            var deck = match.Deck ?? towers[..GameConstants.CardsInDeckCount];
            var usual = CreateUser(match.Rank, deck) with { HeroId = random.Next(HeroIds.Genius, HeroIds.Franklinstone + 1) };
            if (difficulty is not { } given) return usual;
            var built = builder.Build(bot, usual, given);
            // When a deck is being tried, nobody has gear.
            return match.Deck is null ? built : built with { Equipments = [] };
        }
    }
}
