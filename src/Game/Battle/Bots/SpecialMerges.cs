using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;

namespace Corvane.Battle.Bots;

/// <summary>Rules for kinds of tower that are merged for a special effect, or of which a bot wants only a few.</summary>
internal static class SpecialMerges
{
    private const float PredictorSeconds = 37, OperatorDanger = 0.5f, OperatorRest = 1;

    /// <summary>Drops a Lady on a tower for which she was saved.</summary>
    public static bool MergeLadyMutation(BotDecision bot)
    {
        foreach (var tower in bot.Deck)
            for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
                if (BotMerges.ForLady.Contains(tower) && bot.MergeWith(TowerIds.Lady, tower, tier, "MergeLadyMutation merge", EBotTowerTest.Ready)) return true;
        return false;
    }

    /// <summary>Merges Operators when units are near, since each merge fires a rocket.</summary>
    public static bool MergeOperator(BotDecision bot)
    {
        if (bot.MaxMobDistance < OperatorDanger || bot.Team.Has<BotDecisionsCooldown>() || !bot.MergePair(TowerIds.Operator, "MergeOperator")) return false;
        bot.Team.Set(new BotDecisionsCooldown { OperatorMergeCD = OperatorRest });
        return true;
    }

    /// <summary>Merges the Infected and Predictors, but not at the beginning of the battle.</summary>
    public static bool MergePredictorInfected(BotDecision bot) =>
        bot.BattleTime >= PredictorSeconds
        && (bot.MergePair(TowerIds.Infected, "MergePredictorInfected") || bot.MergePair(TowerIds.Predictor, "MergePredictorInfected"));

    /// <summary>Merges kinds that should be merged as soon as possible. The last merge of a tower is left to other rules.</summary>
    public static bool Merge0(BotDecision bot)
    {
        foreach (var tower in bot.Deck)
            for (var tier = 1; tier < GameConstants.MaxTierTowerForMerge; tier++)
                if (bot.IsOfClass(tower, ETowerClassType.ForceMerge)
                    && (bot.MergePair(tower, tier, "Merge_0") || bot.MergeWithSpyOrLady(tower, tier, "Merge_0 merge with spyOrLady"))) return true;
        return false;
    }

    /// <summary>Merges Generals if there are more than two of a tier, since two are enough to move other towers.</summary>
    public static bool MergeGeneral(BotDecision bot)
    {
        const int tower = TowerIds.General;
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.Board.Count(tower, tier) >= 3) return bot.MergePair(tower, tier, "Merge_General");
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.Board.Count(tower, tier) >= 2 && bot.Board.Count(TowerIds.Spy, tier) > 0
                && bot.MergeWithSpyOrLady(tower, tier, "Merge_General with spy")) return true;
        return false;
    }

    /// <summary>Merges towers with auras that don't stand on one of the two best places for them.</summary>
    public static bool MergeAuraGenerator(BotDecision bot)
    {
        foreach (var tower in bot.Deck)
            if (IsAura(bot, tower) && bot.MergePairWhere(tower, static aura => !aura.IsOnAuraPlace, 2, "Merge_Auragenetator")) return true;
        foreach (var tower in bot.Deck)
            if (IsAura(bot, tower) && bot.MergeWithHelper(TowerIds.Spy, tower, static aura => !aura.IsOnAuraPlace, 1, "Merge_Auragenetator with spy"))
                return true;
        return false;
    }

    /// <summary>Drops a Coach on the highest main tower. If his tier is too low, Coaches are merged for it.</summary>
    public static bool MergeCoachWithPlace1(BotDecision bot)
    {
        for (var tier = GameConstants.MaxTierTowerForMerge; tier > 0 && bot.Has(TowerIds.Coach); tier--)
        {
            if (bot.Board.Find(bot.Deck[0], tier, EBotTowerTest.Ready) is not { } mainTower) continue;
            if (bot.Merge(bot.Board.Find(TowerIds.Coach, tier, EBotTowerTest.Ready, mainTower), mainTower, "MergeCoachWithPlace1")) return true;
            if (!CanFormTier(bot.Board, tier)) continue;
            for (var lower = tier - 1; lower > 0; lower--)
                if (bot.MergePair(TowerIds.Coach, lower, "MergeCoachWithPlace1 with coach", EBotTowerTest.Ready)) return true;
        }
        return false;
    }

    /// <summary>Drops a Coach on a tower with an aura that stands on one of the two best places for it.</summary>
    public static bool MergeCoachWithAuragenerator(BotDecision bot)
    {
        foreach (var tower in bot.Board.Towers)
            if (tower.IsOnAuraPlace && tower.Tier <= GameConstants.MaxTierTowerForMerge && IsAura(bot, tower.Id)
                && bot.Merge(bot.Board.Find(TowerIds.Coach, tower.Tier, EBotTowerTest.Ready, tower), tower, "MergeCoachWithAuragenerator")) return true;
        return false;
    }

    /// <summary>Merges kinds of which one strong tower is enough, as long as there are more than two.</summary>
    public static bool MergeOneInstance(BotDecision bot)
    {
        foreach (var tower in bot.Deck)
        {
            if (!bot.IsOfClass(tower, ETowerClassType.OneInstance)) continue;
            var count = bot.Board.Count(tower);
            for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge && count > 2; tier++)
            {
                if (bot.Board.Count(tower, tier) > 2 && bot.MergePair(tower, tier, "Merge_OneInstance 3 same tier")) return true;
                if (HasStronger(bot.Board, tower, tier) && bot.MergePair(tower, tier, "Merge_OneInstance tower with bigger tier")) return true;
            }
            for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge && count > 1 && bot.Has(TowerIds.Spy); tier++)
                if (bot.MergeWithSpyOrLady(tower, tier, "Merge_OneInstance merge with spyOrLady")) return true;
        }
        return false;
    }

    private static bool HasStronger(BotBoard board, int towerId, int tier)
    {
        for (var higher = tier + 1; higher <= GameConstants.MaxTierTowerForMerge; higher++)
            if (board.Find(towerId, higher) is not null) return true;
        return false;
    }

    private static bool IsAura(BotDecision bot, int towerId) => bot.IsOfClass(towerId, ETowerClassType.Auragenerator);

    /// <summary>Whether the Coaches on the board are enough for one of this tier. Two of a tier make one of the next.</summary>
    private static bool CanFormTier(BotBoard board, int tier)
    {
        var worth = 0;
        foreach (var tower in board.Towers)
            if (tower.Id == TowerIds.Coach && tower.IsReadyForMerge()) worth += 1 << tower.Tier;
        return worth >= 1 << tier;
    }
}
