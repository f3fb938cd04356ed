using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// While the player drags a tower, all towers that it can't be dropped on are darkened anyway. With these systems, trees can darken towers
// for other reasons.

public sealed class SetDarkTowersSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<SetTowerDarkTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<SetTowerDarkTrigger>();
        entity.Set<DarkTower>();
    }
}

public sealed class ResetDarkTowersSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<ResetDarkTowersTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<ResetDarkTowersTrigger>();
        entity.Remove<DarkTower>();
    }
}
