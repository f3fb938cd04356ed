/*
 * Reads the passes, the crit track, the lab's rewards and the suggested decks from the game's
 * config, and yields a fault where their numbers don't rise. The tests of order share IsAscending,
 * which wants strictly rising numbers, so two equal neighbours are a fault as well.
 */
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Meta.Passes;

namespace Corvane.Dev.Linter;

/// <summary>Checks that each level of the passes and reward tracks needs more points than the one before.</summary>
internal sealed class TracksCheck(GameConfig config) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        // The last row holds the size of the levels after the track's end, so it is left out of
        // the order and must only be above zero: 100, 200, 300, 50 passes. A season needs at least
        // one row, as [^1] throws on an empty list.
        foreach (var (table, season) in config.Get<BattlePassConfigs>().Configs
            .Select(static season => ("battle-pass", season))
            .Concat(config.Get<ChampionsPassConfigs>().Configs.Select(static season => ("champions-pass", season))))
            if (!IsAscending(season.BPLevels.SkipLast(1).Select(level => level.BPPoints)) || season.BPLevels[^1].BPPoints <= 0)
                yield return $"{table}.json: season {season.Id} ({season.DescriptionTextKey}) has levels that do not ascend, or no size for those after the "
                    + $"last";

        foreach (var season in config.Get<BattlePassConfigs>().Configs.Where(static season => season.NameKey is null))
            yield return $"battle-pass.json: season {season.Id} has no name";

        IReadOnlyList<CritRewardLevelData> levels = config.Get<CritRewardsConfig>().Levels;
        if (!IsAscending(levels.Select(level => level.Damage)) || levels.Count > GameConstants.MaxCritRewardLevel)
            yield return $"crit-track.json: the critical road must ascend in at most {GameConstants.MaxCritRewardLevel} levels";
        if (!IsAscending(config.Get<DnaConfig>().Rewards.Select(reward => reward.SpendingCount))) yield return "dna.json: the rewards of the lab must ascend";
        if (!IsAscending(config.Get<InfoDecksGenerationConfig>().Configs.Select(deck => deck.Id))) yield return "suggested-decks.json: the decks must ascend";
    }

    /// <summary>
    /// Pairs each number with its successor: 3, 5, 5 gives (3, 5) and (5, 5), and the second pair
    /// fails. An empty list or a single number has no pairs and passes.
    /// </summary>
    private static bool IsAscending(IEnumerable<int> numbers) => numbers.Zip(numbers.Skip(1)).All(pair => pair.First < pair.Second);
}
