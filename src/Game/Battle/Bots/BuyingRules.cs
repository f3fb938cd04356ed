using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Rules by which a bot buys towers. While it saves mana for a tower, it does nothing else.</summary>
internal static class BuyingRules
{
    /// <summary>Buys another tower right after a purchase. If the bot lacks mana it waits, unless units are near.</summary>
    public static bool BuyTower0(BotDecision bot)
    {
        const float danger = 0.2f;
        if (!bot.Team.Has<BotBoughtTowerOnLastAction>() || !bot.HasEmptyPlace) return false;
        return CanPay(bot) ? bot.Buy("BuyTower0") : bot.MaxMobDistance < danger;
    }

    /// <summary>Buys a tower. If the bot lacks mana, it waits.</summary>
    public static bool BuyTower1(BotDecision bot) => bot.HasEmptyPlace && (!CanPay(bot) || bot.Buy("BuyTower1"));

    /// <summary>
    /// Whether the bot has enough mana for a tower. With a Mutant, who is stronger the more mana is saved, it keeps some back,
    /// and more as the battle goes on.
    /// </summary>
    private static bool CanPay(BotDecision bot) =>
        bot.Mana >= bot.Team.CostNextTower() + (bot.Has(TowerIds.Mutant) ? bot.BattleTime : 0);
}
