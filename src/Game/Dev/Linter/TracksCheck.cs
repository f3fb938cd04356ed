using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Meta.Passes;

namespace Corvane.Dev.Linter;

/// <summary>Passes and reward tracks go upwards.</summary>
internal sealed class TracksCheck(GameConfig config) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        foreach (var season in config.Get<BattlePassConfigs>().Configs.Concat(config.Get<ChampionsPassConfigs>().Configs))
            if (!IsAscending(season.BPLevels.SkipLast(1).Select(level => level.BPPoints)) || season.BPLevels[^1].BPPoints <= 0)
                yield return $"Season {season.Id} ({season.DescriptionTextKey}) has levels that do not ascend, or no size for those after the last";

        IReadOnlyList<CritRewardLevelData> levels = config.Get<CritRewardsConfig>().Levels;
        if (!IsAscending(levels.Select(level => level.Damage)) || levels.Count > GameConstants.MaxCritRewardLevel)
            yield return $"The critical road must ascend in at most {GameConstants.MaxCritRewardLevel} levels";
        if (!IsAscending(config.Get<DnaConfig>().Rewards.Select(reward => reward.SpendingCount))) yield return "The rewards of the DNA lab must ascend";
        if (!IsAscending(config.Get<InfoDecksGenerationConfig>().Configs.Select(deck => deck.Id))) yield return "The suggested decks must ascend";
    }

    private static bool IsAscending(IEnumerable<int> numbers) => numbers.Zip(numbers.Skip(1)).All(pair => pair.First < pair.Second);
}
