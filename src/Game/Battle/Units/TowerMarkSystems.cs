using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Holds a debuff on all abilities of a marked tower, also on those that it gains later.</summary>
public abstract class TowerMarkSystem<TMark, TBuff> : EntitySystem where TMark : struct, IComponent where TBuff : struct, IBuff
{
    protected sealed override FilterBuilder Match(FilterBuilder filter) => filter.With<TMark>().With<AbilityList>();

    protected abstract TBuff CreateBuff(TMark mark);

    protected sealed override void Update(Entity entity, float deltaTime)
    {
        foreach (var ability in entity.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid() && !ability.HasBuff<TBuff>()) ability.AddBuff(CreateBuff(entity.Get<TMark>()));
    }
}

public sealed class SlimeEffectSystem : TowerMarkSystem<SlimeEffect, SlimeSpeedAttackBuff>
{
    protected override SlimeSpeedAttackBuff CreateBuff(SlimeEffect mark) => new() { Value = mark.SpeedAttackMultiplier };
}

public sealed class ZombieVirusEffectSystem : TowerMarkSystem<ZombieVirusEffect, ZombieVirusDebuff>
{
    protected override ZombieVirusDebuff CreateBuff(ZombieVirusEffect mark) => new() { Value = mark.HealingPercent };
}

/// <summary>The tower glows for a while and shrinks, then it has lost its tier, or is gone.</summary>
public sealed class IrradiatedEffectSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<IrradiatedEffect>().With<TowerTier>().With<AbilityList>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var effect = ref entity.Get<IrradiatedEffect>();
        effect.DelayBeforeAnimation -= deltaTime;
        if (effect.DelayBeforeAnimation > 0) return;
        if (!effect.IsDowngradeBounceAnimation)
        {
            effect.IsDowngradeBounceAnimation = true;
            entity.Set(new SetAnimationTrigger { Trigger = entity.Get<TowerTier>().Tier == 1 ? "Die" : "Downgrade" });
            return;
        }
        if (entity.Get<TowerTier>().Tier == 1)
        {
            // Until the last moment a merge saves it.
            effect.DieAnimationDelay -= deltaTime;
            if (effect.DieAnimationDelay > 0) return;
            entity.Remove<IrradiatedEffect>();
            var removal = World.RaiseEvent(new RemoveTowerEvent());
            removal.Set(new TargetEntity { Target = entity });
            removal.Set<KilledByUnitTag>();
            return;
        }
        effect.DowngradeAnimationDelay -= deltaTime;
        if (effect.DowngradeAnimationDelay > 0) return;
        entity.ChangeTier(-1);
        World.CreateVfx(VfxIds.DowngradeTierTower, entity, canFollowParent: true);
        entity.Remove<IrradiatedEffect>();
    }
}

public static class TowerMarksExtensions
{
    /// <summary>Ends what units have done to the tower. The debuffs that it has from that are the caller's.</summary>
    public static void RemoveMarks(this Entity tower)
    {
        tower.Remove<SlimeEffect>();
        tower.Remove<ZombieVirusEffect>();
        tower.Remove<IrradiatedEffect>();
    }
}
