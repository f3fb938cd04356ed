using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Rules by which a bot uses the skills of its towers.</summary>
internal static class SkillRules
{
    private const int SingerAsleepPhase = 3, ShamanReadyPhase = 2;

    /// <summary>Uses the skill of the Ninjas early in a wave, or against the boss.</summary>
    public static bool SkillNinja(BotDecision bot)
    {
        if (bot.BattleTime < 7 || bot.Board.Count(TowerIds.Ninja) == 0) return false;
        var isTime = bot.State.Has<FightBossPhase>() ? bot.MaxMobDistance > 0.1f : bot.State.Get<CommonWavesData>().TimeBeforeBossPhase > 20;
        return isTime && Use(bot, TowerIds.Ninja, "Skill ninja");
    }

    /// <summary>Uses the skill of the towers of the kind Object 51 when it takes at least two units away.</summary>
    public static bool SkillObject51(BotDecision bot)
    {
        var strong = bot.Board.Count(TowerIds.Object51) - bot.Board.Count(TowerIds.Object51, 1) - bot.Board.Count(TowerIds.Object51, 2);
        return (strong > 0 || bot.Board.Count(TowerIds.Object51, 2) >= 2) && Use(bot, TowerIds.Object51, "Skill object51");
    }

    /// <summary>Uses the skill of the Punks when one stands in a corner.</summary>
    public static bool SkillPunk(BotDecision bot) =>
        bot.Board.Any(static tower => tower.Id == TowerIds.Punk && tower.IsOnCorner) && Use(bot, TowerIds.Punk, "Skill punk");

    /// <summary>Uses the skill of the Priests when units have come far enough.</summary>
    public static bool SkillPriest(BotDecision bot) => IsFight(bot) && Use(bot, TowerIds.Priest, "Skill priest");

    /// <summary>Uses the skill of the Singers when units have come far enough and one of them stands next to the road.</summary>
    public static bool SkillSinger(BotDecision bot) =>
        IsFight(bot) && bot.Board.Any(static tower => tower.Id == TowerIds.Singer && tower.Phase != SingerAsleepPhase)
            && Use(bot, TowerIds.Singer, "Skill singer");

    /// <summary>Taps an inspired Shaman, who has no button for his skill.</summary>
    public static bool ShamanClick(BotDecision bot)
    {
        for (var tier = GameConstants.MaxTierTower; tier >= GameConstants.MinTierTower; tier--)
            if (bot.Board.Find(TowerIds.Shaman, tier) is { Phase: ShamanReadyPhase } shaman) return bot.Click(shaman, "Click Shaman");
        return false;
    }

    /// <summary>Whether units or a boss have come far enough on the bot's road.</summary>
    private static bool IsFight(BotDecision bot) => bot.MaxMobDistance > (bot.State.Has<FightBossPhase>() ? 0.01f : 0.3f);

    private static bool Use(BotDecision bot, int towerId, string action) =>
        bot.Team.GetTowerType(towerId) is { } type && type.IsSkillReady() && bot.UseSkill(type, action);
}
