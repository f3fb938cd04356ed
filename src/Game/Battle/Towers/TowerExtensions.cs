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
}
