using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Ways to merge towers, for the rules of the bots. Each method returns whether it has merged two towers.</summary>
internal static class BotMerges
{
    /// <summary>The kinds of tower for which a bot saves its Ladies.</summary>
    public static readonly int[] ForLady =
    [
        TowerIds.Coach, TowerIds.Alien, TowerIds.Punk, TowerIds.Predictor, TowerIds.Priest, TowerIds.Operator, TowerIds.Infected, TowerIds.Shaman,
    ];

    /// <summary>The kinds of tower whose auras strengthen their neighbours.</summary>
    public static readonly int[] AuraGenerators = [TowerIds.MouthPiece, TowerIds.PowerStone, TowerIds.Scarecrow, TowerIds.TeslaCoil];

    /// <summary>Merges two towers of one kind and tier.</summary>
    public static bool MergePair(
        this BotDecision bot, int towerId, int tier, string action, EBotTowerTest test = EBotTowerTest.Free, Predicate<BotTowerData>? condition = null)
    {
        var first = bot.Board.Find(towerId, tier, test, condition: condition);
        return first is not null && bot.Merge(first, bot.Board.Find(towerId, tier, test, first, condition), action);
    }

    /// <summary>Merges two towers of a kind, of the lowest tier in which there are two.</summary>
    public static bool MergePair(this BotDecision bot, int towerId, string action)
    {
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.MergePair(towerId, tier, action)) return true;
        return false;
    }

    /// <summary>Merges two towers of a kind that fulfil the condition, even if the bot wants to keep them.</summary>
    /// <param name="least">How many towers of the kind there must be in their tier.</param>
    public static bool MergePairWhere(this BotDecision bot, int towerId, Predicate<BotTowerData> condition, int least, string action)
    {
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge; tier++)
            if (bot.Board.Count(towerId, tier) >= least && bot.MergePair(towerId, tier, action, EBotTowerTest.Any, condition)) return true;
        return false;
    }

    /// <summary>
    /// Drops a helper, which is a tower that merges with other kinds, on a tower that fulfils the condition. A Lady is also dropped on
    /// towers that the bot wants to keep.
    /// </summary>
    /// <param name="helperId">The kind of the helper, such as the Spy.</param>
    /// <param name="least">How many towers of the kind there must be in their tier.</param>
    public static bool MergeWithHelper(
        this BotDecision bot, int helperId, int towerId, Predicate<BotTowerData> condition, int least, string action)
    {
        var test = helperId == TowerIds.Lady ? EBotTowerTest.Ready : EBotTowerTest.Free;
        for (var tier = 1; tier <= GameConstants.MaxTierTowerForMerge && bot.Has(helperId); tier++)
            if (bot.Board.Count(towerId, tier) >= least && bot.Board.Find(towerId, tier, test, condition: condition) is { } tower
                && bot.Merge(bot.Board.Find(helperId, tier, test, tower), tower, action)) return true;
        return false;
    }

    /// <summary>Drops a helper, which is a tower that merges with other kinds, on a tower of the kind and tier.</summary>
    /// <param name="helperId">The kind of the helper, such as the Spy.</param>
    public static bool MergeWith(this BotDecision bot, int helperId, int towerId, int tier, string action, EBotTowerTest test = EBotTowerTest.Free)
    {
        if (helperId == towerId || !bot.Has(helperId)) return false;
        var helper = bot.Board.Find(helperId, tier, test);
        return helper is not null && bot.Merge(helper, bot.Board.Find(towerId, tier, test, helper), action);
    }

    /// <summary>Drops a Spy or a Lady on a tower of the kind and tier.</summary>
    /// <param name="keepsLadies">Whether Ladies are saved if the deck has kinds of <see cref="ForLady"/>.</param>
    public static bool MergeWithSpyOrLady(this BotDecision bot, int towerId, int tier, string action, bool keepsLadies = true) =>
        bot.MergeWith(TowerIds.Spy, towerId, tier, action)
        || !(keepsLadies && bot.Deck.ContainsAny(ForLady)) && bot.MergeWith(TowerIds.Lady, towerId, tier, action, EBotTowerTest.Ready);
}
