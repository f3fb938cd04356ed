using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>A bot fills its board. While it saves for a tower it does nothing else.</summary>
internal static class BuyingRules
{
    /// <summary>After a purchase it goes on at once, unless there is danger and no mana.</summary>
    public static bool BuyTower0(BotDecision bot)
    {
        const float danger = 0.2f;
        if (!bot.Team.Has<BotBoughtTowerOnLastAction>() || !bot.HasEmptyPlace) return false;
        return CanPay(bot) ? bot.Buy("BuyTower0") : bot.MaxMobDistance < danger;
    }

    public static bool BuyTower1(BotDecision bot) => bot.HasEmptyPlace && (!CanPay(bot) || bot.Buy("BuyTower1"));

    /// <summary>A Mutant grows by the mana that is left over, the more the longer the battle.</summary>
    private static bool CanPay(BotDecision bot) =>
        bot.Mana >= bot.Team.CostNextTower() + (bot.Has(TowerIds.Mutant) ? bot.BattleTime : 0);
}
