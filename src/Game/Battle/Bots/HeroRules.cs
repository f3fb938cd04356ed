using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>When a bot calls its hero. Heroes with higher levels have more reasons.</summary>
internal static class HeroRules
{
    public static bool IsTime(int heroId, HeroSituation now) => heroId switch
    {
        HeroIds.Genius => now.Own.HasBoss || now.Own.First >= 0.8f || now.Wave <= 1 || IsBackBeforeBoss(now)
            || now.Level >= 10 && now.Own.Count > 1 && now.Own.First - now.Own.Second >= 0.1f,
        HeroIds.Racketeer => now.TimeBeforeBoss >= 10 && !now.Own.HasBoss && !now.Rival.HasSummons && now.Rival.Count > 0
            || now.Level >= 5 && (now.Own.Boss > 0.25f || now.Own.First > 0.8f),
        HeroIds.Hail => now.Own.HasBoss || now.Own.First >= 0.8f || now.Own.Count >= 10 && IsBackBeforeBoss(now),
        HeroIds.Doctor => IsBackBeforeBoss(now) || now.Own.HasBoss || now.Own.Count > 10 || now.Own.First >= 0.3f || now.Level >= 20 && now.Rival.First >= 0.5f,
        HeroIds.Pilot => now.HasPlaceWithBox(0) || now.Own.First >= 0.3f || now.TimeBeforeBoss <= 15 || now.Level >= 15 && now.HasPlaceWithBox(1),
        HeroIds.Juliet => now.Own.HasBoss || now.Wave > 4 || now.TimeBeforeBoss < 10,
        HeroIds.Nun => now.Own.HasBoss || now.Own.First >= 0.5f,
        HeroIds.Franklinstone => now.Own.First >= 0.8f || now.Rival.First >= 0.5f || now.Level >= 5 && now.TimeSinceRivalHero >= 40,
        _ => false,
    };

    /// <summary>Used now, it is ready again when the boss comes.</summary>
    private static bool IsBackBeforeBoss(HeroSituation now) => now.TimeBeforeBoss > now.ReloadTime;
}
