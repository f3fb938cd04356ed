using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Bosses;

internal static class BossExtensions
{
    /// <summary>The towers that the boss walks past.</summary>
    public static List<Entity> GetTowers(this Entity boss) =>
        [.. boss.Get<InTeam>().Team.Towers.Where(static tower => tower.IsValid() && !tower.Has<ClearEntity>())];

    public static void ShowCast(this Entity boss) => boss.Set(new SetAnimationTrigger { Trigger = "Cast" });

    public static bool IsCursedBy(this Entity tower, Entity boss) =>
        tower.Has<CurseDowngradeTierTower>() && tower.Get<CurseDowngradeTierTower>().Boss == boss;
}
