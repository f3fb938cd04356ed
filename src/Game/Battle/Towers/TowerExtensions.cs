using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public static class TowerExtensions
{
    /// <summary>Changes the tower's phase, and its look with it.</summary>
    public static void SetTowerPhase(this Entity tower, int phase)
    {
        tower.Get<TowerPhase>().Phase = phase;
        tower.Get<TowerAnimatorLink>().Animator.SetPhase(phase);
    }

    /// <summary>Frees the tower's place at once; the tower and its abilities end with the frame.</summary>
    public static void LeaveBoard(this Entity tower)
    {
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid()) ability.Set<ClearEntity>();
        var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        if (place.TowerOnPlace() == tower)
        {
            place.Remove<TowerEntityLink>();
            place.Remove<BusyPlace>();
        }
        tower.Set<ClearEntity>();
        tower.Get<InTeam>().Team.towers.Remove(tower);
    }
}
