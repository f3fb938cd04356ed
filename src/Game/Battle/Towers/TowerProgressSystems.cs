using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

public sealed class NsUpdateThiefTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcThief>().With<AbilityTag>().Without<ClearEntity>().Without<FrozenTowerState>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<NcThief>().RemainBlockTime -= deltaTime;
}

/// <summary>The Shaman is the more inspired, the nearer his next attack is.</summary>
public sealed class NsUpdateShamanProgressSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcShaman>().With<AttackInterval>().With<AttackTimer>().With<AttackTimeModificator>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var shaman = ref entity.Get<NcShaman>();
        shaman.InspirationNormalizeTimer = 1 - Math.Clamp(entity.Get<AttackTimer>().Timer / entity.Get<AttackInterval>().BaseInterval, 0, 1);
        shaman.ProgressLine?.SetValue(shaman.InspirationNormalizeTimer);
    }
}
