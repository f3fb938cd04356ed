using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>The ways in which the rules merge. Each answers whether there was something to merge.</summary>
internal static class BotMerges
{
    /// <summary>Those whom the Lady changes: she is kept for them.</summary>
    public static readonly int[] ForLady =
    [
        TowerIds.Coach, TowerIds.Alien, TowerIds.Punk, TowerIds.Predictor, TowerIds.Priest, TowerIds.Operator, TowerIds.Infected, TowerIds.Shaman,
    ];

    public static readonly int[] AuraGenerators = [TowerIds.MouthPiece, TowerIds.PowerStone, TowerIds.Scarecrow, TowerIds.TeslaCoil];

    /// <summary>Two of a kind.</summary>
    public static bool MergePair(
        this BotDecision bot, int towerId, int tier, string action, EBotTowerTest test = EBotTowerTest.Free, Predicate<BotTowerData>? condition = null)
    {
        var first = bot.Board.Find(towerId, tier, test, condition: condition);
        return first is not null && bot.Merge(first, bot.Board.Find(towerId, tier, test, first, condition), action);
    }

    /// <summary>A pair of the lowest tier that has one.</summary>
    public static bool MergePair(this BotDecision bot, int towerId, string action)
    {
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.MergePair(towerId, tier, action)) return true;
        return false;
    }

    /// <summary>Two that fulfil the condition, even when they would rather be left alone.</summary>
    /// <param name="least">How many of the kind the tier must have.</param>
    public static bool MergePairWhere(this BotDecision bot, int towerId, Predicate<BotTowerData> condition, int least, string action)
    {
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.Board.Count(towerId, tier) >= least && bot.MergePair(towerId, tier, action, EBotTowerTest.Any, condition)) return true;
        return false;
    }

    /// <summary>A tower that merges with other kinds, dropped on one that fulfils the condition. The Lady changes even those that are kept.</summary>
    /// <inheritdoc cref="MergePairWhere"/>
    public static bool MergeWithHelper(
        this BotDecision bot, int helperId, int towerId, Predicate<BotTowerData> condition, int least, string action)
    {
        var test = helperId == TowerIds.Lady ? EBotTowerTest.Ready : EBotTowerTest.Free;
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge && bot.Has(helperId); tier++)
            if (bot.Board.Count(towerId, tier) >= least && bot.Board.Find(towerId, tier, test, condition: condition) is { } tower
                && bot.Merge(bot.Board.Find(helperId, tier, test, tower), tower, action)) return true;
        return false;
    }

    /// <summary>A tower that merges with other kinds, dropped on one of them.</summary>
    public static bool MergeWith(this BotDecision bot, int helperId, int towerId, int tier, string action, EBotTowerTest test = EBotTowerTest.Free)
    {
        if (helperId == towerId || !bot.Has(helperId)) return false;
        var helper = bot.Board.Find(helperId, tier, test);
        return helper is not null && bot.Merge(helper, bot.Board.Find(towerId, tier, test, helper), action);
    }

    /// <param name="keepsLadies">Not when the deck has towers whom a Lady changes.</param>
    public static bool MergeWithSpyOrLady(this BotDecision bot, int towerId, int tier, string action, bool keepsLadies = true) =>
        bot.MergeWith(TowerIds.Spy, towerId, tier, action)
        || !(keepsLadies && bot.Deck.ContainsAny(ForLady)) && bot.MergeWith(TowerIds.Lady, towerId, tier, action, EBotTowerTest.Ready);
}
