using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Marks the towers that a bot keeps as they are, because they are worth more together than merged.</summary>
internal static class MergeBans
{
    private const int GrownPhase = 3, StrongTier = 4, StrongGroup = 39, StrongAuraFormation = 30, PunkFormation = 11;

    /// <summary>Sets <see cref="BotTowerData.BanMerge"/> for the towers of the bot.</summary>
    public static void Mark(BotDecision bot)
    {
        foreach (var tower in bot.Board.Towers)
            if (tower.Id == bot.Deck[0] && tower.Tier >= StrongTier && IsOnMarkedPlace(tower)) tower.BanMerge = true;
        KeepAuraFormation(bot.Board, bot.Deck[0]);
        KeepSleepingSingers(bot.Board, bot.State.Get<GameState>().Mode);
        KeepPriests(bot.Board);
        KeepPunks(bot.Board);
        if (bot.MaxMobDistance <= 0.5f) KeepGrown(bot.Board, TowerIds.Beekeeper);
        if (SumTiers(bot.Board, TowerIds.Lecanthrop) > StrongGroup)
            Keep(bot.Board, static tower => tower.Id == TowerIds.Lecanthrop && tower.Tier >= StrongTier);
    }

    /// <summary>Whether a hero's skill has made the place of the tower stronger.</summary>
    private static bool IsOnMarkedPlace(BotTowerData tower)
    {
        var place = tower.Entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        return place.HasTowerPlaceEffect(typeof(BubbleGumTowerPlaceEffect)) || place.HasTowerPlaceEffect(typeof(NunLightningStrikeTowerPlaceEffect));
    }

    /// <summary>
    /// Keeps towers with auras on the two best places for them and main towers all around, if these are strong and the board isn't full.
    /// </summary>
    private static void KeepAuraFormation(BotBoard board, int mainTower)
    {
        var (auras, mains, tiers) = (0, 0, 0);
        foreach (var tower in board.Towers)
        {
            if (tower.IsOnAuraPlace && BotMerges.AuraGenerators.Contains(tower.Id)) auras++;
            if (!tower.IsInAuraRange || tower.Id != mainTower) continue;
            mains++;
            tiers += tower.Tier;
        }
        if (auras == 2 && mains == 7 && tiers >= StrongAuraFormation && board.Towers.Length <= GameConstants.TowerPlacesTotal - 2)
            Keep(board, static tower => tower.IsOnAuraPlace || tower.IsInAuraRange);
    }

    /// <summary>Keeps Singers who stand away from the road, as long as others stand next to it. They sing only when the skill is used.</summary>
    private static void KeepSleepingSingers(BotBoard board, Data.EBattleMode mode)
    {
        var asleep = 0;
        foreach (var tower in board.Towers)
            if (IsAsleep(tower)) asleep++;
        if (asleep == 0 || asleep == board.Count(TowerIds.Singer)) return;
        foreach (var tower in board.Towers) tower.BanMerge |= IsAsleep(tower);

        bool IsAsleep(BotTowerData tower) => tower.Id == TowerIds.Singer && !tower.Position.IsNearbyUnitPath(mode);
    }

    /// <summary>Keeps a board full of strong Priests, or the best full row and the best full column.</summary>
    private static void KeepPriests(BotBoard board)
    {
        if (board.Count(TowerIds.Priest) == GameConstants.TowerPlacesTotal && SumTiers(board, TowerIds.Priest) > StrongGroup)
        {
            Keep(board, static _ => true);
            return;
        }
        KeepBestLine(board, GameConstants.TowerPlacesCols, static tower => tower.Position.Y);
        KeepBestLine(board, GameConstants.TowerPlacesRows, static tower => tower.Position.X);
    }

    /// <summary>Keeps the row or column that is full of Priests. If there are several, only the one with the highest tiers.</summary>
    private static void KeepBestLine(BotBoard board, int length, Func<BotTowerData, int> lineOf)
    {
        Span<int> counts = stackalloc int[GameConstants.TowerPlacesCols], tiers = stackalloc int[GameConstants.TowerPlacesCols];
        foreach (var tower in board.Towers)
        {
            if (tower.Id != TowerIds.Priest) continue;
            counts[lineOf(tower)]++;
            tiers[lineOf(tower)] += tower.Tier;
        }
        var best = -1;
        for (var line = 0; line < counts.Length; line++)
            if (counts[line] == length && (best < 0 || tiers[line] > tiers[best])) best = line;
        foreach (var tower in board.Towers) tower.BanMerge |= lineOf(tower) == best;
    }

    private static void KeepPunks(BotBoard board)
    {
        var (count, tiers) = (0, 0);
        foreach (var tower in board.Towers)
        {
            if (tower.Id != TowerIds.Punk || tower.IsOnCorner) continue;
            count++;
            tiers += tower.Tier;
        }
        if (count == PunkFormation && tiers > StrongGroup) Keep(board, static tower => !tower.IsOnCorner);
        else KeepGrown(board, TowerIds.Punk);
    }

    /// <summary>Keeps the highest tower of the kind that has reached its third phase, and the towers next to it.</summary>
    private static void KeepGrown(BotBoard board, int towerId)
    {
        BotTowerData? grown = null;
        foreach (var tower in board.Towers)
            if (tower.Id == towerId && tower.Phase >= GrownPhase && tower.Tier > (grown?.Tier ?? 0)) grown = tower;
        if (grown is null) return;
        foreach (var tower in board.Towers) tower.BanMerge |= tower == grown || tower.IsNextTo(grown);
    }

    private static int SumTiers(BotBoard board, int towerId)
    {
        var sum = 0;
        foreach (var tower in board.Towers)
            if (tower.Id == towerId) sum += tower.Tier;
        return sum;
    }

    private static void Keep(BotBoard board, Predicate<BotTowerData> isMeant)
    {
        foreach (var tower in board.Towers) tower.BanMerge |= isMeant(tower);
    }
}
