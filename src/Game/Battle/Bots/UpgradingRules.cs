using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>A bot upgrades when enemies come near: first the main tower of its deck, then the others in turn.</summary>
internal static class UpgradingRules
{
    private const float Danger = 0.15f, GreatDanger = 0.3f;

    /// <summary>Their upgrades would not help the bot.</summary>
    private static readonly int[] NotUpgraded =
    [
        TowerIds.Lady, TowerIds.Infected, TowerIds.Alien, TowerIds.Predictor, TowerIds.Operator, TowerIds.General,
        TowerIds.ArtificialIntelligence, TowerIds.Coach, TowerIds.Conjurer, TowerIds.Scientist, TowerIds.Spy,
    ];

    /// <summary>Before a tower that would cost more.</summary>
    public static bool Upgrade0(BotDecision bot) =>
        bot.MaxMobDistance >= Danger && CanUpgrade(bot, 0) && bot.Team.CostNextTower() >= bot.GetUpgradePrice(0) && Upgrade(bot, 0, "Upgrade_0");

    public static bool Upgrade1(BotDecision bot) => UpgradeOthers(bot, onlyPlaced: true, "Upgrade_1");

    public static bool Upgrade2(BotDecision bot) => UpgradeOthers(bot, onlyPlaced: false, "Upgrade_2");

    public static bool Upgrade3(BotDecision bot) => bot.MaxMobDistance >= Danger && CanUpgrade(bot, 0) && Upgrade(bot, 0, "Upgrade_3");

    private static bool UpgradeOthers(BotDecision bot, bool onlyPlaced, string action)
    {
        if (bot.MaxMobDistance < GreatDanger) return false;
        for (var slot = 1; slot < bot.Deck.Length; slot++)
        {
            if (onlyPlaced && bot.Board.Count(bot.Deck[slot]) == 0) continue;
            if (CanUpgrade(bot, slot) && IsTurnOf(bot, slot) && Upgrade(bot, slot, action)) return true;
        }
        return false;
    }

    private static bool CanUpgrade(BotDecision bot, int slot) =>
        bot.Team.Get<Team>().BoughtTowers > 0 && !NotUpgraded.Contains(bot.Deck[slot])
        && bot.GetUpgradeLevel(slot) is > 0 and < GameConstants.MaxTowerUpgradeLevel
        && !bot.Team.Get<TowerTypesEntities>().Towers[slot].Has<TowerUpgradeUnavailable>();

    /// <summary>The towers before it in the deck keep two upgrades more.</summary>
    private static bool IsTurnOf(BotDecision bot, int slot)
    {
        for (var earlier = 0; earlier < slot; earlier++)
            if (CanUpgrade(bot, earlier) && bot.GetUpgradeLevel(earlier) < bot.GetUpgradeLevel(slot) + 2) return false;
        return true;
    }

    private static bool Upgrade(BotDecision bot, int slot, string action) =>
        bot.Mana >= bot.GetUpgradePrice(slot) && bot.Upgrade(bot.Deck[slot], action);
}
