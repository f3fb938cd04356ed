using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Data.Saves;
using Corvane.Meta.Economy;

namespace Corvane.Meta.MatchFlow.Result;

/// <summary>What the tip after a battle is about.</summary>
public enum EHelperViewType
{
    Won,
    TooManyEmptyCells,
    TowerUpgradeCan,
    Replace,
    LoseAdvice,
}

/// <summary>The tip that a beginner gets after a battle.</summary>
/// <param name="WorstTower">The picture of the tower that he should replace. Only for <see cref="EHelperViewType.Replace"/>, otherwise null.</param>
/// <param name="BestTower">The picture of the tower that he should use instead.</param>
public sealed record BattleAdvice(EHelperViewType Type, string? WorstTower = null, string? BestTower = null);

/// <summary>Chooses the tip after a battle, for players of the first ranks.</summary>
public sealed class BattleAdvisor(
    GameConfig config, PlayerRank ratings, BattleResultsData battles, CharactersStateData characters, CardUpgrades upgrades, UIData ui, LocalStorage storage)
{
    private const int LastRank = 2, BattleToPraise = 2, MostEmptyPlaces = 5, MostAdvices = 2;

    /// <summary>Returns the tip for the battle. Null if there is none.</summary>
    public BattleAdvice? GetAdvice(EndedBattle battle)
    {
        if (ratings.MaxRank > LastRank) return null;
        if (battle.Won) return battles.CommonCompletedBattles.Value == BattleToPraise ? new(EHelperViewType.Won) : null;

        var swap = FindSwap(battle.Deck);
        if (swap is null && battle.Result == EBattleResultType.LOSE)
        {
            if (ui.ShowedAdviceItemOfLoseScreen.Value >= MostAdvices) return null;
            ui.ShowedAdviceItemOfLoseScreen.Value++;
            storage.Save(ui);
        }
        if (GameConstants.TowerPlacesTotal - battle.TowersOnField > MostEmptyPlaces) return new(EHelperViewType.TooManyEmptyCells);
        return swap ?? new(config.TowersConfig.Towers.Any(tower => upgrades.GetObstacle(tower) == EUpgradeObstacle.None)
            ? EHelperViewType.TowerUpgradeCan
            : EHelperViewType.LoseAdvice);
    }

    /// <summary>
    /// Returns the tip to replace the weakest tower of the deck by the strongest one that the player has. Null if none of his others is stronger.
    /// </summary>
    private BattleAdvice? FindSwap(IReadOnlyList<int> deck)
    {
        var strongestFirst = config.ResourcesConfig.GameHelpTutorialConfig.TowersByDamagePriority;
        var worst = strongestFirst.LastOrDefault(deck.Contains, -1);
        var best = strongestFirst.TakeWhile(id => id != worst).FirstOrDefault(id => characters.FindById(id).Found && !deck.Contains(id), -1);
        return worst == -1 || best == -1 ? null : new(EHelperViewType.Replace, PictureOf(worst), PictureOf(best));
    }

    private string PictureOf(int tower) => config.TowersConfig.GetConfigByTowerId(tower).TowerUpgradeSprite;
}
