using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>When a bot presses the skill buttons of its towers.</summary>
internal static class SkillRules
{
    private const int SingerAsleepPhase = 3, ShamanReadyPhase = 2;

    /// <summary>Early in the wave, or against the boss.</summary>
    public static bool SkillNinja(BotDecision bot)
    {
        if (bot.BattleTime < 7 || bot.Board.Count(TowerIds.Ninja) == 0) return false;
        var isTime = bot.State.Has<FightBossPhase>() ? bot.MaxMobDistance > 0.1f : bot.State.Get<CommonWavesData>().TimeBeforeBossPhase > 20;
        return isTime && Use(bot, TowerIds.Ninja, "Skill ninja");
    }

    public static bool SkillObject51(BotDecision bot)
    {
        var strong = bot.Board.Count(TowerIds.Object51) - bot.Board.Count(TowerIds.Object51, 1) - bot.Board.Count(TowerIds.Object51, 2);
        return (strong > 0 || bot.Board.Count(TowerIds.Object51, 2) >= 2) && Use(bot, TowerIds.Object51, "Skill object51");
    }

    public static bool SkillPunk(BotDecision bot) =>
        bot.Board.Any(static tower => tower.Id == TowerIds.Punk && tower.IsOnCorner) && Use(bot, TowerIds.Punk, "Skill punk");

    public static bool SkillPriest(BotDecision bot) => IsFight(bot) && Use(bot, TowerIds.Priest, "Skill priest");

    public static bool SkillSinger(BotDecision bot) =>
        IsFight(bot) && bot.Board.Any(static tower => tower.Id == TowerIds.Singer && tower.Phase != SingerAsleepPhase)
            && Use(bot, TowerIds.Singer, "Skill singer");

    /// <summary>A Shaman has no button: he is touched himself.</summary>
    public static bool ShamanClick(BotDecision bot)
    {
        for (var tier = GameConstants.MaxTierTower; tier >= GameConstants.MinTierTower; tier--)
            if (bot.Board.Find(TowerIds.Shaman, tier) is { Phase: ShamanReadyPhase } shaman) return bot.Click(shaman, "Click Shaman");
        return false;
    }

    private static bool IsFight(BotDecision bot) => bot.MaxMobDistance > (bot.State.Has<FightBossPhase>() ? 0.01f : 0.3f);

    private static bool Use(BotDecision bot, int towerId, string action) =>
        bot.Team.GetTowerType(towerId) is { } type && type.IsSkillReady() && bot.UseSkill(type, action);
}
