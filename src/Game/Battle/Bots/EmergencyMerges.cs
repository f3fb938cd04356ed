using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Data;

namespace Corvane.Battle.Bots;

/// <summary>Rules that merge kinds of tower of which a bot has too many. One lets Cosplayers take another form.</summary>
internal static class EmergencyMerges
{
    /// <summary>The kinds of tower that a bot's Cosplayers prefer to imitate, the best first.</summary>
    private static readonly int[] Models =
    [
        TowerIds.Coach, TowerIds.ArtificialIntelligence, TowerIds.Alien, TowerIds.Shaman, TowerIds.Operator, TowerIds.Farmer, TowerIds.Blizzard,
        TowerIds.Infected, TowerIds.Predictor, TowerIds.Object51, TowerIds.Chemist, TowerIds.Scientist, TowerIds.Photographer,
    ];

    /// <summary>Merges Tesla Coils that don't stand on one of the two best places for auras.</summary>
    public static bool TeslaCoil(BotDecision bot)
    {
        const string action = "EmergencyMerge1TeslaCoil";
        const int tower = TowerIds.TeslaCoil;
        return bot.Has(tower)
            && (bot.MergePairWhere(tower, IsOffAuraPlace, 2, action)
                || bot.MergeWithHelper(TowerIds.Spy, tower, IsOffAuraPlace, 3, $"{action} with spy")
                || bot.MergeWithHelper(TowerIds.Lady, tower, IsOffAuraPlace, 3, $"{action} with lady")
                || bot.MergeWithHelper(TowerIds.Object51, tower, IsOffAuraPlace, 3, $"{action} with object51"));
    }

    /// <summary>Merges Annihilators when they take up most of the board.</summary>
    public static bool Annihilator(BotDecision bot)
    {
        const string action = "EmergencyMerge2Annihilator";
        const int tower = TowerIds.Annihilator;
        if (!bot.Has(tower)) return false;
        var most = bot.FindOfClass(ETowerClassType.Auragenerator) > 0 ? 9 : 12;
        var count = bot.Board.Count(tower);
        if (count >= most) return bot.MergePair(tower, action);
        return count == most - 1
            && (bot.MergeWithHelper(TowerIds.Spy, tower, IsOffAuraRange, 1, $"{action} with spy")
                || bot.MergeWithHelper(TowerIds.Lady, tower, IsOffAuraRange, 1, $"{action} with lady")
                || bot.MergeWithHelper(TowerIds.Object51, tower, IsOffAuraRange, 1, $"{action} with object51"));
    }

    /// <summary>Merges Hockey Players that auras don't reach, if there are several of a tier.</summary>
    public static bool HockeyPlayer(BotDecision bot)
    {
        const string action = "EmergencyMerge3HockeyPlayer";
        const int tower = TowerIds.HockeyPlayer;
        return bot.Has(tower)
            && (bot.MergePairWhere(tower, IsOffAuraRange, 4, action)
                || bot.MergeWithHelper(TowerIds.Spy, tower, IsOffAuraRange, 3, $"{action} with spy")
                || bot.MergeWithHelper(TowerIds.Object51, tower, IsOffAuraRange, 3, $"{action} with object51"));
    }

    /// <summary>Drops a Cosplayer on a rival's tower that the bot's deck lacks, so that she takes its form.</summary>
    public static bool Cosplayer(BotDecision bot) => bot.Board.Count(TowerIds.Cosplayer) > 0 && Imitate(bot);

    /// <summary>Merges Ninjas, since a single one of a high tier is enough.</summary>
    public static bool Ninja(BotDecision bot)
    {
        const string action = "EmergencyMerge5Ninja";
        const int tower = TowerIds.Ninja;
        if (!bot.Has(tower) || bot.Board.Count(tower) == 1) return false;
        var highest = GameConstants.MaxTierTowerForMerge;
        while (highest > 0 && bot.Board.Count(tower, highest) == 0) highest--;
        if (highest == 0) return false;

        var last = bot.Board.Count(tower, highest) > 2 ? highest : highest - 1;
        for (var tier = 1; tier <= last; tier++)
            if (bot.MergePair(tower, tier, action, condition: IsUnfinished)) return true;
        return bot.MergeWithHelper(TowerIds.Spy, tower, IsUnfinished, 1, $"{action} with spy")
            || bot.MergeWithHelper(TowerIds.Lady, tower, IsUnfinished, 1, $"{action} with lady")
            || bot.MergeWithHelper(TowerIds.Object51, tower, IsUnfinished, 1, $"{action} with object51");
    }

    private static bool Imitate(BotDecision bot)
    {
        var rivals = bot.OppositeTeam.Get<TowersDeck>().TowersIDs;
        var model = Array.Find([.. Models, .. rivals], tower => !bot.Has(tower) && rivals.Contains(tower));
        foreach (var rival in bot.ReadRivalBoard().Towers)
            if (rival.Id == model && bot.Merge(bot.Board.Find(TowerIds.Cosplayer, rival.Tier), rival, "EmergencyMerge4Cosplayer")) return true;
        return false;
    }

    private static bool IsUnfinished(BotTowerData ninja) => ninja.Phase != 3;

    private static bool IsOffAuraPlace(BotTowerData tower) => !tower.IsOnAuraPlace;

    private static bool IsOffAuraRange(BotTowerData tower) => !tower.IsInAuraRange;
}
