using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Rules by which a bot buys upgrades when units come near: first for its main tower, then for the others in turn.</summary>
internal static class UpgradingRules
{
    private const float Danger = 0.15f, GreatDanger = 0.3f;

    /// <summary>The kinds of tower that a bot never upgrades, since that wouldn't help it.</summary>
    private static readonly int[] NotUpgraded =
    [
        TowerIds.Lady, TowerIds.Infected, TowerIds.Alien, TowerIds.Predictor, TowerIds.Operator, TowerIds.General,
        TowerIds.ArtificialIntelligence, TowerIds.Coach, TowerIds.Conjurer, TowerIds.Scientist, TowerIds.Spy,
    ];

    /// <summary>Upgrades the main tower if that costs no more than the next tower.</summary>
    public static bool Upgrade0(BotDecision bot) =>
        bot.MaxMobDistance >= Danger && CanUpgrade(bot, 0) && bot.Team.CostNextTower() >= bot.GetUpgradePrice(0) && Upgrade(bot, 0, "Upgrade_0");

    /// <summary>Upgrades another kind of tower that is on the board.</summary>
    public static bool Upgrade1(BotDecision bot) => UpgradeOthers(bot, onlyPlaced: true, "Upgrade_1");

    /// <summary>Upgrades another kind of tower, even if none is on the board.</summary>
    public static bool Upgrade2(BotDecision bot) => UpgradeOthers(bot, onlyPlaced: false, "Upgrade_2");

    /// <summary>Upgrades the main tower, whatever that costs.</summary>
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

    /// <summary>Whether all cards before this one in the deck have two upgrades more, or can't be upgraded further.</summary>
    private static bool IsTurnOf(BotDecision bot, int slot)
    {
        for (var earlier = 0; earlier < slot; earlier++)
            if (CanUpgrade(bot, earlier) && bot.GetUpgradeLevel(earlier) < bot.GetUpgradeLevel(slot) + 2) return false;
        return true;
    }

    private static bool Upgrade(BotDecision bot, int slot, string action) =>
        bot.Mana >= bot.GetUpgradePrice(slot) && bot.Upgrade(bot.Deck[slot], action);
}
