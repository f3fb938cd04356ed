using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

// While a tower is held, whoever does not fit it is dark by itself. These are for trees that want to say more.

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
