/*
 * Follows the ranks in the order of their table and checks what they open, what they give and what
 * other tables hold for them. The check of rewards depends on that order, since it collects the
 * opened cards from rank to rank. Later checks look up each rank number in the leagues, waves and
 * rewards, and compare the number of ranks with the rows of each chest.
 */
using Corvane.Config;
using Corvane.Config.Ranks;
using Corvane.Data;

namespace Corvane.Dev.Linter;

/// <summary>Checks that the ranks open every card, and that each rank has a league, rivals, waves, rewards and chests.</summary>
internal sealed class RanksCheck(GameConfig config) : IContentCheck
{
    public IEnumerable<string> FindFaults()
    {
        var ranks = config.RatingConfig.RatingData;
        var steps = config.RatingConfig.GetRatings();
        // Starts at 1 to compare each step with the one before it, across the borders of ranks
        // too. Equal points are a fault as well.
        for (var i = 1; i < steps.Count; i++)
            if (steps[i].Data.RatingPoints <= steps[i - 1].Data.RatingPoints)
                yield return $"ranks.json: rank {steps[i].RankNumber} has steps that do not ascend";
        // The list pattern matches exactly one item, so an empty step or a second item is
        // reported. There must be at least one step, or the index throws.
        if (steps[0].Data is not { RatingPoints: 0, InventoryItems: [{ InventoryType: EInventoryType.UnblockHeroCard }] })
            yield return "ranks.json: the first step is paid at every start: it must be at 0 points and open the start hero, nothing else";

        // The sum must be exactly 1, which catches a tower that no rank opens as well as one that
        // is opened twice. Towers in development or given by events are exempt.
        foreach (var tower in config.TowersConfig.Towers.Where(tower => tower is { InDevelop: false, EventReward: false }))
            if (ranks.Sum(rank => rank.OpenedCards.Count(id => id == tower.Id)) != 1) yield return $"ranks.json: one rank must open {tower.Key}";
        // A negative number means that no rank opens the hero.
        foreach (var hero in config.HeroesConfig.Heroes.Where(hero => !hero.InDevelop))
            if (config.RatingConfig.GetNumberRankUnblockHero(hero.Id) < 0) yield return $"ranks.json: a rank must open {hero.Key}";

        // Cards of a tower or hero that isn't open yet would be lost.
        var opened = GameConstants.StartFoundCharacterId.Select(id => (EInventoryType.CharacterCard, id)).ToHashSet();
        foreach (var rank in ranks)
        {
            // The cards of a rank are added before its own rewards are checked, so a rank may give
            // cards of what it opens itself.
            opened.UnionWith(rank.OpenedCards.Select(id => (EInventoryType.CharacterCard, id)));
            opened.UnionWith(rank.OpenedHeroes.Select(id => (EInventoryType.HeroCard, id)));
            // Compares type and id as a pair, since a tower and a hero may have the same id.
            foreach (var item in rank.SubRatingDatas.SelectMany(step => step.InventoryItems).Where(InventoryItem.IsCardsReward))
                if (!opened.Contains((item.InventoryType, item.SubType))) yield return $"ranks.json: rank {rank.RatingNumber} gives {item} before it is open";
        }

        // Only rank 1 is checked, since later ranks have all of its towers, too.
        var rivals = config.TowersConfig.Towers.Count(tower =>
            !tower.InDevelop && tower.RarityType != ERarityType.Legendary && config.RatingConfig.IsTowerOpenedByRank(1, tower.Id, out _));
        if (rivals < GameConstants.CardsInDeckCount) yield return $"ranks.json: rank 1 opens {rivals} towers: too few for a rival's deck";

        foreach (var rank in ranks.Select(static rank => rank.RatingNumber))
        {
            if (!config.RatingConfig.Leagues.Any(league => league.Ranks.Contains(rank))) yield return $"ranks.json: rank {rank} belongs to no league";
            if (!config.ResourcesConfig.WavesConfigs.RankWaves.Any(band => band.Rank.Contains(rank))) yield return $"waves.json: rank {rank} has no waves";
            if (!config.Get<PvpRewardConfig>().Ranks.Contains(rank)) yield return $"pvp-rewards.json: rank {rank} has no rewards";
        }

        // Demands one row for each rank, so a new rank needs a new row in every chest.
        foreach (var chest in config.ChestsConfig.Configs.Where(chest => chest.Rows.Count != ranks.Count))
            yield return $"chests.json: chest {chest.TypeID} has {chest.Rows.Count} rows for {ranks.Count} ranks";
    }
}
