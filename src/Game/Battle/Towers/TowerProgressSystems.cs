using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Counts down the time in which Thieves can't gain mana again.</summary>
public sealed class NsUpdateThiefTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcThief>().With<AbilityTag>().Without<ClearEntity>().Without<FrozenTowerState>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<NcThief>().RemainBlockTime -= deltaTime;
}

/// <summary>Updates how inspired Shamans are, from 0 to 1, and shows it. They are the more inspired, the nearer their next attack is.</summary>
public sealed class NsUpdateShamanProgressSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<NcShaman>().With<AttackInterval>().With<AttackTimer>().With<AttackTimeModificator>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var shaman = ref entity.Get<NcShaman>();
        shaman.InspirationNormalizeTimer = 1 - Math.Clamp(entity.Get<AttackTimer>().Timer / entity.Get<AttackInterval>().Interval, 0, 1);
        shaman.ProgressLine?.SetValue(shaman.InspirationNormalizeTimer);
    }
}
