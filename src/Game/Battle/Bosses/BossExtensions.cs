using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Bosses;

internal static class BossExtensions
{
    /// <summary>The towers that the boss walks past.</summary>
    public static List<Entity> GetTowers(this Entity boss) =>
        [.. boss.Get<InTeam>().Team.towers.Where(static tower => tower.IsValid() && !tower.Has<ClearEntity>())];

    public static void ShowCast(this Entity boss) => boss.Set(new SetAnimationTrigger { Trigger = "Cast" });

    public static bool IsCursedBy(this Entity tower, Entity boss) =>
        tower.Has<CurseDowngradeTierTower>() && tower.Get<CurseDowngradeTierTower>().Boss == boss;

    /// <summary>The tower goes in this frame, before new ones are placed.</summary>
    public static Entity RemoveFromBoard(this Entity tower)
    {
        var removal = tower.World!.CreateEntity();
        removal.Set<RemoveTowerEvent>();
        removal.Set(new TargetEntity { Target = tower });
        removal.Set<ClearEntity>();
        return removal;
    }
}
