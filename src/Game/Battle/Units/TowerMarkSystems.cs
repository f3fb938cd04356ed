using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Keeps a debuff on all abilities of a marked tower, even on those that it gains later.</summary>
/// <typeparam name="TMark">The mark that a unit's shot has left on the tower.</typeparam>
/// <typeparam name="TBuff">The debuff.</typeparam>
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

/// <summary>Slows down the attacks of towers that were hit by slime.</summary>
public sealed class SlimeEffectSystem : TowerMarkSystem<SlimeEffect, SlimeSpeedAttackBuff>
{
    protected override SlimeSpeedAttackBuff CreateBuff(SlimeEffect mark) => new() { Value = mark.SpeedAttackMultiplier };
}

/// <summary>Makes towers that were infected by a unit heal what they hit.</summary>
public sealed class ZombieVirusEffectSystem : TowerMarkSystem<ZombieVirusEffect, ZombieVirusDebuff>
{
    protected override ZombieVirusDebuff CreateBuff(ZombieVirusEffect mark) => new() { Value = mark.HealingPercent };
}

/// <summary>
/// Takes a tier from irradiated towers after a while, and announces it with an animation. A tower that has only one tier is removed.
/// </summary>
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
            // Until then, a merge can still save the tower.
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
    /// <summary>Removes the marks that the shots of units have left on a tower. The caller has to remove the debuffs that come from them.</summary>
    public static void RemoveMarks(this Entity tower)
    {
        tower.Remove<SlimeEffect>();
        tower.Remove<ZombieVirusEffect>();
        tower.Remove<IrradiatedEffect>();
    }
}
