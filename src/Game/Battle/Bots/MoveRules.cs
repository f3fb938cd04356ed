/*
 * Improves the layout of a bot's board by swapping towers of equal tier, mostly with a General as
 * one of the two. Each public rule returns true as soon as bot.Merge reports success, so a call
 * makes at most one move, and false lets the caller ask its next rule. The aura rules and
 * MovePsyho work in two stages that span several calls: one call brings a General to a good place,
 * and a later one swaps him for the tower that belongs there. The finishing stage is tried first
 * in each of them.
 */
using Corvane.Config;
using Corvane.Data;

namespace Corvane.Battle.Bots;

/// <summary>Rules by which a bot moves towers to better places. It drops a General on a tower, and the two change places.</summary>
internal static class MoveRules
{
    /// <summary>Moves towers with auras to the two best places for them.</summary>
    public static bool MoveAuraPlace(BotDecision bot)
    {
        if (!HasGeneralsForAuras(bot)) return false;
        foreach (var tower in bot.Board.Towers)
        {
            if (!tower.IsOnAuraPlace || !IsReadyGeneral(tower)) continue;
            foreach (var aura in bot.Board.Towers)
                if (aura.Tier == tower.Tier && !aura.IsOnAuraPlace && IsAura(bot, aura)
                    && bot.Merge(tower, aura, "MoveAuraPlace auragenerator to auraplace")) return true;
        }
        // Nothing could be finished, so a General is prepared. Say a tier 3 Punk holds an aura
        // place: a tier 3 General from elsewhere swaps with it now, and a later call swaps him
        // with a tier 3 aura tower in the loop above.
        foreach (var tower in bot.Board.Towers)
            if (tower.IsOnAuraPlace && tower.Id != TowerIds.General && !IsAura(bot, tower)
                && bot.MoveGeneral(tower, "MoveAuraPlace general to auraplace", EBotTowerTest.Ready, static general => !general.IsOnAuraPlace)) return true;
        return false;
    }

    /// <summary>Moves main towers next to the two best places for auras.</summary>
    public static bool MoveAuraRange(BotDecision bot)
    {
        if (!HasGeneralsForAuras(bot)) return false;
        foreach (var tower in bot.Board.Towers)
        {
            if (!tower.IsInAuraRange || !IsReadyGeneral(tower)) continue;
            // Only main towers outside the range qualify, so the swap adds one to the range
            // instead of shuffling those already there.
            var mainTower = bot.Board.Find(bot.Deck[0], tower.Tier, EBotTowerTest.NotBanned, tower, static main => !main.IsInAuraRange);
            if (bot.Merge(tower, mainTower, "MoveAuraRange place1 to general in aurarange")) return true;
        }
        // The General must come from outside both the range and the aura places, or filling one
        // good place would empty another.
        foreach (var tower in bot.Board.Towers)
            if (tower.IsInAuraRange && tower.Id != TowerIds.General && tower.Id != bot.Deck[0]
                && bot.MoveGeneral(tower, "MoveAuraRange general to aurarange", condition: static general => !general.IsInAuraRange && !general.IsOnAuraPlace))
                return true;
        return false;
    }

    /// <summary>Moves a Ninja next to the two best places for auras. He changes places with a tower that has an aura.</summary>
    public static bool MoveNinja(BotDecision bot)
    {
        // An aura of 0 stands for no Ninja or no aura tower, and keeps the loop below from running
        // at all.
        var aura = bot.Has(TowerIds.Ninja) ? bot.FindOfClass(ETowerClassType.Auragenerator) : 0;
        for (var tier = GameConstants.MaxTierTower; tier > 0 && aura > 0; tier--)
        {
            if (bot.Board.Find(TowerIds.Ninja, tier, condition: static ninja => !ninja.IsInAuraRange) is not { } ninja) continue;
            var target = bot.Board.Find(aura, tier, EBotTowerTest.Ready, ninja, static tower => tower.IsInAuraRange);
            if (bot.Merge(ninja, target, "MoveNinja ninja to aurarange")) return true;
        }
        return false;
    }

    /// <summary>Moves Psyhos to the largest group of Psyhos.</summary>
    public static bool MovePsyho(BotDecision bot) => bot.Has(TowerIds.General) && bot.Has(TowerIds.Psyho) && GatherPsyhos(bot);

    /// <summary>Drops a General on a tower with <see cref="BotTowerData.HasDebuff"/>, since towers that change places are cured.</summary>
    public static bool MoveDispel(BotDecision bot)
    {
        foreach (var tower in bot.Board.Towers)
            if (tower.HasDebuff && (tower.Id == TowerIds.General || !IsAura(bot, tower)) && bot.MoveGeneral(tower, "MoveDispell general to debuffed tower"))
                return true;
        return false;
    }

    /// <summary>
    /// Takes the highest PsyhoNeighbours on the board as the mark of the largest group. If it is 2,
    /// a General beside a Psyho with 2 is dropped on a Psyho of his tier that has 0 or 1, which so
    /// ends up next to the group.
    /// </summary>
    private static bool GatherPsyhos(BotDecision bot)
    {
        var largest = 0;
        foreach (var tower in bot.Board.Towers) largest = Math.Max(largest, tower.PsyhoNeighbours);

        foreach (var tower in bot.Board.Towers)
        {
            if (!IsReadyGeneral(tower) || !TouchesGroup(tower)) continue;
            var psyho = bot.Board.Find(TowerIds.Psyho, tower.Tier, EBotTowerTest.Any, tower, psyho => psyho.PsyhoNeighbours < largest);
            if (bot.Merge(tower, psyho, "MovePsyho move psyho with general to max connection")) return true;
        }
        // Generals who already touch the group are left there, since the loop above needs them in
        // that position.
        foreach (var tower in bot.Board.Towers)
            if (tower.Id is not TowerIds.General and not TowerIds.Psyho && !tower.StunnedState && TouchesGroup(tower)
                && bot.MoveGeneral(tower, "MovePsyho move general to psyho connection", EBotTowerTest.Ready, general => !TouchesGroup(general))) return true;
        return false;

        // Groups that tie for the highest count all qualify, so the answer is not bound to one of
        // them.
        bool TouchesGroup(BotTowerData tower) =>
            bot.Board.Any(other => other.Id == TowerIds.Psyho && other.PsyhoNeighbours == largest && other.IsNextTo(tower));
    }

    private static bool MoveGeneral(
        this BotDecision bot, BotTowerData target, string action, EBotTowerTest test = EBotTowerTest.Free, Predicate<BotTowerData>? condition = null) =>
        bot.Merge(bot.Board.Find(TowerIds.General, target.Tier, test, target, condition), target, action);

    /// <summary>
    /// The aura rules refuse a bot with a Psyho while MovePsyho requires one, so they never compete
    /// for the same Generals.
    /// </summary>
    private static bool HasGeneralsForAuras(BotDecision bot) =>
        bot.Has(TowerIds.General) && !bot.Has(TowerIds.Psyho) && bot.FindOfClass(ETowerClassType.Auragenerator) > 0;

    private static bool IsReadyGeneral(BotTowerData tower) => tower.Id == TowerIds.General && tower.IsReadyForMerge();

    private static bool IsAura(BotDecision bot, BotTowerData tower) => bot.IsOfClass(tower.Id, ETowerClassType.Auragenerator);
}
