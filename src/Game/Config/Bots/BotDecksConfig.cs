using System.Globalization;
using Corvane.Config.Cards;
using Corvane.Config.Reading;
using Corvane.Data;
using Corvane.Engine;
using Corvane.Engine.Chance;

namespace Corvane.Config.Bots;

/// <summary>A pattern from which a bot's deck is drawn.</summary>
/// <param name="RankRange">The ranks of bots that can have the deck.</param>
/// <param name="DifficultyRange">The difficulties, from 1 to 10, of bots that can have the deck.</param>
/// <param name="LegendCounter">How many legendary towers the deck has.</param>
public sealed record BotDeckConfig(
    string Id, string Name, IntRange RankRange, IntRange DifficultyRange, IReadOnlyList<BotDeckPlaceData> PlacesData, int LegendCounter);

/// <summary>What a slot of a bot's deck can hold: one of some towers, or any tower that belongs to one of some classes.</summary>
public sealed record BotDeckPlaceData(IReadOnlyList<int> TowersIds, IReadOnlyList<ETowerClassType> TowersClasses);

/// <summary>The patterns of the decks that bots have.</summary>
public sealed class BotDecksConfig
{
    private readonly BotDeckConfig[] _testSiteDecks;

    internal BotDecksConfig(IEnumerable<BotDeckRow> rows, IEnumerable<string> testSiteDecks, TowersConfig towers, ILogger logger)
    {
        BotDeckConfigs = [.. rows.Select(row => Parse(row, towers, logger))];
        var decks = BotDeckConfigs.ByName(static deck => deck.Id);
        _testSiteDecks = [.. testSiteDecks.Select(deck => decks.Find(deck, "bots.json: TestSiteBot.Decks", "Decks"))];
    }

    /// <summary>All patterns. The first one is used if no other is allowed.</summary>
    public IReadOnlyList<BotDeckConfig> BotDeckConfigs { get; }

    /// <summary>Draws a pattern that is allowed for a bot.</summary>
    /// <param name="legendaryRange">How many legendary towers the deck may have.</param>
    /// <param name="botDifficulty">The bot's difficulty plus 1: from 1 to 10.</param>
    public BotDeckConfig GetRandomDeck(IntRange legendaryRange, int botDifficulty, int rank, Random random)
    {
        var difficulty = Math.Clamp(botDifficulty, 1, 10);
        var fitting = BotDeckConfigs.Where(deck =>
            deck.RankRange.Contains(rank) && deck.DifficultyRange.Contains(difficulty) && legendaryRange.Contains(deck.LegendCounter)).ToList();
        return random.RandomElement(fitting) ?? BotDeckConfigs[0];
    }

    /// <summary>Draws a pattern for a deck at the test site.</summary>
    public BotDeckConfig GetTestSiteRandomDeck(Random random) => random.RandomElement(_testSiteDecks) ?? BotDeckConfigs[0];

    private static BotDeckConfig Parse(BotDeckRow row, TowersConfig towers, ILogger logger) => new(
        row.Id,
        row.Name,
        new IntRange(row.RankMin, row.RankMax),
        new IntRange(row.DifficultyMin, row.DifficultyMax),
        [.. new[] { row.P1, row.P2, row.P3, row.P4, row.P5 }.Select(place => ParsePlace(place, $"bots.json: deck {row.Id}", towers, logger))],
        row.LegendCounter);

    private static BotDeckPlaceData ParsePlace(string text, string place, TowersConfig towers, ILogger logger)
    {
        var ids = new List<int>();
        var classes = new List<ETowerClassType>();
        foreach (var token in text.Split([',', '.'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            var isId = int.TryParse(token, CultureInfo.InvariantCulture, out var id);
            if (isId && towers.CheckTowerId(id)) ids.Add(id);
            else if (!isId && Enum.TryParse<ETowerClassType>(token, out var towerClass)) classes.Add(towerClass);
            else logger.PrintError($"{place}: there is no tower and no class {token}");
        }

        // If the slot names only towers that can't be played yet, it takes any tower of their classes.
        var released = ids.Where(id => !towers.GetConfigByTowerId(id).InDevelop).ToList();
        if (released.Count == 0 && classes.Count == 0)
            classes.AddRange(Enum.GetValues<ETowerClassType>().Where(flag => ids.Exists(id => towers.GetConfigByTowerId(id).IsHasAnyClassesType(flag))));
        return new BotDeckPlaceData(released, classes);
    }
}
