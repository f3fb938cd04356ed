using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Bosses;

internal static class BossExtensions
{
    /// <summary>The towers of the side whose road the boss walks.</summary>
    public static List<Entity> GetTowers(this Entity boss) =>
        [.. boss.Get<InTeam>().Team.Towers.Where(static tower => tower.IsValid() && !tower.Has<ClearEntity>())];

    /// <summary>Plays the casting animation of a boss or unit.</summary>
    public static void ShowCast(this Entity boss) => boss.Set(new SetAnimationTrigger { Trigger = "Cast" });

    /// <summary>Whether this boss has marked the tower to lose a tier.</summary>
    public static bool IsCursedBy(this Entity tower, Entity boss) =>
        tower.Has<CurseDowngradeTierTower>() && tower.Get<CurseDowngradeTierTower>().Boss == boss;
}
