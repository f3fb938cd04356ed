using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;

namespace Corvane.Battle.Bots;

/// <summary>Rules that merge towers by tier. Kinds that need no care go first, the main tower of the deck last.</summary>
internal static class PlainMerges
{
    private const ETowerClassType NeedsCare =
        ETowerClassType.Auragenerator | ETowerClassType.Special | ETowerClassType.OneInstance | ETowerClassType.ForceMerge;

    /// <summary>Merges towers of tier 1, except the main tower and kinds that need care.</summary>
    public static bool Merge1(BotDecision bot)
    {
        foreach (var tower in bot.Deck[1..])
            if (!bot.IsOfClass(tower, NeedsCare) && MergeTier(bot, tower, 1, "Merge_1", "Merge_1 merge with spyOrLady")) return true;
        return false;
    }

    /// <summary>Merges towers from tier 2 on, except the main tower and kinds that need care.</summary>
    public static bool Merge2(BotDecision bot)
    {
        foreach (var tower in bot.Deck[1..])
        {
            if (bot.IsOfClass(tower, NeedsCare)) continue;
            for (var tier = 2; tier <= GameConstants.MaxTierTowerForMerge; tier++)
                if (MergeTier(bot, tower, tier, "Merge_2", "Merge_2 merge with spyOrLady")) return true;
        }
        return false;
    }

    /// <summary>Merges main towers of tier 1, unless the deck has a Coach.</summary>
    public static bool Merge3(BotDecision bot) => !bot.Has(TowerIds.Coach) && MergeTier(bot, bot.Deck[0], 1, "Merge_3", "Merge_3 merge with spyOrLady");

    /// <summary>Merges towers of any kind and tier, from the last card of the deck to the first.</summary>
    public static bool Merge4(BotDecision bot)
    {
        for (var slot = bot.Deck.Length - 1; slot >= 0; slot--)
            for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            {
                var tower = bot.Deck[slot];
                if (bot.Board.Count(tower, tier) is not (> 0 and var count)) continue;
                if (count > 1 ? bot.MergePair(tower, tier, "Merge_4") : MergeSingle(bot, tower, tier)) return true;
            }
        return false;
    }

    /// <summary>Drops a tower of the kind Object 51 on any other, except the main tower.</summary>
    public static bool Merge4Object51(BotDecision bot)
    {
        if (!bot.Has(TowerIds.Object51)) return false;
        foreach (var tower in bot.Deck[1..])
            for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
                if (tower != TowerIds.Object51 && bot.MergeWith(TowerIds.Object51, tower, tier, "Merge4_Object51")) return true;
        return false;
    }

    /// <summary>Merges main towers, unless units have come further on the rival's road than on the bot's.</summary>
    public static bool Merge5(BotDecision bot)
    {
        if (bot.MaxMobDistance < bot.OppositeTeam.Get<MaxUnitPassedDistance>().Percent) return false;
        var tower = bot.Deck[0];
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.Board.Count(tower, tier) > 1
                ? bot.MergePair(tower, tier, "Merge_5")
                : bot.MergeWithSpyOrLady(tower, tier, "Merge_5 merge with spyOrLady")) return true;
        return false;
    }

    /// <summary>
    /// Merges even towers that the bot wants to keep, the lowest tiers first. It is the last rule, and needs enough mana for another tower.
    /// </summary>
    public static bool MergeKept(BotDecision bot)
    {
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge && bot.Mana >= bot.Team.CostNextTower(); tier++)
            for (var slot = bot.Deck.Length - 1; slot >= 0; slot--)
                if (bot.MergePair(bot.Deck[slot], tier, "Merge_Kept", EBotTowerTest.Ready)) return true;
        return false;
    }

    private static bool MergeTier(BotDecision bot, int tower, int tier, string action, string actionWithHelper) =>
        bot.MergeWithSpyOrLady(tower, tier, actionWithHelper) || bot.MergePair(tower, tier, action);

    private static bool MergeSingle(BotDecision bot, int tower, int tier) =>
        bot.MergeWithSpyOrLady(tower, tier, "Merge_4 merge with spyOrLady", keepsLadies: false)
        || bot.MergeWith(TowerIds.Coach, tower, tier, "Merge_4 merge with coach", EBotTowerTest.Ready)
        || bot.MergeWith(TowerIds.Object51, tower, tier, "Merge_4 merge with object51");
}
