/*
 * Decides from a HeroSituation snapshot whether a bot should use its hero's skill now, and changes
 * nothing itself. IsTime picks the co-op or the PvP table by IsCoop; both match on the hero id,
 * answer false for an id they don't list, and share the conditions at the end of the class.
 * Progress is a share of the road and is -1 when there is no such unit, so a test like First >=
 * 0.3f fails on an empty road without a separate check.
 */
using Corvane.Config;

namespace Corvane.Battle.Bots;

/// <summary>Rules that say when a bot uses its hero's skill.</summary>
internal static class HeroRules
{
    public static bool IsTime(int heroId, HeroSituation now) => now.IsCoop ? IsTimeInCoop(heroId, now) : IsTimeInPvp(heroId, now);

    /// <summary>
    /// Genius needs Count &gt; 1 because Second is -1 for a single unit, which would make any gap
    /// look large. At level 10, units at 0.5 and 0.35 pass with a gap of 0.15. TimeSinceOtherHero
    /// is null without a hero on the other side, and then its comparison is false.
    /// </summary>
    private static bool IsTimeInPvp(int heroId, HeroSituation now) => heroId switch
    {
        HeroIds.Genius => now.Own.HasBoss || now.Own.First >= 0.8f || now.Wave <= 1 || IsBackBeforeBoss(now)
            || now.Level >= 10 && now.Own.Count > 1 && now.Own.First - now.Own.Second >= 0.1f,
        HeroIds.Racketeer => now.TimeBeforeBoss >= 10 && CanSteal(now) || IsRacketeerInDanger(now),
        HeroIds.Hail => now.Own.HasBoss || now.Own.First >= 0.8f || now.Own.Count >= 10 && IsBackBeforeBoss(now),
        HeroIds.Doctor => IsDoctorNeeded(now) || now.Own.Count > 10,
        HeroIds.Pilot => IsPilotNeeded(now) || now.TimeBeforeBoss <= 15,
        HeroIds.Juliet => now.Own.HasBoss || now.Wave > 4 || now.TimeBeforeBoss < 10,
        HeroIds.Nun => now.Own.HasBoss || now.Own.First >= 0.5f,
        HeroIds.Franklinstone => now.Own.First >= 0.8f || now.Rival.First >= 0.5f || now.Level >= 5 && now.TimeSinceOtherHero >= 40,
        _ => false,
    };

    /// <summary>In co-op, bots save the skill for waves that need it, and also use it to help the partner.</summary>
    private static bool IsTimeInCoop(int heroId, HeroSituation now) => heroId switch
    {
        HeroIds.Genius => now.Own.HasBoss || now.Own.First >= 0.8f || now.Wave is >= 1 and <= 9 and not 5 || IsBackBeforeBoss(now)
            || now.Level >= 10 && now.LastAlone < 0.35f && now.Others.First > 0.45f
            || Math.Max(now.Own.First, now.Rival.First) > 0.15f && now.Wave is not (4 or 9 or 14 or 19 or 24),
        HeroIds.Racketeer => CanSteal(now) || IsRacketeerInDanger(now),
        HeroIds.Hail => now.Own.HasBoss || now.Own.First >= 0.8f || now.Own.Count >= 10 && now.Own.First > 0.45f,
        HeroIds.Doctor => IsDoctorNeeded(now),
        HeroIds.Pilot => IsPilotNeeded(now),
        HeroIds.Juliet => now.Own.HasBoss || now.Wave is >= 1 and <= 23 && now.Wave % 5 is 1 or 2 or 3,
        HeroIds.Nun => now.Own.HasBoss || now.Own.First >= 0.5f,
        HeroIds.Franklinstone => now.Own.Count > 0 || now.Level >= 5 && now.TimeSinceOtherHero <= 10,
        _ => false,
    };

    /// <summary>Whether the skill would be ready again before the boss comes, if it were used now.</summary>
    private static bool IsBackBeforeBoss(HeroSituation now) => now.TimeBeforeBoss > now.ReloadTime;

    /// <summary>
    /// Count leaves out bosses, so a rival road with only a boss on it gives false.
    /// </summary>
    private static bool CanSteal(HeroSituation now) => !now.Own.HasBoss && !now.Rival.HasSummons && now.Rival.Count > 0;

    private static bool IsRacketeerInDanger(HeroSituation now) => now.Level >= 5 && (now.Own.Boss > 0.25f || now.Own.First > 0.8f);

    private static bool IsDoctorNeeded(HeroSituation now) =>
        IsBackBeforeBoss(now) || now.Own.HasBoss || now.Own.First >= 0.3f || now.Level >= 20 && now.Others.First >= 0.5f;

    /// <summary>
    /// Phase 0 matches as soon as a single place has no box.
    /// </summary>
    private static bool IsPilotNeeded(HeroSituation now) =>
        now.HasPlaceWithBox(0) || now.Own.First >= 0.3f || now.Level >= 15 && now.HasPlaceWithBox(1);
}
